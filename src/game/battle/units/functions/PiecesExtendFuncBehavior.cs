/// <summary>What units do after an attack by their functions.</summary>
public static class PiecesExtendFuncBehavior
{
    const string AnswerLimitBackup = "fightBackLimit_backup";
    internal const string SecondAttackMark = "second_atkTrigged";

    /// <summary>Whether the unit may still move after its attack; one that may not is marked as moved.</summary>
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

    /// <summary>The target does not strike back at the first of two blows.</summary>
    public static void PrepareSecondAttack(PiecesLogic? attacker, PiecesLogic? target)
    {
        if (attacker == null || target == null || !attacker.hasFunction(Pfunction.Pfunction_canSecondAttack)) return;
        target.addCustomData(AnswerLimitBackup, target.mFightBackLimit);
        target.Bonuses.MayNotAnswer = true;
    }

    /// <summary>The second of two blows. The function is used up before, so there is no third.</summary>
    public static void dealComboAtk(PiecesLogic? attacker, PiecesLogic? target)
    {
        if (attacker == null || !attacker.hasFunction(Pfunction.Pfunction_canSecondAttack)) return;
        attacker.clearDynamicFunction(Pfunction.Pfunction_canSecondAttack);
        if (target == null) return;
        var row = attacker.mBoardLogic.followUps;
        row.Add(() =>
        {
            // One that strikes first would otherwise do so a second time.
            var strikesFirst = target.hasFunction(Pfunction.Pfunction_firstPlaceFightBack);
            if (!strikesFirst) RestoreAnswerLimit(target);
            return row.Fight(attacker, target, () =>
            {
                if (strikesFirst) RestoreAnswerLimit(target);
                attacker.removeCustomData(SecondAttackMark);
                // A blow that did not come to pass does not weaken the next one.
                attacker.Bonuses.ForgetSecond();
            });
        });
    }

    /// <summary>Attacks a ring of tiles one after the other, from one of them on until the start tile comes round again.</summary>
    /// <param name="rate">The share of the damage that lands on all but the first.</param>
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

    /// <summary>Whether the unit accepts a buff; some refuse those that harm.</summary>
    public static bool dealCanNotPositiveDown(PiecesLogic? unit, Buff buff) =>
        unit != null && !(buff.IsPositive == "0" && unit.hasFunction(Pfunction.Pfunction_immuneDebuff));

    static void RestoreAnswerLimit(PiecesLogic target)
    {
        target.Bonuses.MayNotAnswer = target.getCustomDataByKey(AnswerLimitBackup, false);
        target.removeCustomData(AnswerLimitBackup);
    }

    static void PauseComputer(bool paused)
    {
        if (AILogic.Instance is { } sequencer) sequencer.pause = paused;
    }
}
