/// <summary>Values that searches store on the tile itself, so that they need no tables of their own.</summary>
public sealed partial class BoardTileLogic
{
    /// <summary>The order in which searches visit the six tiles around a tile. It is mirrored in odd rows.</summary>
    static readonly int[] searchOrderEven = [5, 0, 1, 4, 2, 3], searchOrderOdd = [0, 5, 1, 4, 3, 2];

    BoardTileLogic?[]? around;
    int tilesThen;

    /// <summary>The index of this tile in tables that have one value for each tile.</summary>
    internal int Number;

    /// <summary>The number of the last search that reached this tile.</summary>
    internal int SearchId;

    /// <summary>The steps or move points that the last search had left when it reached this tile.</summary>
    public int mTempInt = -1;

    /// <summary>The six tiles around this one, clockwise from the upper right; null beyond the edge of the board.</summary>
    internal BoardTileLogic?[] Around
    {
        get
        {
            // The list must be made again while the board is still being built.
            if (around != null && tilesThen == mBoardLogic.mDicBoard.Count) return around;
            tilesThen = mBoardLogic.mDicBoard.Count;
            return around = Array.ConvertAll(mBoardLogic.getSurroundTileIdxs(mTile), mBoardLogic.getTileDataByIdx);
        }
    }

    internal int[] SearchOrder => mTile.Row % 2 == 0 ? searchOrderEven : searchOrderOdd;
}
