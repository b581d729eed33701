/// <summary>
/// Actions that follow from a fight: friends who join in, a second attack, or the right to act again. Each waits until all other code has heard that
/// the fight before it has ended. So the result is the same whether the battle is watched or not.
/// </summary>
sealed class FollowUps
{
    readonly Queue<Func<bool>> waiting = new();

    /// <summary>The follow-up fight that is going on now, and the code that restores the unit's values after it. Null if there is none.</summary>
    (PiecesLogic Attacker, Action Restore, bool IsReaction)? current;

    bool holdsComputer;

    /// <param name="begin">Starts a fight by <see cref="Fight"/> and returns true, or does something at once and returns false.</param>
    public void Add(Func<bool> begin) => waiting.Enqueue(begin);

    /// <summary>Lets a unit attack once more because of a skill. It does not use up the unit's turn.</summary>
    /// <param name="rate">The share of the unit's usual damage that the attack does.</param>
    /// <param name="isReaction">False for an attack that the player has commanded. Friends react to it as to any other.</param>
    public static bool Strike(PiecesLogic unit, PiecesLogic target, float rate, bool mayAnswer, bool isReaction = true)
    {
        var row = unit.mBoardLogic.followUps;
        // Nobody strikes because of a reaction. Otherwise two units could react to each other until one of them falls.
        if (row.current is { IsReaction: true }) return false;
        row.Add(() =>
        {
            if (!unit.canBattleAble()) return false;
            var (moved, attacked, limited) = (unit.IsMoved, unit.IsAttacked, target.Bonuses.MayNotAnswer);
            unit.Bonuses.Scale = rate;
            target.Bonuses.MayNotAnswer |= !mayAnswer;
            return row.Fight(unit, target, () =>
            {
                unit.Bonuses.Scale = 1;
                target.Bonuses.MayNotAnswer = limited;
                (unit.IsMoved, unit.IsAttacked) = (moved, attacked);
                unit.ShowThatItCanAct();
            }, isReaction);
        });
        return true;
    }

    /// <summary>Begins a follow-up fight.</summary>
    /// <param name="restore">Called when the fight has ended, or at once if it cannot take place.</param>
    public bool Fight(PiecesLogic attacker, PiecesLogic target, Action restore, bool isReaction = true)
    {
        if (attacker.mBoardLogic.IsDecided || !IsThere(attacker) || !IsThere(target) || attacker.mPiecesData.mLimitAtkTurn > 0)
        {
            restore();
            return false;
        }
        current = (attacker, restore, isReaction);
        HoldComputer(true);
        attacker.triggerAttack(target, null, isSkill: isReaction);
        return true;

        static bool IsThere(PiecesLogic unit) => unit.mBoardTileLogic != null && unit.State != pieces_state.die;
    }

    /// <summary>Starts the next waiting action after a fight has ended.</summary>
    public void GoOn(PiecesLogic? attacker)
    {
        if (current is { } running)
        {
            // The fight that has ended is another one, which went on at the same time.
            if (running.Attacker != attacker) return;
            current = null;
            running.Restore();
        }
        while (waiting.TryDequeue(out var begin))
            if (begin()) return;
        HoldComputer(false);
    }

    void HoldComputer(bool held)
    {
        // The computer may also be paused for other reasons, so only a pause from here is ended here.
        if (held == holdsComputer) return;
        holdsComputer = held;
        if (AILogic.Instance is { } sequencer) sequencer.pause = held;
    }
}
