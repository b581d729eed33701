using static Effect_AtionTrigger;

/// <summary>Computes which buffs would work in a fight that is only being previewed.</summary>
static class Foresight
{
    public static float AurasOn(PiecesLogic unit, FormulaType kind, in Fight fight) =>
        (fight.IsForeseen || fight.Attacker.IsElsewhere) && SkillManager.Instance is { } engine
            ? engine.Auras.Foresee(unit, kind, fight)
            : BuffLogic.Sum(unit.bufflogic.auraBuffDic, kind);

    /// <summary>What buffs would add that a unit is sure to get by being hit earlier in the same fight.</summary>
    public static float BuffsToCome(PiecesLogic unit, FormulaType kind, in Fight fight)
    {
        if (!(fight.Attacker.IsStruck && fight.Attacker.Unit == unit || fight.Target.IsStruck && fight.Target.Unit == unit)) return 0;
        var sum = 0f;
        foreach (var deed in HeldSkills.Of(unit).Deeds)
        {
            if (!IsBuffForTheStruck(deed.Frame)) continue;
            if (deed.Whole("rate") < 100 || GameConfigData.mBuffConfig.GetValueOrDefault(deed.Whole("buffID", Global.invalid)) is not { } buff) continue;
            if (Situations.isSkillTriggerCmpt(deed.Frame, unit, null, deed.Level, fight) < 0) continue;
            var table = new OrderedDictionary<int, List<BuffData>>();
            unit.bufflogic.CopyBuffDic(table);
            BuffLogic.Add(table, buff, deed.Level, 0, deed.Skill.m_id);
            sum += BuffLogic.Sum(table, kind) - BuffLogic.Sum(unit.bufflogic.buffDic, kind);
        }
        return sum;

        static bool IsBuffForTheStruck(SkillFramConfig frame) =>
            frame.hasTrigger(effectTrigger.effectTrigger_attacked) && frame.m_effectId == (int)Effect_AtionTrigger_AddBuff && frame.m_targetCamp == (int)SelectCamp.SelectCamp_self;
    }

    /// <summary>The chance in percent that a skill gives a second attack.</summary>
    public static int SecondBlowChance(in Fight fight)
    {
        if (fight.Phase != BlowPhase.Strike) return 0;
        var (dealer, receiver) = (fight.Dealer.Unit, fight.Receiver.Unit);
        var chance = dealer.hasFunction(Pfunction.Pfunction_canSecondAttack) ? 100 : 0;
        foreach (var deed in HeldSkills.Of(dealer).Deeds)
            if (deed.Frame.m_effectId == (int)Pfunction.Pfunction_canSecondAttack && Counts(deed, dealer, receiver, fight))
                chance = Math.Max(chance, deed.Whole("rate", 100));
        return chance;
    }

    /// <summary>True when a skill makes this attack kill its target, whatever the damage.</summary>
    public static bool IsDeathBlow(in Fight fight)
    {
        var (dealer, receiver) = (fight.Dealer.Unit, fight.Receiver.Unit);
        foreach (var effect in HeldSkills.Of(dealer).DeathBlows)
            if (Counts(effect, dealer, receiver, fight) && SkillTargets.IsMeant(effect.Frame, receiver)) return true;
        return false;
    }

    /// <summary>True when this blow is the moment and the situation that the effect asks for.</summary>
    static bool Counts(in HeldEffect effect, PiecesLogic dealer, PiecesLogic receiver, in Fight fight) =>
        (effect.Frame.hasTrigger(effectTrigger.effectTrigger_none) || Moments.Fits(effect.Frame, dealer, fight))
        && Situations.isSkillTriggerCmpt(effect.Frame, dealer, receiver, effect.Level, fight) >= 0;
}
