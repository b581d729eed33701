/// <summary>
/// Lets the unit build. A building that takes several rounds begins without strength and gains a part of it each round. Until it is finished, neither
/// the builder nor the building can do anything else.
/// </summary>
public sealed partial class PiecesLogic
{
    /// <summary>The strength that may be missing when a building is finished, because the parts of all rounds are rounded.</summary>
    const float RoundedOff = 0.01f;

    internal WorkSign WorkSign => field ??= new(this);
    internal BuildPlaces BuildPlaces => field ??= new(this);

    /// <inheritdoc cref="BuildPlaces.Building"/>
    public int mReadyBuildPiecesId => BuildPlaces.Building;

    [Outside] public int getCanBuildBoardNum() => BuildPlaces.Count;
    public bool isCanBuild(BoardTileLogic tile) => BuildPlaces.Has(tile);
    public void clearBuildAbleList() => BuildPlaces.Clear();

    /// <inheritdoc cref="BuildPlaces.OfferFor"/>
    public void showBuildAblePath(int piecesId)
    {
        disMoveAblePath();
        disAttackAblePath();
        BuildPlaces.OfferFor(piecesId);
        mState = pieces_state.readyBuild;
    }

    public void buildDuilding(BoardTileLogic tile, int piecesId)
    {
        BuildPlaces.Building = piecesId;
        buildDuilding(tile);
    }

    /// <summary>Begins the building that the player is placing. He pays the full price at once.</summary>
    public void buildDuilding(BoardTileLogic tile)
    {
        if (IsConstructing || !CanPay(GameConfigData.mPiecesConfig[mReadyBuildPiecesId])) return;
        if (mBoardLogic.BuildPieces(mReadyBuildPiecesId, CountryIdx, PlayerId, tile, Global.invalid) is not { } building) return;
        IsMoved = IsAttacked = true;
        mBoardLogic.mBoardData.m_curproductorbuildNum++;
        clearBuildAbleList();
        var row = building.ConfigData;
        if (row.mBuildRound > 1 && mPiecesData.createBuildData(building.mPiecesData) is { } tie)
        {
            building.setHp(0);
            tie.mBuildNeedRound = row.mBuildRound;
            WorkSign.Show();
            building.WorkSign.Show();
        }
        if (!IsAi()) mBoardLogic.Pay(row);
        mBoardLogic.removeFromUnUsedPieces(this);
        AudioManager.playAudio("building_produce");
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_Build, DataBundle.getDefaultBundle().setValue(EventKey.Unit, this).setValue(EventKey.Target, building));
    }

    /// <summary>The unfinished building with which the unit has to do: itself, or the one that it builds. Null if there is none.</summary>
    internal PiecesLogic? Site => mPiecesData.BuildData is not { } work ? null : Partner(work.mBuildId);

    internal PiecesLogic? Partner(int guid) => guid == m_guid ? this : PieceManager.mInstance?.getPieceLogicByGuid(guid);

    /// <summary>The number of turns until the building is finished and its builder is free, if no other unit helps.</summary>
    internal int TurnsOfWorkLeft => Site is not { } site ? 0 : (int)MathF.Ceiling((site.getMaxHp() - site.getCurHp() - RoundedOff) * site.ConfigData.mBuildRound / site.getMaxHp());

    /// <summary>True when the building can be paid for. Computer players have no materials and always can.</summary>
    internal bool CanPay(PiecesConfig row) => IsAi() || mBoardLogic.Lacks(row) == null;

    /// <summary>Adds one round's work to this unfinished building.</summary>
    public void addBuildRoundHp()
    {
        if (mPiecesData.BuildData is not { } building || building.mBuilderId == m_guid) return;
        addHp(getMaxHp() / ConfigData.mBuildRound);
        WorkSign.ShowDone();
        if (getCurHp() < getMaxHp() - RoundedOff) return;
        setHp(getMaxHp());
        var builder = PieceManager.mInstance?.getPieceLogicByGuid(building.mBuilderId);
        clearBuildState();
        IsAttacked = false;
        builder?.clearBuildState();
    }

    public void clearBuildState()
    {
        if (mPiecesData.BuildData is { } building)
        {
            building.mBuilderId = building.mBuilderTileId = -1;
            mPiecesData.clearBuildData();
        }
        WorkSign.TakeAway();
        if (isBuildPiece()) Gestures.ShowPresence(1);
    }

    /// <summary>Adds one round's work to an unfinished building next to the unit. It uses up the unit's move.</summary>
    public void excuteBuildHelp(PiecesLogic site)
    {
        site.mBoardTileLogic?.clearBufffer();
        site.addBuildRoundHp();
        mBoardLogic.LastMove.Keep();
        mState = pieces_state.free;
        IsMoved = true;
        mBoardLogic.setCurSelectTile(mBoardTileLogic, false);
        AudioManager.playAudio("building_produce");
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_HelpBuild, DataBundle.getDefaultBundle().setValue(EventKey.Unit, this).setValue(EventKey.Target, site));
    }

    /// <summary>The tiles next to the unit with unfinished buildings of its side.</summary>
    public List<BoardTileLogic> getHelpBuildTiles()
    {
        mFlagList.Clear();
        foreach (var tile in TilesAround())
            if (CanHelpBuildOn(tile)) mFlagList.Add(tile);
        return mFlagList;
    }

    /// <summary>True when a building of the unit's side is being built on this tile. The tile of its builder does not count.</summary>
    internal bool CanHelpBuildOn(BoardTileLogic tile) =>
        tile.getTopPieces() is { } site && site.PieceCampId == PieceCampId && site.mPiecesData.BuildData is { } building && building.mBuilderTileId != tile.mTile.mIdx;

    /// <summary>Marks the unfinished buildings that the unit can help to build, or removes the marks and shows the usual commands.</summary>
    public void showHelpTiles(bool visible)
    {
        if (mBoardTileLogic is not { } tile) return;
        if (visible)
        {
            unSelected(tile);
            mState = pieces_state.help_build;
        }
        else
        {
            selected(tile, false);
        }
        foreach (var site in getHelpBuildTiles())
        {
            if (visible) site.ShowMark(ConstantData.m_buildFlag);
            else site.clearBufffer();
        }
    }
}
