/*
 * Turns the action that a plan has decided on into a move, an attack or, when neither is possible,
 * a call of ToNextAIByDelay. CarryOut picks the branch. The branches work on m_aiAttackTarget,
 * m_aiTempObject and m_aiMoveTarget, which the earlier decision or a search on the way has set.
 * They also read attackAbleTile and moveAblePath, which hold only the result of the last search,
 * so these are refreshed before use.
 */
using vorn.ai;

/// <summary>What each action of a plan does.</summary>
public sealed partial class PiecesLogic
{
    void CarryOut(ai_action action)
    {
        // A failed condition does not end the switch. A move without a goal tile tries the
        // landmark next, and without that it comes to the default, as does a post whose id has no
        // tile.
        switch (action)
        {
            case ai_action.ai_action_attack or ai_action.ai_action_goattack or ai_action.ai_action_attack_dimian: GoAndAttack(); break;
            case ai_action.ai_action_attack_buji: GoTo(NearestSupply()); break;
            case ai_action.ai_action_attack_zhanling: GoTo(NearestToTake()); break;
            case ai_action.ai_action_move when m_aiMoveTarget is { } tile: moveToTargetByAi(tile); break;
            case ai_action.ai_action_move when m_aiTempObject.Alive() && mBoardTileLogic is { } own: moveToTargetByAi(own, m_aiTempObject); break;
            case ai_action.ai_action_avoid: Avoid(); break;
            case ai_action.ai_action_moveToTaregt: GoOnToGoal(); break;
            case ai_action.ai_action_atkThenMoveToTaregt:
                // The list can hold tiles and WorthiestTarget still find nobody, for example when
                // only a wall that can be walked round is in range. The unit then goes on.
                if (getAttackAbleList(true).Count > 0 && WorthiestTarget() is { } enemy) AttackFromHere(enemy);
                else GoOnToGoal();
                break;
            case ai_action.ai_action_toProductBuildAround: GoToRecruitingBuilding(); break;
            case ai_action.ai_action_moveToDefendTile when mBoardLogic.getTileDataByIdx(mPiecesData.mDefendTileId) is { } post:
                m_aiMoveTarget = post;
                moveToTargetByAi(post);
                break;
            default: ToNextAIByDelay(); break;
        }
    }

    void GoAndAttack()
    {
        // Called for its effect: it refreshes attackAbleTile, which is read below.
        getAttackAbleList(true);
        if (m_aiAttackTarget is { mBoardTileLogic: { } goal } target && mBoardTileLogic is { } own)
        {
            // Out of range, the unit goes to the best tile to attack from, or just towards the
            // target if there is none. In range, canRetreatAttack is asked before the blow, and
            // when true it has put the tile into m_aiMoveTarget.
            if (!attackAbleTile.Contains(goal))
            {
                if (findBestTilePosToAttack(goal) is { } place) moveToTargetByAi(place);
                else moveToTargetByAi(own, target.Object);
            }
            else if (canRetreatAttack(goal)) moveToTargetByAi(m_aiMoveTarget!);
            else AttackFromHere(goal);
            return;
        }
        // getEnemyTileNearestToMoveList gives null while moveAblePath is empty, so the moves must
        // be known first.
        FindMovesAnew();
        if (getAttackAbleList(true).Count > 0 && WorthiestTarget() is { } weakest) AttackFromHere(weakest);
        else if (getEnemyTileNearestToMoveList() is { } end) MoveDirectly(end);
        else ToNextAIByDelay();
    }

    void GoOnToGoal()
    {
        if (m_aiMoveTarget is { } goal && mBoardTileLogic is { } own) moveToTargetByAi(own, goal.Object);
        else ToNextAIByDelay();
    }

