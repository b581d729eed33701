static class TileExtensions
{
    /// <summary>The ground of the tile: the lowest of its records.</summary>
    public static PiecesData? Ground(this BoardTileLogic tile) => tile.mTile.getPiecesDataCount() is > 0 and var count ? tile.mTile.getPiecesData(count - 1) : null;
}
