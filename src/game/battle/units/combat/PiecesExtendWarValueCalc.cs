/// <summary>
/// The formulas for the damage of a blow. Results depend on single precision and on the order of the calculations. They read both units from the
/// <see cref="Fight"/>, so previews and the computer use the same code as real fights.
/// </summary>
public static class PiecesExtendWarValueCalc
{
    /// <summary>The lowest chance at which a critical hit is certain, because the random number is between 1 and 99.</summary>
    const int CertainRate = 99;

    public static float getMoralAtkPercent(in Fighter unit) => MoralePercent(unit, ScatterParamType.morale_factor_high_atk, ScatterParamType.morale_factor_low_atk);

    public static float getMoralDefPercent(in Fighter unit) => MoralePercent(unit, ScatterParamType.morale_factor_high_def, ScatterParamType.morale_factor_low_def);

    static float MoralePercent(in Fighter unit, ScatterParamType high, ScatterParamType low)
    {
        var above = unit.Morale - Global.GetScatterParamWhole(ScatterParamType.default_morale_value);
        return Tunable(above > 0 ? high : low) * above;
    }

    /// <param name="fight">The fight for which the value is asked, or <see cref="Fight.None"/> for the value that the unit has by itself.</param>
    public static float getActualCombatAtk(PiecesLogic unit, PiecesLogic? target, in Fight fight)
    {
        var own = SpecialTroop.getAtkOfConfigData(unit.ConfigData, unit.Rank, unit.PlayerId);
        var general = Math.Min(unit.getFormulaChainValue(FormulaType.Formula_generalAtkPecent, target, fight), 1);
        var value = Math.Min(unit.getFormulaChainValue(FormulaType.Formula_atkValue, target, fight), Tunable(ScatterParamType.skill_limit_atk_value));
        var percent = Math.Min(unit.getFormulaChainValue(FormulaType.Formula_atkPecent, target, fight), Tunable(ScatterParamType.skill_limit_atk_percent));
        var fighter = fight.Of(unit);
        return Math.Max(0, (own * (general + 1f) + value) * (percent + 1f) * (fighter.GroundForAttack + getMoralAtkPercent(fighter)));
    }

    public static float getActualCombatDef(PiecesLogic unit, PiecesLogic? attacker, in Fight fight)
    {
        var own = SpecialTroop.getDefOnConfig(unit.ConfigData, unit.Rank, unit.PlayerId);
        var general = Math.Min(unit.getFormulaChainValue(FormulaType.Formula_generalDefPecent, attacker, fight), 1);
        var value = Math.Min(unit.getDefValue(attacker, fight), Tunable(ScatterParamType.skill_limit_def_value));
        var percent = Math.Min(unit.getDefPercent(attacker, fight), Tunable(ScatterParamType.skill_limit_def_percent));
        var fighter = fight.Of(unit);
        return Math.Max(0, (own * (general + 1f) + value) * (percent + 1f) * (fighter.GroundForDefence + getMoralDefPercent(fighter)));
    }

    /// <summary>The chance of a critical hit in percent.</summary>
    public static float getCriticalRate(in Fight fight)
    {
        var (dealer, receiver) = (fight.Dealer, fight.Receiver);
        var rate = dealer.Unit.getFormulaChainValue(FormulaType.Formula_CriticalRate, receiver.Unit, fight) + Tunable(ScatterParamType.default_critical_rate_factor)
            + Tunable(ScatterParamType.morale_factor_critical) * dealer.Morale;
        if (receiver.IsPinchedBy(dealer.Unit)) rate += Tunable(ScatterParamType.pincer_factor_critical);
        return Math.Clamp(rate, 0, rate >= SkillManager.CriticalForSure ? ConstantData.mCriticalValue : Tunable(ScatterParamType.critical_percent_limit));
    }

    /// <summary>Decides by chance whether this blow is a critical hit. The result is stored in the unit's <see cref="Bonuses"/>.</summary>
    public static void IsCritical(in Fight fight)
    {
        if (CriticalChance(fight) is > 0 and var rate && rate >= World.Current.Dice.Below(1, 100)) fight.Dealer.Unit.Bonuses.StrikeCritically();
    }

