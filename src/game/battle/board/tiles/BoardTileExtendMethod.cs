public static class BoardTileExtendMethod
{
    /// <summary>True when the ground of the tile is sea.</summary>
    public static bool IsSea(this BoardTileLogic tile) => tile.mTile.IsSea;

    /// <summary>Marks the tiles around an enemy who stops units that come next to him (zone of control).</summary>
    public static void setSurroundInZocTag(this BoardTileLogic tile)
    {
        foreach (var neighbour in tile.Around)
            if (neighbour != null) neighbour.mIsTargetInZoc = true;
    }

    /// <summary>True when a friend of the unit whose path is being searched stands on this tile.</summary>
    public static bool isFriendWithFindPathPiece(this BoardTileLogic? tile) =>
        tile?.mBoardLogic?.mFindAlonePathPiece is { } walker && tile.getTopPieces() is { } top && top.PieceCampId == walker.PieceCampId;
}
