using vorn.ai;

/// <summary>
/// How the computer plays one unit in one turn: it carries out what the unit's plan leads to, at once with effects skipped or in the fog, else so that
/// the player can follow. Every way ends with the sequencer's "next". Each turn has a new one.
/// </summary>
/// <param name="before">What the unit did in its last turn.</param>
sealed class ComputerTurn(PiecesLogic unit, ai_action before)
{
    /// <summary>A weakened unit that went to be healed or to wait does not start a fight on its way.</summary>
    const float TooWeak = 0.4f;

    /// <summary>How long the player looks at a unit before it moves or strikes.</summary>
    const float LookBeforeMove = 0.2f, LookBeforeAttack = 0.4f;

    readonly MoveChoice moves = new(unit);
    readonly TargetChoice targets = new(unit, before);

    /// <summary>It has come as far as it was sent.</summary>
    bool hasArrived;

    /// <summary>What it does; until that is decided, what it did before.</summary>
    public ai_action Action { get; private set; } = before;

    /// <summary>The enemy that the plan chose.</summary>
    public PiecesLogic? Target { get; private set; }

    /// <summary>What to go towards.</summary>
    public SceneObject? Landmark { get; private set; }

    /// <summary>The very tile to go to.</summary>
    public BoardTileLogic? Goal { get; private set; }

    BoardLogic Board => unit.mBoardLogic;

    public void Begin()
    {
        unit.clearMoveAbleList();
        unit.clearAttackAbleList();
        if (PlacesAtStake.PostFor(unit) is { } post)
        {
            Action = ai_action.ai_action_attack;
            moveToTargetByAi(post);
            return;
        }
        if (AIManager.getAiByName(unit.AIName) is not { FirstData: not null } plan)
        {
            ToNextAIByDelay();
            return;
        }
        var decision = new Decision(unit, moves, targets);
        Action = decision.Take(plan);
        (Target, Landmark) = (decision.Target, decision.Landmark);
        if (Action is ai_action.ai_action_moveToTaregt or ai_action.ai_action_atkThenMoveToTaregt)
        {
            var tile = unit.mPiecesData.m_MoveTargetTileId;
            if (tile < 0) World.Current.Log.Error("ai_action_moveToTaregt has a wrong target tileId MoveTargetTileId=" + tile);
            else Goal = Board.getTileDataByIdx(tile);
        }
        CarryOut();
    }

    static void ToNextAIByDelay() => AILogic.Instance?.toNextAi();

    void CarryOut()
    {
        switch (Action)
        {
            case ai_action.ai_action_attack or ai_action.ai_action_goattack or ai_action.ai_action_attack_dimian: GoAndAttack(); break;
            case ai_action.ai_action_attack_buji: GoTo(targets.NearestSupply()); break;
            case ai_action.ai_action_attack_zhanling: GoTo(targets.NearestToTake()); break;
            case ai_action.ai_action_move when Landmark.Alive(): moveToTargetByAi(Landmark); break;
            case ai_action.ai_action_avoid: Avoid(); break;
            case ai_action.ai_action_moveToTaregt: GoOnToGoal(); break;
            case ai_action.ai_action_atkThenMoveToTaregt: FightOnTheWay(); break;
            case ai_action.ai_action_toProductBuildAround: GoToRecruitingBuilding(); break;
            case ai_action.ai_action_moveToDefendTile when Board.getTileDataByIdx(unit.mPiecesData.mDefendTileId) is { } post: moveToTargetByAi(post); break;
            default: ToNextAIByDelay(); break;
        }
    }

    void GoAndAttack()
    {
        unit.getAttackAbleList(true);
        if (Target is { mBoardTileLogic: { } there } target && unit.mBoardTileLogic != null)
        {
            if (!unit.attackAbleTile.Contains(there))
            {
                if (moves.findBestTilePosToAttack(there) is { } place) moveToTargetByAi(place);
                else moveToTargetByAi(target.Object);
            }
            else if (moves.canRetreatAttack(there, out var away)) moveToTargetByAi(away);
            else AttackFromHere(there);
            return;
        }
        moves.FindAnew();
        if (unit.getAttackAbleList(true).Count > 0 && targets.getHPLowestAtkTarget() is { } weakest) AttackFromHere(weakest);
        else if (getEnemyTileNearestToMoveList() is { } end) MoveDirectly(end);
        else ToNextAIByDelay();
    }

    /// <summary>Anywhere when there is none.</summary>
    BoardTileLogic? getEnemyTileNearestToMoveList() =>
        unit.moveAblePath.Count == 0 ? null : targets.NearestOfAll() is { } nearest ? moves.getMoveEndTileForTarget(nearest.Object) : World.Current.Dice.Pick(unit.moveAblePath);

    void FightOnTheWay()
    {
        if (unit.getAttackAbleList(true).Count == 0 || targets.getHPLowestAtkTarget() is not { } enemy)
        {
            GoOnToGoal();
            return;
        }
        if (enemy.getTopPieces() is { } top && targets.CanWait(top) && (Target = targets.WeakestSoldierToReach()) != null) GoAndAttack();
        else AttackFromHere(enemy);
    }

    void GoOnToGoal()
    {
        if (Goal is { } goal && unit.mBoardTileLogic != null) moveToTargetByAi(goal.Object);
        else ToNextAIByDelay();
    }

