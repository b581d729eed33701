/// <summary>The record of one tile: who stands on it, and how many of the user's side see it.</summary>
public sealed partial class BoardTile
{
    /// <summary>Row times 1000 plus column.</summary>
    public int mIdx;

    /// <summary>The top unit first, the ground last.</summary>
    public readonly List<PiecesData> mPieces = [];

    int m_miwuCount;

    /// <summary>How many units of the user's side see the tile; 0 is fog.</summary>
    public int MiWuCount { get => m_miwuCount; set => m_miwuCount = Math.Max(value, 0); }

    public int getPiecesDataCount() => mPieces.Count;

    public PiecesData? getPiecesData(int position)
    {
        if (position >= 0 && position < mPieces.Count) return mPieces[position];
        World.Current.Log.Warning("getPiecesData failed as index < 0 or index > mPieces.Count,index=" + position);
        return null;
    }

    /// <summary>Puts the record on top, unless it is on the tile.</summary>
    public void addPieceData(PiecesData record) => addPieceData(0, record);

    public void addPieceData(int position, PiecesData record)
    {
        if (!mPieces.Contains(record)) mPieces.Insert(position, record);
    }

    public void removePieceData(PiecesData record) => mPieces.Remove(record);
}