    /// <summary>The chance of a critical hit in whole percent. Some units always hit critically, and others can never be hit critically.</summary>
    public static int CriticalChance(in Fight fight)
    {
        if (fight.Receiver.Unit.hasFunction(Pfunction.Pfunction_cannotCriticalStrike)) return 0;
        return fight.Dealer.Unit.hasFunction(Pfunction.Pfunction_absoluteCriticalStrike) ? ConstantData.mCriticalValue : Global.Whole(getCriticalRate(fight));
    }

    /// <summary>True when this blow is a critical hit for certain.</summary>
    public static bool IsCriticalForSure(in Fight fight) => fight.Dealer.Unit.Bonuses.IsCritical || CriticalChance(fight) >= CertainRate;

    public static float getCriticalDamageAmend(in Fight fight) =>
        Tunable(ScatterParamType.default_critical_damage_factor)
        + Math.Min(fight.Dealer.Unit.getFormulaChainValue(FormulaType.Formula_CriticalVal, fight.Receiver.Unit, fight), Tunable(ScatterParamType.skill_limit_critical_damage));

    /// <summary>The factor by which a unit that has lost strength does less damage.</summary>
    public static float getAttakerHpPercentAmend(in Fighter dealer) =>
        1f - Tunable(ScatterParamType.attacker_hp_percent_factor) * (dealer.Unit.getMaxHp() - dealer.Strength) / dealer.Unit.getMaxHp();

    /// <summary>The factor by which a unit does less damage to an enemy of a much higher rank.</summary>
    public static float getDefenderLevelSuppressAmend(PiecesLogic dealer, PiecesLogic receiver)
    {
        var gap = receiver.Rank - dealer.Rank;
        return gap < Global.GetScatterParamWhole(ScatterParamType.level_suppress_threshold)
            ? 1
            : Math.Max(1f - Tunable(ScatterParamType.level_suppress_factor) * gap, Tunable(ScatterParamType.level_suppress_min_value_limit));
    }

    public static float getBaseDamage(in Fight fight)
    {
        var (dealer, receiver) = (fight.Dealer.Unit, fight.Receiver.Unit);
        var attack = getActualCombatAtk(dealer, receiver, fight);
        var defence = getActualCombatDef(receiver, dealer, fight);
        var rate = dealer.getDamageRate(receiver, fight);
        var assists = dealer.assistFriendsCount(receiver, fight);
        var suppression = dealer.getSuppressData(receiver.getPieceType()) is > 0 and var cell ? cell : 1;
        var critical = fight.IsCritical ? getCriticalDamageAmend(fight) : 1;
        var weight = Tunable(ScatterParamType.atk_def_comparison_factor);
        return rate
            * (attack * Tunable(ScatterParamType.max_attack_damage_factor) / (attack + Tunable(ScatterParamType.default_attacker_atk_factor) + defence * weight))
            * (1f - defence * Tunable(ScatterParamType.max_def_damage_resist_factor) / (defence + Tunable(ScatterParamType.default_defender_def_factor) + attack * weight))
            * (Tunable(ScatterParamType.keydata_flank_factor) * assists + 1f)
            * suppression
            * critical
            * getAttakerHpPercentAmend(fight.Dealer)
            * getDefenderLevelSuppressAmend(dealer, receiver);
    }

    public static float getFinalDamage(in Fight fight)
    {
        var (dealer, receiver) = (fight.Dealer.Unit, fight.Receiver.Unit);
        return getBaseDamage(fight) * dealer.getDamageScale(receiver, fight)
            * (1f + Math.Max(receiver.getFormulaChainValue(FormulaType.Formula_damageReducePecent, dealer, fight), -1))
            + dealer.getFormulaChainValue(FormulaType.Formula_damageValue, receiver, fight);
    }

    /// <summary>The damage without luck: only a certain critical hit counts as one. It is 0 if the unit would already have fallen.</summary>
    internal static float ExpectedDamage(in Fight fight)
    {
        if (fight.Dealer.Strength <= 0) return 0;
        var damage = getFinalDamage(fight with { IsCritical = IsCriticalForSure(fight) });
        return Foresight.IsDeathBlow(fight) ? Math.Max(damage, fight.Receiver.Strength) : damage;
    }

    static float Tunable(ScatterParamType id) => Global.GetScatterParamValue(id);
}
