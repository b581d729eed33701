/// <summary>
/// What follows from a fight: friends who join in, a second blow, the right to act again. Each waits until everybody has heard that the fight before it
/// has ended, so that it comes to the same whether anybody watches.
/// </summary>
sealed class FollowUps
{
    readonly Queue<Func<bool>> waiting = new();

    /// <summary>The fight of this row that is under way, and what it changed for a while.</summary>
    (PiecesLogic Attacker, Action Restore)? current;

    bool holdsComputer;

    /// <param name="begin">Begins a fight by <see cref="Fight"/>, or does something at once and says no.</param>
    public void Add(Func<bool> begin) => waiting.Enqueue(begin);

    /// <summary>One more attack, by a skill. It costs the unit nothing of its turn.</summary>
    /// <param name="rate">Its damage in percent.</param>
    public static bool Strike(PiecesLogic unit, PiecesLogic target, float rate, bool mayAnswer)
    {
        var row = unit.mBoardLogic.followUps;
        row.Add(() =>
        {
            if (!unit.canBattleAble()) return false;
            var (moved, attacked, limited) = (unit.IsMoved, unit.IsAttacked, target.mFightBackLimit);
            unit.Bonuses.Scale = rate / 100;
            target.Bonuses.MayNotAnswer |= !mayAnswer;
            return row.Fight(unit, target, () =>
            {
                unit.Bonuses.Scale = 1;
                target.Bonuses.MayNotAnswer = limited;
                (unit.IsMoved, unit.IsAttacked) = (moved, attacked);
                unit.ShowThatItCanAct();
            });
        });
        return true;
    }

    /// <summary>Begins a fight that belongs to this row.</summary>
    /// <param name="restore">Called when it has ended, or at once when it cannot be.</param>
    public bool Fight(PiecesLogic attacker, PiecesLogic target, Action restore)
    {
        if (attacker.mBoardLogic.IsDecided || !IsThere(attacker) || !IsThere(target) || attacker.mPiecesData.mLimitAtkTurn > 0)
        {
            restore();
            return false;
        }
        current = (attacker, restore);
        HoldComputer(true);
        attacker.triggerAttack(target, null, isSkill: true);
        return true;

        static bool IsThere(PiecesLogic unit) => unit.mBoardTileLogic != null && unit.State != pieces_state.die;
    }

    /// <summary>A fight has ended, and everybody knows.</summary>
    public void GoOn(PiecesLogic? attacker)
    {
        if (current is { } running)
        {
            // Somebody else's fight, at the same time.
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
        // Others hold it for reasons of their own.
        if (held == holdsComputer) return;
        holdsComputer = held;
        if (AILogic.Instance is { } sequencer) sequencer.pause = held;
    }
}
