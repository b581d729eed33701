/// <summary>The record of one tile: its units, and how many units of the user's side see it.</summary>
public sealed partial class BoardTile
{
    /// <summary>The factor in a tile's id, which is row times 1000 plus column. No board has that many columns.</summary>
    public const int MostColumns = 1000;

    public int mIdx;

    public int Row => RowOf(mIdx);
    public int Column => ColumnOf(mIdx);

    public static int IdOf(int row, int column) => row * MostColumns + column;
    public static int RowOf(int id) => id / MostColumns;
    public static int ColumnOf(int id) => id % MostColumns;

    /// <summary>
    /// The ids of the six tiles around a tile, clockwise from the upper right; entries i and i + 3 lie opposite each other. Some ids may not exist.
    /// Odd rows are shifted right by half a tile and have one tile less.
    /// </summary>
    public static int[] Around(int id)
    {
        var upperLeft = id - MostColumns - (RowOf(id) % 2 == 0 ? 1 : 0);
        return [upperLeft + 1, id + 1, upperLeft + 2 * MostColumns + 1, upperLeft + 2 * MostColumns, id - 1, upperLeft];
    }

    /// <summary>The records on this tile: the top unit first, the ground last.</summary>
    public readonly List<PiecesData> mPieces = [];

    public PiecesConfig Ground => GameConfigData.mPiecesConfig[mPieces[^1].mPiecesIdx];

    public bool IsSea => mPieces.Count > 0 && Ground.mType == pieces_type.pieces_type_sea;

    int m_miwuCount;

    /// <summary>How many units of the user's side see the tile; 0 means that it lies in fog.</summary>
    public int MiWuCount { get => m_miwuCount; set => m_miwuCount = Math.Max(value, 0); }

    public int getPiecesDataCount() => mPieces.Count;

    [Outside] public PiecesData? getPiecesData(int position)
    {
        if (position >= 0 && position < mPieces.Count) return mPieces[position];
        World.Current.Log.Warning("getPiecesData failed as index < 0 or index > mPieces.Count,index=" + position);
        return null;
    }

    /// <summary>Puts a record on top of the tile, unless it is already there.</summary>
    public void addPieceData(PiecesData record) => addPieceData(0, record);

    public void addPieceData(int position, PiecesData record)
    {
        if (!mPieces.Contains(record)) mPieces.Insert(position, record);
    }

    public void removePieceData(PiecesData record) => mPieces.Remove(record);

    [Outside] public int getPiecesDataIdx(PiecesData record) => mPieces.IndexOf(record);

    /// <summary>Puts a record at the bottom of the tile, unless it is already there.</summary>
    [Outside] public void addPieceDataToLast(PiecesData record) => addPieceData(mPieces.Count, record);

    [Outside] public void removePieceData(int position)
    {
        if (position >= 0 && position < mPieces.Count) mPieces.RemoveAt(position);
        else World.Current.Log.Warning("removePieceData failed as index < 0 or index > mPieces.Count,index=" + position);
    }

    /// <summary>Writes the length of the record, then the tile and the records on it from top to bottom.</summary>
    [Outside] public void saveToFile(BinaryWriter file) => Walk(BattleFileWalk.Writing(file));

    [Outside] public static BoardTile loadData(BinaryReader file, List<BuildData> ties)
    {
        var tile = new BoardTile();
        tile.Walk(BattleFileWalk.Reading(file, ties));
        return tile;
    }

    internal void Walk(BattleFileWalk battle)
    {
        using var file = battle.Block();
        file.Value(ref mIdx);
        file.Value(ref m_miwuCount);
        MiWuCount = m_miwuCount;
        file.Records(mPieces, sizeof(int), static (file, record) => record.Walk(file));
    }
}
