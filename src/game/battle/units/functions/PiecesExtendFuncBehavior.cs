/// <summary>What units can do after an attack because of their functions: move on, or attack again.</summary>
public static class PiecesExtendFuncBehavior
{
    const string AnswerLimitBackup = "fightBackLimit_backup";
    internal const string SecondAttackMark = "second_atkTrigged";

    /// <summary>True when the unit may still move after its attack. Otherwise it is marked as moved.</summary>
    public static bool CheckMoveAbleAfterAttack(PiecesLogic unit)
    {
        if (!unit.hasFunction(Pfunction.Pfunction_moveAbleAfterAttack)) unit.IsMoved = true;
        return !unit.IsMoved;
    }

    public static void dealMoveAbleAfterAttack(PiecesLogic? attacker)
    {
        if (attacker == null || !CheckMoveAbleAfterAttack(attacker) || attacker.mState == pieces_state.die) return;
        attacker.ShowActionFlagAgain();
        attacker.ShowRangeAgain();
    }

    /// <summary>Forbids the target to strike back at the first of two attacks.</summary>
    public static void PrepareSecondAttack(PiecesLogic? attacker, PiecesLogic? target)
    {
        if (attacker == null || target == null || !attacker.hasFunction(Pfunction.Pfunction_canSecondAttack)) return;
        target.addCustomData(AnswerLimitBackup, target.Bonuses.MayNotAnswer);
        target.Bonuses.MayNotAnswer = true;
    }

    /// <summary>Carries out the second of two attacks. The function is removed first, so that there is no third one.</summary>
    public static void dealComboAtk(PiecesLogic? attacker, PiecesLogic? target)
    {
        if (attacker == null || !attacker.hasFunction(Pfunction.Pfunction_canSecondAttack)) return;
        attacker.clearDynamicFunction(Pfunction.Pfunction_canSecondAttack);
        if (target == null) return;
        attacker.addCustomData(SecondAttackMark, true);
        // Whoever may not answer a blow, such as that of a friend who joins in, may not answer its second one either.
        RestoreAnswerLimit(target);
        var (row, limited) = (attacker.mBoardLogic.followUps, target.Bonuses.MayNotAnswer);
        row.Add(() =>
        {
            var before = target.Bonuses.MayNotAnswer;
            // If the target strikes before its attacker, it must not do so a second time.
            target.Bonuses.MayNotAnswer = limited || target.hasFunction(Pfunction.Pfunction_firstPlaceFightBack);
            return row.Fight(attacker, target, () =>
            {
                target.Bonuses.MayNotAnswer = before;
                attacker.removeCustomData(SecondAttackMark);
                // If the second attack could not take place, the next normal one must not have its reduced damage.
                attacker.Bonuses.ForgetSecond();
            });
        });
    }

    /// <summary>Attacks a ring of tiles one after the other, beginning with one of them, until it is back at the first.</summary>
    /// <param name="rate">The share of the damage that all tiles except the first one take.</param>
    [Outside]
    public static void triggerSputterAttackArround(PiecesLogic? attacker, BoardTileLogic start, List<BoardTileLogic> tiles, int index, float rate)
    {
        if (attacker == null || tiles.Count == 0) return;
        attacker.triggerAttack(tiles[index], () =>
        {
            attacker.Bonuses.StrikeAround(rate);
            if (attacker.IsAi()) PauseComputer(true);
            var next = (index + 1) % tiles.Count;
            if (tiles[next] != start && attacker.mState != pieces_state.die)
            {
                triggerSputterAttackArround(attacker, start, tiles, next, rate);
                return;
            }
            if (attacker.IsAi()) PauseComputer(false);
            attacker.Bonuses.ForgetSpreading();
        }, true);
    }

    /// <summary>Despite its name: true when the unit accepts this buff. Some units cannot get harmful ones.</summary>
    public static bool dealCanNotPositiveDown(PiecesLogic? unit, Buff buff) =>
        unit != null && !(buff.IsPositive == "0" && unit.hasFunction(Pfunction.Pfunction_immuneDebuff));

    static void RestoreAnswerLimit(PiecesLogic target)
    {
        target.Bonuses.MayNotAnswer = target.getCustomDataByKey(AnswerLimitBackup, false);
        target.removeCustomData(AnswerLimitBackup);
    }

    [Outside]
    static void PauseComputer(bool paused)
    {
        if (AILogic.Instance is { } sequencer) sequencer.pause = paused;
    }
}
