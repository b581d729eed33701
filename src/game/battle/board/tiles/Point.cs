namespace vorn.Common;

/// <summary>One tile in the search for a path, with the cost of the way there.</summary>
public sealed class Point(Point? parent)
{
    public Point? Parent = parent;
    public BoardTileLogic m_curSelf = null!;

    /// <summary>F: the estimated cost of the whole way. G: the cost up to here. H: the estimated rest.</summary>
    public float F, G, H;

    public void UpdateParent(Point parent, float g) => (Parent, G, F) = (parent, g, H + g);
}