    /// <summary>Towards a building. Where there is none to go to, whatever the enemy has left is torn down, so that the battle can end.</summary>
    void GoTo(PiecesLogic? building)
    {
        if (unit.mBoardTileLogic == null) ToNextAIByDelay();
        else if (building != null) moveToTargetByAi(building.Object);
        else if ((Target = targets.NearestLeft()) != null) GoAndAttack();
        // Spears do not reach a ship, but their transport does.
        else if (unit.ConfigData.mShipPieceId.Count > 0 && targets.NearestShip() is { } ship) moveToTargetByAi(ship.Object);
        else ToNextAIByDelay();
    }

    void Avoid()
    {
        moves.Know();
        if (unit.moveAblePath.MinBy(tile => tile.getSurroundAttackAblePiecesMismatchCamp(unit.PieceCampId, 1).Count) is { } quiet) moveToTargetByAi(quiet);
        else excuteAiAttack();
    }

    void GoToRecruitingBuilding()
    {
        if (targets.NearestRecruiting()?.mBoardTileLogic is { } tile && unit.mBoardTileLogic != null)
        {
            moves.FindAnew();
            MoveTo(moves.getMoveEndTileForTargetSurround(tile));
            return;
        }
        Target = null;
        excuteAiAttack();
    }

    /// <summary>To a tile, or as near to it as the unit gets.</summary>
    void moveToTargetByAi(BoardTileLogic goal)
    {
        Goal = goal;
        moves.FindAnew();
        MoveTo(moves.getMoveEndTileForTarget(goal));
    }

    /// <summary>As near to something as the unit gets.</summary>
    void moveToTargetByAi(SceneObject landmark)
    {
        moves.FindAnew();
        MoveTo(moves.getMoveEndTileForTarget(landmark));
    }

    void MoveTo(BoardTileLogic? end)
    {
        if (end == null || unit.mBoardTileLogic is not { } own) ToNextAIByDelay();
        else if (end == own) AttackOrEnd();
        else MoveDirectly(end);
    }

    void MoveDirectly(BoardTileLogic end)
    {
        if (AILogic.Instance is not { } sequencer) return;
        if (end.isInFog() && unit.mBoardTileLogic?.isInFog() == true)
        {
            // Nobody sees it, so nobody waits for it.
            sequencer.recodeSkipAiState();
            sequencer.SkipAIEft = true;
        }
        if (sequencer.SkipAIEft || !unit.IsSeenByPlayer) Walk();
        else Follow(end.isInFog() ? unit.mBoardTileLogic! : end, () => unit.After(LookBeforeMove, Walk));

        void Walk()
        {
            unit.IsMoved = true;
            unit.mDecisionMoveTarget = end;
            unit.addMoveEndCallback(OnMoveEnd);
            unit.moveToTarget();
        }
    }

    void OnMoveEnd(PiecesLogic walker)
    {
        unit.removeMoveEndCallback(OnMoveEnd);
        hasArrived = true;
    }

    /// <summary>A town changes hands at the end of a move, and that gives heart to the attack: the attack waits until all of the move is over.</summary>
    public void GoOnAfterMove()
    {
        if (!hasArrived) return;
        hasArrived = false;
        // An attack out of the fog is shown to whom it hits.
        AILogic.Instance?.ReturnToChosenSkip();
        AttackOrEnd();
    }

    void AttackOrEnd()
    {
        if (unit.IsAttacked) ToNextAIByDelay();
        else excuteAiAttack();
    }

    /// <summary>True when the plan does not send the unit into a fight: it waits, mends, gathers courage or takes a place.</summary>
    bool WantsRest => Action
        is ai_action.ai_action_none or ai_action.ai_action_attack_daiji or ai_action.ai_action_attack_buji or ai_action.ai_action_toRecoveryMorale or ai_action.ai_action_attack_zhanling;

    /// <summary>After a move, or in place of one.</summary>
    void excuteAiAttack()
    {
        if (!MayAttackNow() || WantsRest && unit.getCurHp() / unit.getMaxHp() < TooWeak)
        {
            Target = null;
            ToNextAIByDelay();
            return;
        }
        unit.getAttackAbleList(true);
        unit.IsMoved = true;
        unit.clearMoveAbleList();
        var tile = Target is { } chosen ? unit.attackAbleTile.Find(tile => tile == chosen.mBoardTileLogic) : targets.getHPLowestAtkTarget();
        if (tile == null) ToNextAIByDelay();
        else AttackFromHere(tile, LookBeforeAttack);
    }

    bool MayAttackNow() =>
        (unit.canAttackAfterMove() || !unit.IsMoved) && !unit.IsAttacked && unit.mPiecesData.mLimitAtkTurn <= 0
        && unit.mBoardTileLogic is { } own && !PiecesExtendSeaLandChange.IsWillSeaLandChange(unit, own);

    /// <summary>Lets the player look at the unit first, for so many seconds, if the blow concerns him.</summary>
    void AttackFromHere(BoardTileLogic tile, float look = 0)
    {
        if (unit.SkipsEffects || tile.getTopPieces() is not { } target || !unit.StrikesInSight(target)) Strike();
        else Follow(tile, () => unit.After(look, Strike));

        void Strike() => unit.triggerAttack(tile, ToNextAIByDelay);
    }

    /// <summary>Lets the map move first, if the player does not see the unit and where it goes or strikes.</summary>
    void Follow(BoardTileLogic goal, Action next)
    {
        if (Board.View.Follow(unit, goal)) unit.After(MianCamera.MoveSeconds, next);
        else next();
    }
}
