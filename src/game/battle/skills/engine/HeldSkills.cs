using static EffectType;

/// <summary>
/// The skills that a unit has now, sorted by their effects. Formulas need them all the time, so the lists are made again only when the unit has
/// changed.
/// </summary>
sealed class HeldSkills
{
    /// <summary>An effect that changes a value has this number plus the number of its formula.</summary>
    public const int FirstAttribute = 1000;

    /// <summary>Skills with ids from here on come from an awakening.</summary>
    public const int FirstAwakening = 50000;

    const int LastAwakening = 59999;
    const int Passive = -1;

    static readonly HeldEffect[] none = [];

    readonly Owner owner;
    readonly HeldEffect[][] values = [.. Enumerable.Repeat(none, (int)FormulaType.Formula_max)];
    readonly List<HeldEffect> against = [], criticals = [], functions = [], deathBlows = [], deeds = [], auras = [];

    HeldSkills(PiecesLogic unit)
    {
        owner = Owner.Of(unit);
        foreach (var (id, level) in SkillsOf(unit))
        {
            if (!GameConfigData.mSkillConfig.TryGetValue(id, out var skill))
            {
                World.Current.Log.Warning($"skillId:{id} is not exist");
                continue;
            }
            // A skill that is used by command counts only while it works.
            if (skill.m_useCondition != Passive && !unit.curMainSKillDic.ContainsKey(id) && !ActiveSkills.IsInForce(unit, id) || !skill.canPiecesUseAble(unit.getPieceType())) continue;
            foreach (var frame in skill.m_frameList) Sort(unit, skill, frame, level);
        }
    }

    /// <summary>The data of the unit on which its skills depend. If it differs, the lists are made again.</summary>
    readonly record struct Owner(int Kind, int Troop, int General, int GeneralLevel, int Rank, int Player, int Legion)
    {
        public static Owner Of(PiecesLogic unit)
        {
            var record = unit.mPiecesData;
            return new(record.mPiecesIdx, record.m_troopId, record.m_GeneralId, record.m_GeneralLevl, record.m_rank, record.mPlayerId, record.mLegionId);
        }
    }

    /// <summary>Functions that the unit has as long as it has the skill.</summary>
    public IReadOnlyList<HeldEffect> Functions => functions;

    /// <summary>Effects that are carried out at certain events.</summary>
    public IReadOnlyList<HeldEffect> Deeds => deeds;

    public IReadOnlyList<HeldEffect> Auras => auras;

    /// <summary>Effects that make an attack kill, whatever its damage.</summary>
    public IReadOnlyList<HeldEffect> DeathBlows => deathBlows;

    public static HeldSkills Of(PiecesLogic unit) => unit.heldSkills is { } known && known.owner == Owner.Of(unit) ? known : unit.heldSkills = new(unit);

    /// <summary>Makes the lists again when they are needed next. Call it when the unit's skills have changed.</summary>
    public static void Forget(PiecesLogic unit) => unit.heldSkills = null;

    /// <summary>What the unit's skills add to one of its values.</summary>
    public float Sum(FormulaType kind, PiecesLogic unit, PiecesLogic? other, in Fight fight)
    {
        var effects = values[(int)kind];
        return effects.Length == 0 || fight.Of(unit).Tile == null ? 0 : Sum(effects, unit, other, fight);
    }

    /// <summary>What the unit's skills add to a value of the enemy that it fights.</summary>
    public float SumAgainst(FormulaType kind, PiecesLogic unit, PiecesLogic enemy, in Fight fight)
    {
        var sum = 0f;
        foreach (var effect in against)
            if (effect.Frame.m_effectId == FirstAttribute + (int)kind && unit.PieceCampId != enemy.PieceCampId && SkillTargets.IsMeant(effect.Frame, enemy)) sum += Share(effect, unit, enemy, fight);
        return sum;
    }

    public bool Gives(Effect_Function function, bool toEnemy, PiecesLogic unit, PiecesLogic? other, in Fight fight)
    {
        foreach (var effect in criticals)
            if (effect.Frame.m_effectId == (int)function && SkillTargets.IsForEnemies(effect.Frame) == toEnemy && SkillTargets.IsMeant(effect.Frame, toEnemy ? other! : unit)
                && Share(effect with { Value = 1 }, unit, other, fight) > 0) return true;
        return false;
    }

    static float Sum(HeldEffect[] effects, PiecesLogic unit, PiecesLogic? other, in Fight fight)
    {
        var sum = 0f;
        foreach (var effect in effects) sum += Share(effect, unit, other, fight);
        return sum;
    }

