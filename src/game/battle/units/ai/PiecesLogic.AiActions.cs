using vorn.ai;

/// <summary>What each action of a plan does.</summary>
public sealed partial class PiecesLogic
{
    void CarryOut(ai_action action)
    {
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
                if (getAttackAbleList(true).Count > 0 && getHPLowestAtkTarget() is { } weakest) AttackFromHere(weakest);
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
        getAttackAbleList(true);
        if (m_aiAttackTarget is { mBoardTileLogic: { } goal } target && mBoardTileLogic is { } own)
        {
            if (!attackAbleTile.Contains(goal))
            {
                if (findBestTilePosToAttack(goal) is { } place) moveToTargetByAi(place);
                else moveToTargetByAi(own, target.Object);
            }
            else if (canRetreatAttack(goal)) moveToTargetByAi(m_aiMoveTarget!);
            else AttackFromHere(goal);
            return;
        }
        FindMovesAnew();
        if (getAttackAbleList(true).Count > 0 && getHPLowestAtkTarget() is { } weakest) AttackFromHere(weakest);
        else if (getEnemyTileNearestToMoveList() is { } end) MoveDirectly(end);
        else ToNextAIByDelay();
    }

    void GoOnToGoal()
    {
        if (m_aiMoveTarget is { } goal && mBoardTileLogic is { } own) moveToTargetByAi(own, goal.Object);
        else ToNextAIByDelay();
    }

    /// <summary>Towards a building, or at whoever is near where there is none.</summary>
    void GoTo(PiecesLogic? building)
    {
        if (building != null && mBoardTileLogic is { } own) moveToTargetByAi(own, building.Object);
        else excuteAiAttack();
    }

    void Avoid()
    {
        KnowMoves();
        if (moveAblePath.MinBy(tile => tile.getSurroundAttackAblePiecesMismatchCamp(PieceCampId, 1).Count) is { } quiet) moveToTargetByAi(quiet);
        else excuteAiAttack();
    }

    PiecesLogic? NearestSupply() => PieceManager.mInstance!.getPieceDatasWithType(pieces_type.pieces_type_productBuilding, PieceCampId)
        .Where(building => building.canOccupied() && building.mBoardTileLogic?.getTopPieces() == building)
        .MinBy(DistanceTo);

    /// <summary>A building of another side; else one on which somebody else stands.</summary>
    PiecesLogic? NearestToTake()
    {
        var buildings = PieceManager.mInstance!.getPieceDatasWithTypeByMismatchCamp(pieces_type.pieces_type_building, PieceCampId).Where(static building => building.canOccupied()).ToArray();
        return buildings.Where(building => building.PieceCampId != PieceCampId).MinBy(DistanceTo)
            ?? buildings.Where(building => building.mBoardTileLogic?.getTopPieces() is { } top && top != building && top != this).MinBy(DistanceTo);
    }

    void GoToRecruitingBuilding()
    {
        var goal = PieceManager.mInstance!.getPieceDatasWithType(pieces_type.pieces_type_productBuilding, PieceCampId)
            .Where(building => building.canProductAble() && HasRoomAround(building.mBoardTileLogic!))
            .MinBy(DistanceTo);
        if (goal?.mBoardTileLogic is { } tile && mBoardTileLogic is { } own)
        {
            moveToTargetSurroundByAi(own, tile);
            return;
        }
        m_aiAttackTarget = null;
        excuteAiAttack();
    }

    bool HasRoomAround(BoardTileLogic tile)
    {
        var around = new List<BoardTileLogic>();
        mBoardLogic.getSurroundTileIdxs(around, tile.mTile, 2);
        return around.Exists(static place => place.PiecesCount == 0 && place.mTile.getPiecesDataCount() <= 1);
    }
}
