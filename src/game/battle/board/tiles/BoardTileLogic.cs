/// <summary>
/// A tile of the board with its units. <see cref="mTile"/> is the record that is saved: it holds the records of the units and, at the bottom, the
/// ground. The units themselves are in the same order.
/// </summary>
public sealed partial class BoardTileLogic : Component
{
    public BoardLogic mBoardLogic = null!;
    public BoardTile mTile = null!;

    /// <summary>The units on this tile, the top one first. The ground is not among them.</summary>
    public readonly List<PiecesLogic> mPiecesLogic = [];

    /// <summary>True for tiles next to an enemy who stops the unit whose range was searched last (zone of control).</summary>
    public bool mIsTargetInZoc;

    /// <summary>The time until which the last unit that died here is still seen falling.</summary>
    internal double FallEnds { get; set; }

    [Outside] public BoardTile Tile => mTile;
    [Outside] public BoardLogic CurBoardLogic => mBoardLogic;

    public int PiecesCount => mPiecesLogic.Count;
    public PiecesLogic? getTopPieces() => mPiecesLogic.Count > 0 ? mPiecesLogic[0] : null;
    /// <summary>The top unit of this tile if the player sees it; otherwise null.</summary>
    public PiecesLogic? SeenTop => getTopPieces() is { } top && top.isShow() ? top : null;

    /// <summary>The highest unit that the player sees here: if a hidden unit is in a building, he still sees the building. Null if he sees none.</summary>
    internal PiecesLogic? Seen => mPiecesLogic.Find(static unit => unit.isShow());

    /// <summary>The unit or building that is meant when this tile is selected. A second tap changes from the unit to the building below it.</summary>
    internal PiecesLogic? Chosen => isBuildingChosen && BuildingBelow is { } building ? building : Seen ?? getTopPieces();

    bool isBuildingChosen;

    /// <summary>The player's building below a unit of his side, if it can attack or recruit by itself; otherwise null.</summary>
    internal PiecesLogic? BuildingBelow => mPiecesLogic is [var top, var below, ..] && top.PieceCampId == mBoardLogic.getUserCamp() && !below.IsAi()
        && (below.Shoots || mBoardLogic.Start.IsOfCampaign && BoardLogic.RecruitsOf(below).Count > 0) ? below : null;

    /// <summary>Changes the choice from the unit to the building below it, if there is one, and back the next time.</summary>
    internal void ChooseBuilding(bool chosen) => isBuildingChosen = chosen && !isBuildingChosen && BuildingBelow != null;

    [Outside] public int indexOfPieces(PiecesLogic unit) => mPiecesLogic.IndexOf(unit);
    [Outside] public bool existPiecesLogic(PiecesLogic unit) => mPiecesLogic.Contains(unit);
    [Outside] public PiecesLogic? getPiecesLogicByData(PiecesData record) => mPiecesLogic.Find(unit => unit.mPiecesData == record);
    [Outside] public PiecesLogic? getPiecesLogicByGuid(int guid) => mPiecesLogic.Find(unit => unit.m_guid == guid);
    [Outside] public bool hasTaregtTypePieces(pieces_type type) => mPiecesLogic.Exists(unit => unit.typeOf(type));
    [Outside] public int getPiecesCampAtIndex(int index) => index >= 0 && index < mPiecesLogic.Count ? mPiecesLogic[index].PieceCampId : -1;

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

    /// <summary>Moves the top unit to the top of another tile.</summary>
    internal void MoveTopTo(BoardTileLogic other)
    {
        if (getTopPieces() is not { } top) return;
        removeTopPieces();
        other.addTopPieces(top);
        top.CurBoardTileLogic = other;
    }

    public void removePieces(PiecesLogic unit)
    {
        if (!mPiecesLogic.Remove(unit)) return;
        mTile.removePieceData(unit.mPiecesData);
        flushRender();
    }

    /// <summary>Updates the list of units after the records of this tile have changed.</summary>
    public void flushPieces()
    {
        var before = mPiecesLogic.ToArray();
        mPiecesLogic.Clear();
        foreach (var record in mTile.mPieces)
        {
            if (IsOfMap(record)) continue;
            var unit = Array.Find(before, known => known.mPiecesData == record) ?? PieceManager.mInstance?.getPieceLogicByGuid(record.m_guid)
                ?? PiecesLogic.createByPiecesData(record, this, mBoardLogic);
            if (unit != null) mPiecesLogic.Add(unit);
        }
        flushRender();
    }

    /// <summary>Places the figures of the units on this tile, the top one in front.</summary>
    public void flushRender()
    {
        for (var i = 0; i < mPiecesLogic.Count; i++)
        {
            var unit = mPiecesLogic[i];
            unit.setRenderSorting(mPiecesLogic.Count - i);
            unit.Place.Position = Place.Position;
            unit.Gestures.TakeStance();
            if (!unit.isBuildPiece()) continue;
            unit.flushHpState();
            unit.flushFlagState();
        }
    }

    static bool IsOfMap(PiecesData record) => GameConfigData.isPieceTypeOf(pieces_type.pieces_type_map, GameConfigData.mPiecesConfig[record.mPiecesIdx]);
}
