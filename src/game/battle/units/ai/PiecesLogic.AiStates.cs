/*
 * Tests whether the unit meets the conditions in one step of its plan. Holds goes through them in
 * order and leaves nearby buildings to FindsRecruitingNear and the defended tile to CanDefend.
 * Both can change the unit: the first stores a tile's object in m_aiTempObject, the second may
 * fill moveAblePath through KnowMoves. The moving methods share that list and call FindMovesAnew
 * before they pick an end tile.
 */
using vorn.ai;

/// <summary>The questions of a plan about the unit itself.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>
    /// In an "and" step the first failed condition decides; a step without conditions holds.
    /// </summary>
    bool Holds(AiStateData step)
    {
        var (needsAll, needsOne) = (step.StateType == ai_stateType.ai_stateType_and, step.StateType == ai_stateType.ai_stateType_or);
        foreach (var (condition, number) in step.m_curState.Select(static asked => (asked.mCondition, asked.mParam)))
        {
            bool holds;
            switch (condition)
            {
                // The number is a percentage of full health, and both limits include it: at
                // exactly 50 percent, "at least 50" and "at most 50" both hold.
                case ai_state.ai_state_hph: holds = getCurHp() / getMaxHp() * 100 >= number; break;
                case ai_state.ai_state_hpl: holds = getCurHp() / getMaxHp() * 100 <= number; break;
                case ai_state.ai_state_attackAbleAfterMove: holds = canAttackAfterMove(); break;
                case ai_state.ai_state_shiqih: holds = getShiqi() >= number; break;
                case ai_state.ai_state_shiqil: holds = getShiqi() <= number; break;
                case ai_state.ai_state_onCity:
                    // With two pieces on the tile, index 1 is the building beneath the unit.
                    holds = mBoardTileLogic is { PiecesCount: >= 2 } tile && tile.getPiecesLogic(1) is { } town && town.canOccupied() && town.PieceCampId != mBoardLogic.getUserCamp();
                    if (holds && needsOne) return true;
                    break;
                case ai_state.ai_state_canMoveAfterAtk: return false;
                case ai_state.ai_state_AtProductBuildArea:
                    if (FindsRecruitingNear(first: needsOne) && needsOne) return true;
                    if (needsAll) return false;
                    continue;
                case ai_state.ai_state_inDefendMode: holds = CanDefend(); break;
                default: continue;
            }
            if (!holds && needsAll) return false;
        }
        return true;
    }

    /// <summary>Looks for an own town, where the wounded mend, within two steps, and remembers where the first or the last one stands.</summary>
    bool FindsRecruitingNear(bool first)
    {
        if (mBoardTileLogic is not { } own) return false;
        var around = new List<BoardTileLogic>();
        mBoardLogic.getSurroundTileIdxs(around, own.mTile, 2);
        var found = false;
        foreach (var tile in around)
        {
            // Compares camps, not players, so an ally's building counts too. A lone piece has
            // index 0; under a unit the building has index 1.
            if (tile.PiecesCount == 0 || tile.getPiecesLogic(tile.PiecesCount >= 2 ? 1 : 0) is not { } building || building.PieceCampId != PieceCampId || !Mends(building)) continue;
            m_aiTempObject = tile.Object;
            found = true;
            if (first) break;
        }
        return found;
    }

    /// <summary>A town recruits and heals; barracks only recruit.</summary>
    static bool Mends(PiecesLogic building) => building.canProductAble() && building.hasFunction(Pfunction.Pfunction_cure);

    /// <summary>It stands on the tile that it defends, can reach it, or waits near a comrade who holds it.</summary>
    bool CanDefend()
    {
        if (mPiecesData.mDefendTileId < 0 || mBoardTileLogic is not { } own) return false;
        if (own.mTile.mIdx == mPiecesData.mDefendTileId) return true;
        if (mBoardLogic.getTileDataByIdx(mPiecesData.mDefendTileId) is not { } post) return false;
        KnowMoves();
        if (moveAblePath.Contains(post)) return true;
        if (post.getTopPieces() is not { } holder || holder.PieceCampId != PieceCampId || holder.isBuildPiece()) return false;
        // Max throws on an empty list, hence the 0. If the farthest reachable tile is 3 away, a
        // post held by a comrade counts at distance 3 but not at 4.
        var reach = moveAblePath.Count == 0 ? 0 : moveAblePath.Max(tile => mBoardLogic.getDistanceByTile(own.mTile, tile.mTile));
        return mBoardLogic.getDistanceByTile(own.mTile, post.mTile) <= reach;
    }

    /// <summary>Searches where it can go, unless that is known.</summary>
    void KnowMoves()
    {
        // An empty list counts as unknown, so a unit that cannot move is searched again at each
        // call.
        if (moveAblePath.Count == 0 && mBoardTileLogic is { } own) SearchRange(own);
    }

    void FindMovesAnew()
    {
        this.clearCanmoveTile();
        if (mBoardTileLogic is { } own) ResetMoveAlbeTile(own);
    }
}