    /// <summary>What an effect adds now: 0 if its event or condition does not apply. Some conditions make it count several times.</summary>
    public static float Share(in HeldEffect effect, PiecesLogic unit, PiecesLogic? other, in Fight fight) =>
        Moments.Fits(effect.Frame, unit, other, fight) && Situations.isSkillTriggerCmpt(effect.Frame, unit, other, effect.Level, fight) is >= 0 and var more ? effect.Value * (more + 1) : 0;

    void Sort(PiecesLogic unit, SkillConfig skill, SkillFramConfig frame, int level)
    {
        var value = skill.m_id is >= FirstAwakening and <= LastAwakening ? PlayerData.mTroopEffectPercent.GetValueOrDefault(unit.TroopId) * 100 : 0;
        var effect = new HeldEffect(frame, level, value);
        if (value == 0) effect = effect with { Value = effect.getEffectParamValue("valueNum") };
        if (frame.isAura())
        {
            auras.Add(effect);
            return;
        }
        switch ((EffectType)frame.m_effectType)
        {
            case EffectType_attribute when frame.m_effectId - FirstAttribute is >= 0 and < (int)FormulaType.Formula_max and var kind:
                if (frame.m_targetCamp == (int)SelectCamp.SelectCamp_BattleEnemy) against.Add(effect);
                else if (ConcernsItself(unit, frame)) values[kind] = [.. values[kind], effect];
                break;
            case EffectType_function when frame.m_effectId is (int)Effect_Function.E_Function_absolutelyCrite or (int)Effect_Function.E_Function_UnCrite:
                criticals.Add(effect);
                break;
            // Whether a unit strikes twice, or also those around, is decided anew for each blow.
            case EffectType_function when frame.m_effectId is (int)Pfunction.Pfunction_canSecondAttack or (int)Pfunction.Pfunction_canSputterAttack:
                deeds.Add(effect);
                break;
            case EffectType_function:
                if (SkillTargets.Accepts(frame, unit)) functions.Add(effect);
                break;
            case EffectType_triggerAction when frame.m_effectId == (int)Effect_AtionTrigger.Effect_ActionTrigger_ImmediatelyKill:
                deathBlows.Add(effect);
                break;
            // Effects of a skill that is used by command are carried out when it is used, not at later events.
            case EffectType_triggerAction when skill.m_useCondition == Passive || !frame.hasTrigger(effectTrigger.effectTrigger_none):
                deeds.Add(effect);
                break;
        }
    }

    /// <summary>True when an effect changes the values of the unit that has the skill, and fits its kind.</summary>
    static bool ConcernsItself(PiecesLogic unit, SkillFramConfig frame) => (SelectCamp)frame.m_targetCamp switch
    {
        SelectCamp.SelectCamp_enemy => false,
        SelectCamp.SelectCamp_SelfLegion => unit.LegionId != Global.invalid && SkillTargets.IsMeant(frame, unit),
        _ => SkillTargets.IsMeant(frame, unit),
    };

    static IEnumerable<(int Skill, int Level)> SkillsOf(PiecesLogic unit)
    {
        foreach (var (skill, level) in unit.addSkillDic) yield return (skill, level);
        foreach (var skill in unit.getbaseTroopSKillList() ?? []) yield return (skill, 0);
        if (unit.GeneralIdx >= 0)
        {
            var (skills, levels) = (unit.getGeneralSkillIds(), unit.getGeneralSkillLevels());
            for (var i = 0; i < skills.Length; i++)
                if (!unit.curMainSKillDic.ContainsKey(skills[i])) yield return (skills[i], levels.ElementAtOrDefault(i));
        }
        foreach (var (skill, level) in unit.curMainSKillDic) yield return (skill, level);
        foreach (var skill in TrainedSkillsOf(unit)) yield return skill;
    }

    /// <summary>The skills of a troop that the player owns. Some need a certain rank; the others always work.</summary>
    internal static IEnumerable<(int Skill, int Level)> TrainedSkillsOf(PiecesLogic unit)
    {
        if (unit.TroopId < 0) yield break;
        var (skills, levels, unlocks) = (unit.getPiecesSkillIds(), unit.getSpecialTroopSkillLevels(), unit.ConfigData.mAcetroopSkillUnlock);
        for (var i = 0; i < skills.Length; i++)
        {
            if (skills[i] >= FirstAwakening || i >= unlocks.Count) yield return (skills[i], 0);
            else if (unit.Rank >= unlocks[i] - 1) yield return (skills[i], levels.ElementAtOrDefault(i));
        }
    }
}
