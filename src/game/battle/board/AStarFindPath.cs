namespace vorn.Common;

/// <summary>The steps of the search for a path; the unit runs them.</summary>
public static class AStarFindPath
{
    public static float getH(BoardTileLogic tile, BoardTileLogic other, bool isInSea) => throw new NotImplementedException();
    public static Point? FindMinfPoint(List<Point> open) => throw new NotImplementedException();
    public static List<Point> GetSurroundPoints(List<Point> open, List<Point> closed, Point around, List<Point> candidates) => throw new NotImplementedException();
    public static void CalcF(Point now, Point end, bool isInSea) => throw new NotImplementedException();
}
