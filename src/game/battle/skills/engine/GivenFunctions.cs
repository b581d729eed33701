/*
 * Recomputes the function bits that a unit owes to its skills and buffs and merges them into the
 * unit's mDynamicFunction. Refresh collects the bits anew, swaps them for those it stored in
 * givenFunctions last time, and sets the morale floor and terrain list that go with two of them. A
 * gift therefore ends only at the next Refresh after its source is gone.
 */
using static vorn.Common.Pfunction;

/// <summary>Functions that a unit has only by its skills and buffs, beside those of its kind. They end with the skill or buff.</summary>
static class GivenFunctions
{
    /// <summary>The functions that skills and buffs can give. All others belong to a kind of unit permanently.</summary>
    static readonly HashSet<Pfunction> givable =
    [
        Pfunction_atkNavy, Pfunction_atkLand, Pfunction_occupy, Pfunction_attackAbleAfterMove, Pfunction_moveAbleAfterAttack, Pfunction_madeLandZoc, Pfunction_madeNavyZoc, Pfunction_ignoreZoc,
        Pfunction_fightBackAble, Pfunction_longRangFightBackAble, Pfunction_firstPlaceFightBack, Pfunction_cannotFightBackAble, Pfunction_cannotCriticalStrike, Pfunction_cannotAmbush,
        Pfunction_notDownMoralWhenHurt, Pfunction_absoluteCriticalStrike, Pfunction_canSecondAttack, Pfunction_canSputterAttack, Pfunction_haveMoralFloor,
        Pfunction_dontcostextraMoveCost, Pfunction_CantDie, Pfunction_beBurn, Pfunction_cannotReplyHp, Pfunction_cannotReplyMoral,
        Pfunction_noAction, Pfunction_noMove, Pfunction_noActtack, Pfunction_cannotUseActiveSkill,
    ];

    public static bool IsGivable(int function) => givable.Contains((Pfunction)function);

    public static void Refresh(PiecesLogic unit)
    {
        var (buffs, effects) = (unit.bufflogic, HeldSkills.Of(unit).Functions);
        var given = unit.givenFunctions;
        // Once a unit has been given anything, given is no longer null, so later calls go on and
        // can clear what has run out.
        if (given == null && effects.Count == 0 && buffs.buffDic.Count == 0 && buffs.auraBuffDic.Count == 0) return;
        var now = new int[unit.mDynamicFunction.Length];
        foreach (var function in buffs.buffDic.Keys.Concat(buffs.auraBuffDic.Keys))
            if (IsGivable(function)) Global.setBit(function, now);
        // The second of two blows brings no third one.
        if (unit.getCustomDataByKey(PiecesExtendFuncBehavior.SecondAttackMark, false)) Global.clearBit((int)Pfunction_canSecondAttack, now);

        var (floor, ground) = (0, (List<int>?)null);
        foreach (var effect in effects)
        {
            // Conditions are checked without an opponent or a fight; a negative result means that
            // they are not met.
            if (!IsGivable(effect.Frame.m_effectId) || Situations.isSkillTriggerCmpt(effect.Frame, unit, null, effect.Level, Fight.None) < 0) continue;
            Global.setBit(effect.Frame.m_effectId, now);
            if (effect.Frame.m_effectId == (int)Pfunction_haveMoralFloor) floor = Math.Max(floor, effect.Whole("moraleThreshold"));
            if (effect.Frame.m_effectId == (int)Pfunction_dontcostextraMoveCost && effect.Frame.m_effectParam?.TryGetValue("terrainType", out var types) == true) (ground ??= []).AddRange(types.Ints);
        }
        // Old gifts are cleared before new ones are set; bits in neither set stay. With bits 0110,
        // given 0100 and now 0001, the result is 0011.
        for (var i = 0; i < now.Length; i++) unit.mDynamicFunction[i] = unit.mDynamicFunction[i] & ~(given?[i] ?? 0) | now[i];
        // A floor of 0 is written only to undo an earlier gift; otherwise the unit's present value
        // stays.
        if (floor > 0 || given != null && Global.haveBit((int)Pfunction_haveMoralFloor, given)) unit.mPiecesData.m_shiqiMin = floor;
        if (ground != null || given != null && Global.haveBit((int)Pfunction_dontcostextraMoveCost, given)) unit.terrainTypeList = ground ?? [];
        unit.givenFunctions = now;
        unit.flushBanState();
    }
}
