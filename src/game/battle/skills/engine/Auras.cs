/// <summary>
/// Skills of generals that affect all units around them (auras). Whenever a unit comes, goes or moves, all auras are computed anew, so that units
/// gain and lose them correctly.
/// </summary>
sealed class Auras
{
    const int Turns = 100;

    readonly List<PiecesLogic> bearers = [];
    HashSet<PiecesLogic> reached = [];

    /// <summary>Adds a unit that is new or has a new general, if it has an aura.</summary>
    public void Join(PiecesLogic unit)
    {
        // Units of a saved battle still have the auras that they had when it was saved.
        if (unit.bufflogic.auraBuffDic.Count > 0) reached.Add(unit);
        if (HeldSkills.Of(unit).Auras.Count == 0 || bearers.Contains(unit)) return;
        bearers.Add(unit);
        // The order must not depend on whether the battle was loaded.
        bearers.Sort(static (one, other) => one.m_guid.CompareTo(other.m_guid));
    }

    public void Leave(PiecesLogic unit) => bearers.Remove(unit);

    public void Refresh()
    {
        if (bearers.Count == 0 && reached.Count == 0) return;
        var now = new Dictionary<PiecesLogic, OrderedDictionary<int, List<BuffData>>>();
        foreach (var bearer in bearers)
        {
            if (bearer.mBoardTileLogic == null || bearer.State == pieces_state.die) continue;
            foreach (var aura in HeldSkills.Of(bearer).Auras)
            {
                if (BuffOf(aura) is not { } buff || Situations.isSkillTriggerCmpt(aura.Frame, bearer, null, aura.Level, Fight.None) < 0) continue;
                foreach (var unit in SkillTargets.getSkillTarget(bearer, aura.Frame, null))
                {
                    if (!now.TryGetValue(unit, out var table)) now.Add(unit, table = []);
                    BuffLogic.Add(table, buff, aura.Level, Turns, aura.Skill.m_id);
                }
            }
        }
        var before = reached;
        reached = [.. now.Keys];
        foreach (var unit in before)
            if (!now.ContainsKey(unit)) unit.bufflogic.clearAuraBuffDIc(unit);
        foreach (var (unit, table) in now) unit.bufflogic.SetAuras(unit, table);
    }

    /// <summary>What auras would add to a value of the unit if both fighters stood where this preview of a fight puts them.</summary>
    public float Foresee(PiecesLogic unit, FormulaType kind, in Fight fight)
    {
        if (bearers.Count == 0) return 0;
        var table = new OrderedDictionary<int, List<BuffData>>();
        foreach (var bearer in bearers)
        {
            if (fight.IsForeseen && !bearer.isShow()) continue;
            foreach (var aura in HeldSkills.Of(bearer).Auras)
                if (BuffOf(aura) is { } buff && Reaches(bearer, aura.Frame, unit, fight) && Situations.isSkillTriggerCmpt(aura.Frame, bearer, null, aura.Level, fight) >= 0)
                    BuffLogic.Add(table, buff, aura.Level, Turns, aura.Skill.m_id);
        }
        return BuffLogic.Sum(table, kind);
    }

    /// <summary>The units whose auras affect this unit, with the skills behind them.</summary>
    public IEnumerable<(PiecesLogic Bearer, HeldEffect Aura)> On(PiecesLogic unit)
    {
        foreach (var bearer in bearers)
            foreach (var aura in HeldSkills.Of(bearer).Auras)
                if (Reaches(bearer, aura.Frame, unit, Fight.None)) yield return (bearer, aura);
    }

    /// <summary>True when an aura gives this function to a unit, through other units around its bearer.</summary>
    public bool Gives(Effect_Function function, PiecesLogic unit, PiecesLogic? other, in Fight fight)
    {
        foreach (var bearer in bearers)
            foreach (var aura in HeldSkills.Of(bearer).Auras)
            {
                var frame = aura.Frame;
                if (frame.m_effectType != (int)EffectType.EffectType_function || frame.m_effectId != (int)function) continue;
                if (frame is not { m_performerType: { Count: > 0 } types, m_performerCondition: (int)TargetCondition.TargetCondition_range }) continue;
                var performers = (SelectCamp)frame.m_performerCamp switch
                {
                    SelectCamp.SelectCamp_friend => fight.FriendsAround(bearer, frame.m_performerConditionValue),
                    SelectCamp.SelectCamp_enemy => fight.EnemiesAround(bearer, frame.m_performerConditionValue),
                    _ => [],
                };
                foreach (var performer in performers)
                    if (SkillTargets.IsOneOf(types, performer) && SkillTargets.Concerns(frame, performer, unit) && HeldSkills.Share(aura with { Value = 1 }, performer, other, fight) > 0) return true;
            }
        return false;
    }

    static bool Reaches(PiecesLogic bearer, SkillFramConfig frame, PiecesLogic unit, in Fight fight)
    {
        if (SkillTargets.IsForEnemies(frame) == (bearer.PieceCampId == unit.PieceCampId) || !SkillTargets.IsMeant(frame, unit)) return false;
        if (frame.m_targetCondition != (int)TargetCondition.TargetCondition_range) return true;
        // A unit's own aura affects itself only with a range of 2 tiles or more, as in all searches around a unit.
        var range = (int)frame.m_targetConditionValue;
        return fight.Distance(bearer, unit) is >= 0 and var distance && distance <= range && (distance > 0 || range > 1);
    }

    public static Buff? BuffOf(in HeldEffect aura) =>
        aura.Frame.m_effectId == (int)Effect_AtionTrigger.Effect_AtionTrigger_AddBuff ? GameConfigData.mBuffConfig.GetValueOrDefault(aura.Whole("buffID", Global.invalid)) : null;
}
