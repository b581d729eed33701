using System.Numerics;
using vorn.ai;

/// <summary>How a unit of the computer moves and attacks: at once with effects skipped or in the fog, else so that the player can follow.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>A weakened unit that went to be healed or to wait does not start a fight on its way.</summary>
    const float TooWeak = 0.4f;

    /// <summary>It has come as far as the computer sent it.</summary>
    bool hasArrived;

    /// <summary>How long the player looks at a unit before it moves or strikes.</summary>
    const float LookBeforeMove = 0.2f, LookBeforeAttack = 0.4f;

    /// <summary>To a tile, or as near to it as the unit gets.</summary>
    public void moveToTargetByAi(BoardTileLogic goal)
    {
        FindMovesAnew();
        MoveTo(getMoveEndTileForTarget(goal));
    }

    /// <summary>As near to something as the unit gets.</summary>
    public void moveToTargetByAi(BoardTileLogic start, SceneObject goal)
    {
        FindMovesAnew();
        MoveTo(getMoveEndTileForTarget(goal));
    }

    /// <summary>Beside a tile, not onto it.</summary>
    public void moveToTargetSurroundByAi(BoardTileLogic start, BoardTileLogic goal)
    {
        FindMovesAnew();
        MoveTo(getMoveEndTileForTargetSurround(goal));
    }

    public BoardTileLogic? getMoveEndTileForTarget(BoardTileLogic goal) =>
        goal == mBoardTileLogic || moveAblePath.Contains(goal) ? goal : getMoveEndTileForTarget(goal.Object);

    public BoardTileLogic? getMoveEndTileForTarget(SceneObject goal) =>
        goal.Get<PiecesLogic>() is { mBoardTileLogic: { } there } unit ? NearestMove(there, CanHarm(unit) ? Reach : 1) : goal.Get<BoardTileLogic>() is { } tile ? NearestMove(tile) : null;

    public BoardTileLogic? getMoveEndTileForTargetSurround(BoardTileLogic goal) => NearestMove(goal, except: goal);

    /// <summary>How far its weapons carry, also when it cannot use them now.</summary>
    int Reach => Math.Max(ConfigData.mAttackDistance, 1);

    /// <summary>
    /// The tile from which the rest of the way is shortest, or its own when none is better. Where no way leads to the goal it goes as near as it gets.
    /// </summary>
    /// <param name="reach">From so far away it has what it wants.</param>
    BoardTileLogic? NearestMove(BoardTileLogic goal, int reach = 1, BoardTileLogic? except = null)
    {
        if (mBoardTileLogic is not { } own) return null;
        var left = mBoardLogic.Ways.To(this, goal, reach);
        var (best, least) = own == except ? (null, default) : (own, RestFrom(own));
        foreach (var tile in moveAblePath)
        {
            if (tile == except || RestFrom(tile) is var rest && best != null && rest.CompareTo(least) >= 0) continue;
            (best, least) = (tile, rest);
        }
        return best;

        (int, float) RestFrom(BoardTileLogic tile) => (left[tile.Number], Vector3.DistanceSquared(tile.Place.Position, goal.Place.Position));
    }

    void MoveTo(BoardTileLogic? end)
    {
        if (end == null || mBoardTileLogic is not { } own) ToNextAIByDelay();
        else if (end == own) AttackOrEnd();
        else MoveDirectly(end);
    }

    void MoveDirectly(BoardTileLogic end)
    {
        if (AILogic.Instance is not { } sequencer) return;
        if (end.isInFog() && mBoardTileLogic?.isInFog() == true)
        {
            // Nobody sees it, so nobody waits for it.
            sequencer.recodeSkipAiState();
            sequencer.SkipAIEft = true;
        }
        if (sequencer.SkipAIEft) Walk(end);
        else if (IsSeenByPlayer) Follow(() => Run(aiMove(end)));
        else Walk(end);
    }

    IEnumerator<Wait> aiMove(BoardTileLogic end)
    {
        yield return Wait.Seconds(LookBeforeMove);
        Walk(end);
    }

    void Walk(BoardTileLogic end)
    {
        IsMoved = true;
        mDecisionMoveTarget = end;
        addMoveEndCallback(OnAiMoveEnd);
        moveToTarget();
    }

    void OnAiMoveEnd(PiecesLogic unit)
    {
        removeMoveEndCallback(OnAiMoveEnd);
        hasArrived = true;
    }

    /// <summary>A town changes hands at the end of a move, and that gives heart to the attack: the attack waits until all of the move is over.</summary>
    void GoOnAfterMove()
    {
        if (!hasArrived) return;
        hasArrived = false;
        // An attack out of the fog is shown to whom it hits.
        AILogic.Instance?.ReturnToChosenSkip();
        AttackOrEnd();
    }

    void AttackOrEnd()
    {
        if (IsAttacked) ToNextAIByDelay();
        else excuteAiAttack();
    }

    /// <summary>Attacks after a move, or in place of one.</summary>
    public void excuteAiAttack()
    {
        if (!MayAttackNow())
        {
            ToNextAIByDelay();
            return;
        }
        if (m_curAiAction is ai_action.ai_action_none or ai_action.ai_action_attack_buji or ai_action.ai_action_attack_zhanling or ai_action.ai_action_attack_daiji or ai_action.ai_action_toRecoveryMorale
            && getCurHp() / getMaxHp() < TooWeak)
        {
            m_aiAttackTarget = null;
            ToNextAIByDelay();
            return;
        }
        getAttackAbleList(true);
        IsMoved = true;
        clearMoveAbleList();
        var tile = m_aiAttackTarget is { } chosen ? attackAbleTile.Find(tile => tile == chosen.mBoardTileLogic) : WorthiestTarget();
        if (tile == null) ToNextAIByDelay();
        else AttackFromHere(tile, LookBeforeAttack);
    }

    /// <summary>Lets the player look at the unit first, for so many seconds, if the blow concerns him.</summary>
    void AttackFromHere(BoardTileLogic tile, float look = 0)
    {
        if (SkipsEffects || tile.getTopPieces() is not { } target || !StrikesInSight(target)) Strike();
        else Follow(() => After(look, Strike));

        void Strike() => triggerAttack(tile, ToNextAIByDelay);
    }

    bool MayAttackNow() =>
        (canAttackAfterMove() || !IsMoved) && !IsAttacked && mPiecesData.mLimitAtkTurn <= 0
        && mBoardTileLogic is { } own && !PiecesExtendSeaLandChange.IsWillSeaLandChange(this, own);

    /// <summary>Lets the camera come to the unit, unless it is in view already. A player who prefers to look elsewhere holds nobody up.</summary>
    void Follow(Action next)
    {
        if (MianCamera.Main is not { } camera || camera.ShowsWell(Place.Position))
        {
            next();
            return;
        }
        camera.Visit(Object);
        After(MianCamera.MoveSeconds, next);
    }
}
