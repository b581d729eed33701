/// <summary>A tile of the board with the units that stand on it.</summary>
public sealed partial class BoardTileLogic : Component
{
    public BoardLogic mBoardLogic = null!;
    public BoardTile mTile = null!;

    /// <summary>The living units, top first: the records of the tile without its ground.</summary>
    public readonly List<PiecesLogic> mPiecesLogic = [];

    /// <summary>What a search left on the tile.</summary>
    public int mTempInt = -1;

    /// <summary>Set around tiles that exert a zone of control on the unit whose range was searched last.</summary>
    public bool mIsTargetInZoc;

    public int MiWuCount { get => mTile.MiWuCount; set => mTile.MiWuCount = value; }
    public bool isInFog() => mTile.MiWuCount <= 0;

    public int PiecesCount => mPiecesLogic.Count;
    public PiecesLogic? getTopPieces() => mPiecesLogic.Count > 0 ? mPiecesLogic[0] : null;
    public int indexOfPieces(PiecesLogic unit) => mPiecesLogic.IndexOf(unit);

    public PiecesLogic? getPiecesLogic(int index)
    {
        if (index >= 0 && index < mPiecesLogic.Count) return mPiecesLogic[index];
        World.Current.Log.Warning("getPiecesLogic failed cause index < 0 || index >= mPiecesLogic.Count index=" + index);
        return null;
    }

    public void addTopPieces(PiecesLogic unit)
    {
        mTile.addPieceData(unit.mPiecesData);
        mPiecesLogic.Insert(0, unit);
    }

    public void removeTopPieces()
    {
        if (getTopPieces() is not { } top) return;
        mTile.removePieceData(top.mPiecesData);
        mPiecesLogic.RemoveAt(0);
    }

    /// <summary>Makes the units follow the records.</summary>
    public void flushPieces()
    {
        var before = mPiecesLogic.ToArray();
        mPiecesLogic.Clear();
        foreach (var record in mTile.mPieces)
            if (Array.Find(before, unit => unit.mPiecesData == record) is { } known) mPiecesLogic.Add(known);
        flushRender();
    }

    /// <summary>Puts the units in their place, the top one before the others.</summary>
    public void flushRender()
    {
        for (var i = 0; i < mPiecesLogic.Count; i++)
        {
            var unit = mPiecesLogic[i];
            unit.setRenderSorting(mPiecesLogic.Count - i);
            unit.Place.Position = Place.Position;
            if (!unit.isBuildPiece()) continue;
            unit.flushHpState();
            unit.flushFlagState();
        }
    }

    public void showBufferFlag(string template) => throw new NotImplementedException();
    public void clearBufffer() => throw new NotImplementedException();
}
