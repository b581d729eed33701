using vorn.ai;

/// <summary>
/// Plays one unit of the computer for one turn: carries out what the unit's plan decides. If the player can see it, it waits so that he can follow.
/// In the end it always calls the next unit. Each turn needs a new object.
/// </summary>
/// <param name="before">What the unit did in its last turn.</param>
sealed class ComputerTurn(PiecesLogic unit, ai_action before)
{
    /// <summary>The share of strength below which a unit does not attack on its way to be healed or to wait.</summary>
    const float TooWeak = 0.4f;

    /// <summary>The seconds for which the player sees the unit before it moves or attacks.</summary>
    const float LookBeforeMove = 0.2f, LookBeforeAttack = 0.4f;

    readonly MoveChoice moves = new(unit);
    readonly TargetChoice targets = new(unit, before);

    /// <summary>True when the unit has finished its move and may attack now.</summary>
    bool hasArrived;

    /// <summary>What the unit does in this turn. Until that is decided, what it did in its last turn.</summary>
    public ai_action Action { get; private set; } = before;

    /// <summary>The enemy that the plan has chosen to attack; null for none.</summary>
    public PiecesLogic? Target { get; private set; }

    /// <summary>The object towards which the unit moves, such as a unit or a building; null for none.</summary>
    public SceneObject? Landmark { get; private set; }

    /// <summary>The tile to which the unit moves; null for none.</summary>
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

    /// <summary>The tile within reach that is nearest to an enemy. Without any enemy, a random tile; null if the unit cannot move.</summary>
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

    /// <summary>Moves towards a building. If there is none, the unit attacks whatever the enemy has left, so that the battle can end.</summary>
    void GoTo(PiecesLogic? building)
    {
        if (unit.mBoardTileLogic == null) ToNextAIByDelay();
        else if (building != null) moveToTargetByAi(building.Object);
        else if ((Target = targets.NearestLeft()) != null) GoAndAttack();
        // Soldiers on land cannot attack a ship, but on their own ship they can.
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

    /// <summary>Moves the unit to a tile, or as near to it as possible.</summary>
    void moveToTargetByAi(BoardTileLogic goal)
    {
        Goal = goal;
        moves.FindAnew();
        MoveTo(moves.getMoveEndTileForTarget(goal));
    }

    /// <summary>Moves the unit as near as possible to an object.</summary>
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
            // The player does not see this move, so it needs no animation.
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

    /// <summary>
    /// Lets the unit attack after its move. This waits until the move is completely over, because capturing a town at its end raises the unit's
    /// morale for the attack.
    /// </summary>
    public void GoOnAfterMove()
    {
        if (!hasArrived) return;
        hasArrived = false;
        // The move may have been skipped in the fog, but the attack is shown to the player if it hits his unit.
        AILogic.Instance?.ReturnToChosenSkip();
        AttackOrEnd();
    }

    void AttackOrEnd()
    {
        if (unit.IsAttacked) ToNextAIByDelay();
        else excuteAiAttack();
    }

    /// <summary>True when the plan does not send the unit into a fight, but lets it wait, recover or capture a building.</summary>
    bool WantsRest => Action
        is ai_action.ai_action_none or ai_action.ai_action_attack_daiji or ai_action.ai_action_attack_buji or ai_action.ai_action_toRecoveryMorale or ai_action.ai_action_attack_zhanling;

    /// <summary>Attacks if possible, after a move or without one.</summary>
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

    /// <summary>True for an enemy of the player whom an objective names. He must not fall by his own attack, because the player wants to beat him himself.</summary>
    bool IsNeeded => !Board.IsOurs(unit) && LastEnemies.IsNamed(Board, unit, null);

    /// <summary>
    /// Attacks from the present tile, unless the answer, without luck, would kill an enemy whom an objective names. If the player can see the attack, he sees
    /// the unit for this many seconds first.
    /// </summary>
    void AttackFromHere(BoardTileLogic tile, float look = 0)
    {
        if (IsNeeded && tile.getAttackAblePieces(unit) is { } enemy && unit.previewAttack(enemy, unit.mBoardTileLogic).Answer >= unit.getCurHp()) ToNextAIByDelay();
        else if (unit.SkipsEffects || tile.getTopPieces() is not { } target || !unit.StrikesInSight(target)) Strike();
        else Follow(tile, () => unit.After(look, Strike));

        void Strike() => unit.triggerAttack(tile, ToNextAIByDelay);
    }

    /// <summary>Moves the camera first if the player does not see the unit or its goal on the screen.</summary>
    void Follow(BoardTileLogic goal, Action next)
    {
        if (Board.View.Follow(unit, goal)) unit.After(MianCamera.MoveSeconds, next);
        else next();
    }
}
