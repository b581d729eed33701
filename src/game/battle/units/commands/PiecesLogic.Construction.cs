/// <summary>
/// Raising buildings. One that takes several rounds begins as a site without strength and gains its share each round;
/// builder and site do nothing else until it stands.
/// </summary>
public sealed partial class PiecesLogic
{
    /// <summary>What the shares of all rounds may lack of the whole, being rounded.</summary>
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

    /// <summary>Begins the building that is being placed. It is paid for, whether it takes one round or several.</summary>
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

    /// <summary>The building site to which it belongs: itself, or what it builds.</summary>
    internal PiecesLogic? Site => mPiecesData.BuildData is not { } work ? null : Partner(work.mBuildId);

    internal PiecesLogic? Partner(int guid) => guid == m_guid ? this : PieceManager.mInstance?.getPieceLogicByGuid(guid);

    /// <summary>Until the building stands and its builder is free, if nobody helps.</summary>
    internal int TurnsOfWorkLeft => Site is not { } site ? 0 : (int)MathF.Ceiling((site.getMaxHp() - site.getCurHp() - RoundedOff) * site.ConfigData.mBuildRound / site.getMaxHp());

    /// <summary>Only the user has materials.</summary>
    internal bool CanPay(PiecesConfig row) => IsAi() || mBoardLogic.Lacks(row) == null;

    /// <summary>One round's work on this site.</summary>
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

    /// <summary>Adds a round's work to a site next to the unit. It costs the unit its move.</summary>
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

    /// <summary>Building sites of its side next to the unit.</summary>
    public List<BoardTileLogic> getHelpBuildTiles()
    {
        mFlagList.Clear();
        foreach (var tile in TilesAround())
            if (CanHelpBuildOn(tile)) mFlagList.Add(tile);
        return mFlagList;
    }

    /// <summary>A building of its own side rises there. Its builder has no use for help.</summary>
    internal bool CanHelpBuildOn(BoardTileLogic tile) =>
        tile.getTopPieces() is { } site && site.PieceCampId == PieceCampId && site.mPiecesData.BuildData is { } building && building.mBuilderTileId != tile.mTile.mIdx;

    /// <summary>Offers those sites to the player, or goes back to the usual commands.</summary>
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
