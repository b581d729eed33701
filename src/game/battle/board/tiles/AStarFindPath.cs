namespace vorn.Common;

/// <summary>The single steps of the A* search for a path. The search itself is part of the unit.</summary>
public static class AStarFindPath
{
    /// <summary>
    /// The extra cost of tiles that a path should avoid: water for land units, land for ships, and tiles next to enemies who would stop the unit.
    /// </summary>
    const float Avoid = 10000;

    /// <summary>The estimated cost from one tile to another: their distance, plus the cost of entering the first tile.</summary>
    public static float getH(BoardTileLogic tile, BoardTileLogic other, bool isInSea)
    {
        float cost = tile.mBoardLogic.getDistanceByTile(tile.mTile, other.mTile);
        if (tile.mTile.mPieces is { Count: > 0 } records)
        {
            var plain = Global.mDefaultMoveCost;
            var entered = !tile.isFriendWithFindPathPiece() ? CostOf(tile.TopFor(tile.mBoardLogic.mFindAlonePathPiece)) : records.Count == 1 ? plain : CostOf(records[^1]);
            cost += (float)(entered - plain) / plain;
        }
        if (tile.IsSea() != isInSea) cost += Avoid;
        if (tile.mIsTargetInZoc) cost += Avoid;
        return cost;
    }

    /// <summary>The point with the lowest estimated cost; the first one if several are equal.</summary>
    public static Point? FindMinfPoint(List<Point> open)
    {
        Point? best = null;
        foreach (var point in open)
            if (best == null || point.F < best.F) best = point;
        return best;
    }

    /// <summary>The candidates next to this point that have not been examined yet.</summary>
    public static List<Point> GetSurroundPoints(List<Point> open, List<Point> closed, Point around, List<Point> candidates)
    {
        var board = around.m_curSelf.mBoardLogic;
        return candidates.FindAll(candidate => board.getDistanceByTile(around.m_curSelf.mTile, candidate.m_curSelf.mTile) == 1 && !closed.Contains(candidate));
    }

    public static void CalcF(Point now, Point end, bool isInSea)
    {
        now.H = getH(now.m_curSelf, end.m_curSelf, isInSea);
        now.G = now.Parent is { } parent ? getH(now.m_curSelf, parent.m_curSelf, isInSea) + parent.G : 0;
        now.F = now.G + now.H;
    }

    static int CostOf(PiecesData record) => GameConfigData.mPiecesConfig[record.mPiecesIdx].mCostMove;
}
