/// <summary>
/// Adds a call to BoardTileLogic from outside, so that callers write tile.IsSea().
/// </summary>
public static class BoardTileExtendMethod
{
    public static bool IsSea(this BoardTileLogic tile) => throw new NotImplementedException();
}