    /// <summary>Towards a building. Where there is none to go to, whatever the enemy has left is torn down, so that the battle can end.</summary>
    void GoTo(PiecesLogic? building)
    {
        // Nearest gives null for an empty list, so the search widens from enemies worth going for
        // to all that the unit can harm, walls included. The assignment hands the find to
        // GoAndAttack, or clears the old target.
        if (mBoardTileLogic is not { } own) ToNextAIByDelay();
        else if (building != null) moveToTargetByAi(own, building.Object);
        else if ((m_aiAttackTarget = Nearest(Enemies().FindAll(IsWorthGoing)) ?? Nearest(Enemies().FindAll(CanHarm))) != null) GoAndAttack();
        // Spears do not reach a ship, but their transport does.
        else if (ConfigData.mShipPieceId.Count > 0 && Nearest(Enemies().FindAll(static unit => unit.isNavy() && unit.attackedAble())) is { } ship) moveToTargetByAi(own, ship.Object);
        else ToNextAIByDelay();
    }

    /// <summary>
    /// With 2, 0 and 0 enemies beside three reachable tiles, the second is taken, as the first of
    /// equals wins. Without reachable tiles the unit attacks.
    /// </summary>
    void Avoid()
    {
        KnowMoves();
        if (moveAblePath.MinBy(tile => tile.getSurroundAttackAblePiecesMismatchCamp(PieceCampId, 1).Count) is { } quiet) moveToTargetByAi(quiet);
        else excuteAiAttack();
    }

    /// <summary>
    /// A building with somebody standing on top of it is passed over.
    /// </summary>
    PiecesLogic? NearestSupply() => Nearest(Array.FindAll(PieceManager.mInstance!.getPieceDatasWithType(pieces_type.pieces_type_productBuilding, PieceCampId),
        static building => building.canOccupied() && building.mBoardTileLogic?.getTopPieces() == building));

    PiecesLogic? NearestToTake() => Nearest(Enemies().FindAll(CanTake));

    /// <summary>
    /// Whether the unit could make the building its own: it knows how to, one can walk in, and it stands when it is beaten down. Barricades and
    /// camps of the enemy can only be destroyed.
    /// </summary>
    bool CanTake(PiecesLogic building) => TakesBuildings && building.isBuildPiece() && building.canOccupied() && building.ConfigData.mCostMove < ImpassableCost
        && (!building.attackedAble() || building.hasFunction(Pfunction.Pfunction_product));

    /// <summary>
    /// The limit itself is already impassable: 999 can be entered, 1000 cannot.
    /// </summary>
    const int ImpassableCost = 1000;

    /// <summary>Soldiers on a transport do so when they have landed.</summary>
    bool TakesBuildings => occupyAble()
        || mPiecesData.mLandPiecesIdx is >= 0 and var ashore && Global.haveBit((int)Pfunction.Pfunction_occupy, GameConfigData.mPiecesConfig[ashore].mFunction);

    void GoToRecruitingBuilding()
    {
        // HasRoomAround needs a tile, so Mends must turn down a building without one.
        var goal = Nearest(Array.FindAll(PieceManager.mInstance!.getPieceDatasWithType(pieces_type.pieces_type_productBuilding, PieceCampId),
            building => Mends(building) && HasRoomAround(building.mBoardTileLogic!)));
        if (goal?.mBoardTileLogic is { } tile && mBoardTileLogic is { } own)
        {
            moveToTargetSurroundByAi(own, tile);
            return;
        }
        // A target left from an earlier choice must not steer this attack.
        m_aiAttackTarget = null;
        excuteAiAttack();
    }

    /// <summary>
    /// One free tile within two steps is enough. It must have no pieces on it and at most one entry
    /// in its data.
    /// </summary>
    bool HasRoomAround(BoardTileLogic tile)
    {
        var around = new List<BoardTileLogic>();
        mBoardLogic.getSurroundTileIdxs(around, tile.mTile, 2);
        return around.Exists(static place => place.PiecesCount == 0 && place.mTile.getPiecesDataCount() <= 1);
    }
}
