/// <summary>What searches over the board keep on the tile, so that they need no tables of their own.</summary>
public sealed partial class BoardTileLogic
{
    /// <summary>From the order round the tile to the one in which searches go; odd rows are mirrored.</summary>
    static readonly int[] searchOrderEven = [5, 0, 1, 4, 2, 3], searchOrderOdd = [0, 5, 1, 4, 3, 2];

    BoardTileLogic?[]? around;
    int tilesThen;

    /// <summary>Its place in tables that have a value for each tile of the board.</summary>
    internal int Number;

    /// <summary>The search that came here last.</summary>
    internal int SearchId;

    /// <summary>The steps or move points that it had left here.</summary>
    public int mTempInt = -1;

    /// <summary>The six neighbours from the upper right on; none beyond the edge.</summary>
    internal BoardTileLogic?[] Around
    {
        get
        {
            // A board that is still being built has not all of them.
            if (around != null && tilesThen == mBoardLogic.mDicBoard.Count) return around;
            tilesThen = mBoardLogic.mDicBoard.Count;
            return around = Array.ConvertAll(mBoardLogic.getSurroundTileIdxs(mTile), mBoardLogic.getTileDataByIdx);
        }
    }

    internal int[] SearchOrder => mTile.Row % 2 == 0 ? searchOrderEven : searchOrderOdd;
}
