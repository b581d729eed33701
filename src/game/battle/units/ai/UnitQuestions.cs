using vorn.ai;

/// <summary>Answers the questions of a plan about the unit itself, such as its strength or morale.</summary>
static class UnitQuestions
{
    /// <param name="town">A town of the unit's side nearby, if the plan has asked for one; otherwise null.</param>
    public static bool Ask(PiecesLogic unit, MoveChoice moves, AiStateData step, out SceneObject? town)
    {
        town = null;
        var (needsAll, needsOne) = (step.StateType == ai_stateType.ai_stateType_and, step.StateType == ai_stateType.ai_stateType_or);
        foreach (var (condition, number) in step.m_curState.Select(static asked => (asked.mCondition, asked.mParam)))
        {
            bool holds;
            switch (condition)
            {
                case ai_state.ai_state_hph: holds = unit.getCurHp() / unit.getMaxHp() * 100 >= number; break;
                case ai_state.ai_state_hpl: holds = unit.getCurHp() / unit.getMaxHp() * 100 <= number; break;
                case ai_state.ai_state_attackAbleAfterMove: holds = unit.canAttackAfterMove(); break;
                case ai_state.ai_state_shiqih: holds = unit.getShiqi() >= number; break;
                case ai_state.ai_state_shiqil: holds = unit.getShiqi() <= number; break;
                case ai_state.ai_state_onCity:
                    holds = unit.mBoardTileLogic is { PiecesCount: >= 2 } tile && tile.getPiecesLogic(1) is { } held && held.CanBeCaptured() && held.PieceCampId != unit.mBoardLogic.getUserCamp();
                    if (holds && needsOne) return true;
                    break;
                case ai_state.ai_state_canMoveAfterAtk: return false;
                case ai_state.ai_state_AtProductBuildArea:
                    town = TownNear(unit, first: needsOne) ?? town;
                    if (town != null && needsOne) return true;
                    if (needsAll) return false;
                    continue;
                case ai_state.ai_state_inDefendMode: holds = CanDefend(unit, moves); break;
                default: continue;
            }
            if (!holds && needsAll) return false;
        }
        return true;
    }

    /// <summary>A town of the unit's side within two tiles, where it can heal: the first or the last one found. Null if there is none.</summary>
    static SceneObject? TownNear(PiecesLogic unit, bool first)
    {
        if (unit.mBoardTileLogic is not { } own) return null;
        var around = new List<BoardTileLogic>();
        unit.mBoardLogic.getSurroundTileIdxs(around, own.mTile, 2);
        return (first ? around.Find(HasTown) : around.FindLast(HasTown))?.Object;

        bool HasTown(BoardTileLogic tile)
        {
            if (tile.PiecesCount == 0) return false;
            // If a unit stands in the town, the building is second in the list.
            return tile.getPiecesLogic(tile.PiecesCount >= 2 ? 1 : 0) is { } building && building.PieceCampId == unit.PieceCampId && TargetChoice.Mends(building);
        }
    }

    /// <summary>True when the unit stands on the tile that it has to defend, can reach it, or is near a friend who holds it.</summary>
    static bool CanDefend(PiecesLogic unit, MoveChoice moves)
    {
        var (board, defended) = (unit.mBoardLogic, unit.mPiecesData.mDefendTileId);
        if (defended < 0 || unit.mBoardTileLogic is not { } own) return false;
        if (own.mTile.mIdx == defended) return true;
        if (board.getTileDataByIdx(defended) is not { } post) return false;
        moves.Know();
        if (unit.moveAblePath.Contains(post)) return true;
        if (post.getTopPieces() is not { } holder || holder.PieceCampId != unit.PieceCampId || holder.isBuildPiece()) return false;
        var reach = unit.moveAblePath.Count == 0 ? 0 : unit.moveAblePath.Max(tile => board.getDistanceByTile(own.mTile, tile.mTile));
        return board.getDistanceByTile(own.mTile, post.mTile) <= reach;
    }
}
