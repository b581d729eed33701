/// <summary>
/// A tile of the board with the units that stand on it. Its record holds their records and, at the bottom, the ground; the living units
/// are in the same order.
/// </summary>
public sealed partial class BoardTileLogic : Component
{
    public BoardLogic mBoardLogic = null!;
    public BoardTile mTile = null!;

    /// <summary>The living units, top first: the records of the tile without its ground.</summary>
    public readonly List<PiecesLogic> mPiecesLogic = [];

    /// <summary>Set around tiles that exert a zone of control on the unit whose range was searched last.</summary>
    public bool mIsTargetInZoc;

    [Outside] public BoardTile Tile => mTile;
    [Outside] public BoardLogic CurBoardLogic => mBoardLogic;

    public int PiecesCount => mPiecesLogic.Count;
    public PiecesLogic? getTopPieces() => mPiecesLogic.Count > 0 ? mPiecesLogic[0] : null;
    /// <summary>The same, if the player sees it. Who hides shows nothing of himself.</summary>
    public PiecesLogic? SeenTop => getTopPieces() is { } top && top.isShow() ? top : null;

    /// <summary>What the player sees highest. A building tells of itself as ever while somebody hides in it.</summary>
    internal PiecesLogic? Seen => mPiecesLogic.Find(static unit => unit.isShow());

    /// <summary>Whom the player means when this tile is selected: a second tap goes from the unit to the building below it.</summary>
    internal PiecesLogic? Chosen => isBuildingChosen && BuildingBelow is { } building ? building : Seen ?? getTopPieces();

    bool isBuildingChosen;

    /// <summary>A building of the player in which somebody of his side stands, and which does something by itself: it strikes or recruits.</summary>
    internal PiecesLogic? BuildingBelow => mPiecesLogic is [var top, var below, ..] && top.PieceCampId == mBoardLogic.getUserCamp() && !below.IsAi()
        && (below.Shoots || mBoardLogic.Start.IsOfCampaign && BoardLogic.RecruitsOf(below).Count > 0) ? below : null;

    /// <summary>From the unit to the building, if there is one, and back the next time.</summary>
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

    /// <summary>The top unit goes over to another tile, on top of whoever is there.</summary>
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

    /// <summary>Makes the units follow the records.</summary>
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

    /// <summary>Puts the units in their place, the top one before the others.</summary>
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
