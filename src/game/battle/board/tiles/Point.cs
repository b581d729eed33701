namespace vorn.Common;

/// <summary>One tile in the search for a path.</summary>
public sealed class Point(Point? parent)
{
    public Point? Parent = parent;
    public BoardTileLogic m_curSelf = null!;

    /// <summary>The whole way, the way so far, and what is left.</summary>
    public float F, G, H;

    public void UpdateParent(Point parent, float g) => (Parent, G, F) = (parent, g, H + g);
}
