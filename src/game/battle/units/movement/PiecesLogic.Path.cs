/// <summary>The way to a chosen tile, through the tiles that the range search reached.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The chosen destination.</summary>
    public BoardTileLogic? mDecisionMoveTarget;

    /// <summary>The way: its end first, the unit's own tile last.</summary>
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

    /// <summary>The way that the choice of a tile would bring. What was chosen stays.</summary>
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
        // The medium in which the way begins counts for the whole way: any way within it is preferred.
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
