/// <summary>Finds the path to a chosen tile, through the tiles that the unit can reach.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The tile that was chosen as the end of the move.</summary>
    public BoardTileLogic? mDecisionMoveTarget;

    /// <summary>The tiles of the path in reverse: the end first, and the unit's own tile last.</summary>
    public List<BoardTileLogic> m_aloneMovePath = [];

    readonly List<Point> m_finPoint = [];

    [Outside] public BoardTileLogic? DecisionMoveTarget => mDecisionMoveTarget;

    public void findAndShowAlonePath(BoardTileLogic target)
    {
        mDecisionMoveTarget = target;
        mState = pieces_state.decisionMove;
        disAloneMoveAblePath();
        SearchPath(target);
        showMoveAlonePath();
    }

    /// <summary>The path to a tile, without choosing it. A path that was chosen before is kept.</summary>
    public IReadOnlyList<BoardTileLogic> WayTo(BoardTileLogic target)
    {
        var chosen = m_aloneMovePath;
        m_aloneMovePath = [];
        SearchPath(target);
        (var way, m_aloneMovePath) = (m_aloneMovePath, chosen);
        return way;
    }

    internal void SearchPath(BoardTileLogic target)
    {
        m_finPoint.Clear();
        m_aloneMovePath.Clear();
        if (mBoardTileLogic is not { } own) return;
        // If the unit starts at sea, the whole path avoids land, and the other way round, as far as possible.
        var isInSea = own.IsSea();
        mBoardLogic.mFindAlonePathPiece = this;
        if (!canmoveTile.Contains(target)) canmoveTile.Add(target);

        var end = new Point(null) { m_curSelf = target };
        foreach (var tile in canmoveTile) m_finPoint.Add(tile == target ? end : new Point(null) { m_curSelf = tile });
        var start = new Point(null) { m_curSelf = own, G = AStarFindPath.getH(own, own, isInSea), H = AStarFindPath.getH(own, target, isInSea) };
        start.F = start.G + start.H;
        FindPath(start, end, isInSea);
    }

    public void FindPath(Point start, Point end, bool isInSea)
    {
        List<Point> open = [start], closed = [];
        while (!open.Contains(end) && AStarFindPath.FindMinfPoint(open) is { } best)
        {
            open.Remove(best);
            closed.Add(best);
            foreach (var next in AStarFindPath.GetSurroundPoints(open, closed, best, m_finPoint))
            {
                if (!open.Contains(next))
                {
                    next.Parent = best;
                    AStarFindPath.CalcF(next, end, isInSea);
                    open.Add(next);
                }
                else if (AStarFindPath.getH(next.m_curSelf, best.m_curSelf, isInSea) + best.G is var way && way <= next.G)
                {
                    next.UpdateParent(best, way);
                }
            }
        }
        if (end.Parent == null) return;
        for (var at = end; at != null; at = at.Parent) m_aloneMovePath.Add(at.m_curSelf);
    }
}
