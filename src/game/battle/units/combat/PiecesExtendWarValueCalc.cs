/// <summary>
/// The numbers of a blow, in single precision and in this order. Asking changes nothing, so previews and the computer use the same code as the fight.
/// With "lands" the blow is dealt: it uses up the fighters' one-time bonuses and tells when it is critical.
/// </summary>
public static class PiecesExtendWarValueCalc
{
    /// <summary>A critical roll draws from 1 to 99, so this rate never misses.</summary>
    const int CertainRate = 99;

    public static float getMoralAtkPercent(PiecesLogic unit) => MoralePercent(unit, ScatterParamType.morale_factor_high_atk, ScatterParamType.morale_factor_low_atk);

    public static float getMoralDefPercent(PiecesLogic unit) => MoralePercent(unit, ScatterParamType.morale_factor_high_def, ScatterParamType.morale_factor_low_def);

    static float MoralePercent(PiecesLogic unit, ScatterParamType high, ScatterParamType low)
    {
        var above = unit.getShiqi() - Global.GetScatterParamWhole(ScatterParamType.default_morale_value);
        return Tunable(above > 0 ? high : low) * above;
    }

    public static float getActualCombatAtk(PiecesLogic unit, PiecesLogic? target)
    {
        var own = SpecialTroop.getAtkOfConfigData(unit.ConfigData, unit.Rank, unit.PlayerId);
        var general = Math.Min(unit.getFormulaChainValue(FormulaType.Formula_generalAtkPecent, target), 1);
        var value = Math.Min(unit.getFormulaChainValue(FormulaType.Formula_atkValue, target), Tunable(ScatterParamType.skill_limit_atk_value));
        var percent = Math.Min(unit.getFormulaChainValue(FormulaType.Formula_atkPecent, target), Tunable(ScatterParamType.skill_limit_atk_percent));
        return Math.Max(0, (own * (general + 1f) + value) * (percent + 1f) * (unit.getAtkPecentTerrain() + getMoralAtkPercent(unit)));
    }

    public static float getActualCombatDef(PiecesLogic unit, PiecesLogic? attacker, bool lands = false)
    {
        var own = SpecialTroop.getDefOnConfig(unit.ConfigData, unit.Rank, unit.PlayerId);
        var general = Math.Min(unit.getFormulaChainValue(FormulaType.Formula_generalDefPecent, attacker), 1);
        var value = Math.Min(unit.getDefValue(attacker, lands), Tunable(ScatterParamType.skill_limit_def_value));
        var percent = Math.Min(unit.getDefPercent(attacker, lands), Tunable(ScatterParamType.skill_limit_def_percent));
        return Math.Max(0, (own * (general + 1f) + value) * (percent + 1f) * (unit.getDefPecentTerrain() + getMoralDefPercent(unit)));
    }

    /// <summary>The chance of a critical blow in percent.</summary>
    public static float getCriticalRate(PiecesLogic unit, PiecesLogic target)
    {
        var rate = unit.getFormulaChainValue(FormulaType.Formula_CriticalRate, target) + Tunable(ScatterParamType.default_critical_rate_factor)
            + Tunable(ScatterParamType.morale_factor_critical) * unit.getShiqi();
        if (unit.isInCross(target)) rate += Tunable(ScatterParamType.pincer_factor_critical);
        return Math.Clamp(rate, 0, Tunable(ScatterParamType.critical_percent_limit));
    }

    /// <summary>Draws whether the unit's next blow is critical.</summary>
    public static void IsCritical(PiecesLogic unit, PiecesLogic target)
    {
        if (CriticalChance(unit, target) is > 0 and var rate && rate >= World.Current.Dice.Below(1, 100)) unit.damgeContinesCritical = true;
    }

    /// <summary>The chance in whole percent, as the draw takes it: some units always strike critically, some are never struck so.</summary>
    public static int CriticalChance(PiecesLogic unit, PiecesLogic target)
    {
        if (target.hasFunction(Pfunction.Pfunction_cannotCriticalStrike)) return 0;
        return unit.hasFunction(Pfunction.Pfunction_absoluteCriticalStrike) ? ConstantData.mCriticalValue : Global.Whole(getCriticalRate(unit, target));
    }

    /// <summary>The blow will be critical, without a draw.</summary>
    public static bool IsCriticalForSure(PiecesLogic unit, PiecesLogic target) => unit.damgeContinesCritical || CriticalChance(unit, target) >= CertainRate;

    public static float getCriticalDamageAmend(PiecesLogic unit, PiecesLogic? target) =>
        Tunable(ScatterParamType.default_critical_damage_factor)
        + Math.Min(unit.getFormulaChainValue(FormulaType.Formula_CriticalVal, target), Tunable(ScatterParamType.skill_limit_critical_damage));

    /// <summary>Weakened units strike less hard.</summary>
    public static float getAttakerHpPercentAmend(PiecesLogic unit) =>
        1f - Tunable(ScatterParamType.attacker_hp_percent_factor) * (unit.getMaxHp() - unit.getCurHp()) / unit.getMaxHp();

    /// <summary>Who is far below the other's rank strikes less hard.</summary>
    public static float getDefenderLevelSuppressAmend(PiecesLogic dealer, PiecesLogic receiver)
    {
        var gap = receiver.Rank - dealer.Rank;
        return gap < Global.GetScatterParamWhole(ScatterParamType.level_suppress_threshold)
            ? 1
            : Math.Max(1f - Tunable(ScatterParamType.level_suppress_factor) * gap, Tunable(ScatterParamType.level_suppress_min_value_limit));
    }

    public static float getBaseDamage(PiecesLogic dealer, PiecesLogic receiver, bool lands = false)
    {
        var attack = getActualCombatAtk(dealer, receiver);
        var defence = getActualCombatDef(receiver, dealer, lands);
        var rate = dealer.getDamageRate(receiver, lands);
        var assists = dealer.assistFriendsCount(receiver);
        var suppression = dealer.getSuppressData(receiver.getPieceType()) is > 0 and var cell ? cell : 1;

        var critical = 1f;
        if (lands ? dealer.damgeContinesCritical : IsCriticalForSure(dealer, receiver))
        {
            critical = getCriticalDamageAmend(dealer, receiver);
            if (lands) PiecesEventManager.onPiecesEvent(PEvent.PEvent_PiecesCritical, DataBundle.getDefaultBundle().setValue("attacker", dealer).setValue("target", receiver));
        }

        var weight = Tunable(ScatterParamType.atk_def_comparison_factor);
        return rate
            * (attack * Tunable(ScatterParamType.max_attack_damage_factor) / (attack + Tunable(ScatterParamType.default_attacker_atk_factor) + defence * weight))
            * (1f - defence * Tunable(ScatterParamType.max_def_damage_resist_factor) / (defence + Tunable(ScatterParamType.default_defender_def_factor) + attack * weight))
            * (Tunable(ScatterParamType.keydata_flank_factor) * assists + 1f)
            * suppression
            * critical
            * getAttakerHpPercentAmend(dealer)
            * getDefenderLevelSuppressAmend(dealer, receiver);
    }

    public static float getFinalDamage(PiecesLogic dealer, PiecesLogic receiver, bool lands = false) =>
        getBaseDamage(dealer, receiver, lands) * dealer.getDamageScale(receiver)
        * (1f + Math.Max(receiver.getFormulaChainValue(FormulaType.Formula_damageReducePecent, dealer), -1))
        + dealer.getFormulaChainValue(FormulaType.Formula_damageValue, receiver);

    static float Tunable(ScatterParamType id) => Global.GetScatterParamValue(id);
}
