public static class BoardTileExtendMethod
{
    /// <summary>Whether the tile's ground is the sea.</summary>
    public static bool IsSea(this BoardTileLogic tile) => tile.mTile.IsSea;

    /// <summary>Marks the tiles around one that exerts a zone of control.</summary>
    public static void setSurroundInZocTag(this BoardTileLogic tile)
    {
        foreach (var neighbour in tile.Around)
            if (neighbour != null) neighbour.mIsTargetInZoc = true;
    }

    /// <summary>A friend of the unit whose path is being searched stands on the tile.</summary>
    public static bool isFriendWithFindPathPiece(this BoardTileLogic? tile) =>
        tile?.mBoardLogic?.mFindAlonePathPiece is { } walker && tile.getTopPieces() is { } top && top.PieceCampId == walker.PieceCampId;
}
