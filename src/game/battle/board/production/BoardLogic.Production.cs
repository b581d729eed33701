/// <summary>New units: recruited, built, summoned or sent by a script. All come through one door.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Tiles on which the player may set up the troops that he brought, in the order in which the level names them: where it wants people first.</summary>
    public readonly List<int> mPlayerDeployTile = [];

    readonly List<int> placeMarks = [];

    /// <param name="mark">The number of the record that marks the place. Tiles are read row by row, but records are numbered as the level names them.</param>
    public void addDeployTile(int tileId, int mark)
    {
        if (mPlayerDeployTile.Contains(tileId)) return;
        var at = placeMarks.FindLastIndex(other => other <= mark) + 1;
        placeMarks.Insert(at, mark);
        mPlayerDeployTile.Insert(at, tileId);
    }

    /// <summary>A new unit on top of a tile. It acts from the next turn on, unless its kind may at once.</summary>
    public PiecesLogic? BuildPieces(int piecesId, int country, int playerId, BoardTileLogic tile, int troopId)
    {
        // Whoever is on top now will not hear of it when the tile is left.
        if (tile == mCurSelectedTile) tile.tileUnSelected();
        if (PiecesLogic.createByPiecesData(piecesId, country, playerId, tile, this, troopId) is not { } unit) return null;
        LastMove.Keep();
        unit.ShowActionFlag(false);
        unit.IsMoved = unit.IsAttacked = true;
        unit.CreateTurn = RoundCount;
        if (unit.PieceCampId != getUserCamp())
        {
            if (tile.isInFog()) unit.hide();
        }
        else if (mCurrentState != gameState.gameState_deploy)
        {
            AddSight(tile, unit);
        }
        unit.checkSelfStealth();
        if (unit.hasFunction(Pfunction.Pfunction_canActionWhenProduct)) unit.IsMoved = unit.IsAttacked = false;
        RecountUnits();
        return unit;
    }

    /// <summary>On the selected tile.</summary>
    public PiecesLogic? BuildPieces(int piecesId, int country, int playerId, int troopId) =>
        mCurSelectedTile is { } tile ? BuildPieces(piecesId, country, playerId, tile, troopId) : null;

    /// <summary>For the user, on the selected tile.</summary>
    public PiecesLogic? BuildPlayerPieces(int piecesId) =>
        mBoardData.getPlayerById(getUserPlayerId()) is { } user ? BuildPieces(piecesId, user.m_countryId, user.m_id, Global.invalid) : null;

    /// <summary>Recruits for the user on the selected tile, as well trained as science allows. Only somebody who came is paid for.</summary>
    public PiecesLogic? Recruit(PiecesConfig row)
    {
        if (BuildPlayerPieces(row.mIdx) is not { } unit) return null;
        unit.setRank(RankOfRecruit(row));
        Pay(row);
        mBoardData.m_curproductorbuildNum++;
        mBoardData.mCurProductCount++;
        return unit;
    }

    /// <summary>A building of the user has room, and he can pay for somebody.</summary>
    internal bool CanRecruitNow(PiecesLogic building) =>
        Start.IsOfCampaign && Recruits(building) && building.mBoardTileLogic?.getTopPieces() == building && ScienceManager.getUnlockPieceIdList().ToHashSet() is var known
        && building.Get<ProductAI>()!.getProductListByPlayerId(getUserPlayerId())!.Any(id => known.Contains(id) && canBuildPieces(id) && Lacks(GameConfigData.mPiecesConfig[id]) == null);

    internal int RankOfRecruit(PiecesConfig row) => ScienceManager.getScienceLevelVal(row.mType) + GlobalBuffManager.GetFixedLevel(Start, 0);

    /// <summary>The user's money buys something: he recruits or builds somewhere, or has to gather it. Otherwise nobody needs to read of it.</summary>
    internal bool IsMoneyOfUse => IsRoomOfUse || Array.Exists(mBoardData.m_GameTask, static task => task.m_taskType == GameMianTask.GameMianTask_resourceReachToNum)
        || HasUser(static unit => !unit.isBuildPiece() && unit.hasFunction(Pfunction.Pfunction_build) && unit.ConfigData.m_productedIdx is { Count: > 0 });

    /// <summary>Only recruits ask how much room there is.</summary>
    internal bool IsRoomOfUse => Start.IsOfCampaign && HasUser(Recruits);

    bool HasUser(Predicate<PiecesLogic> unit) => PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId()).Exists(own => own.State != pieces_state.die && unit(own));

    /// <summary>Whether the user has room for one more of this kind.</summary>
    public bool canBuildPieces(int piecesId) =>
        GameConfigData.mPiecesConfig[piecesId].m_populace is var needed && (needed == 0 || mPlayerPopulaceNumMax - mPlayerPopulaceNum >= needed);

    /// <summary>Lets the selected unit show where it can raise a building.</summary>
    public void showBuildTileByMovePieces(int piecesId)
    {
        if (mCurSelectedTile?.Chosen is not { } unit) return;
        mGameUI?.showCmd(null, null, []);
        unit.showBuildAblePath(piecesId);
    }

    /// <summary>What the selected building recruits or the selected unit builds.</summary>
    public IReadOnlyList<int>? getCurrentTileProductList() => mCurSelectedTile?.Chosen is not { } unit ? null
        : unit.canProductAble() ? unit.Get<ProductAI>()?.getProductListByPlayerId(getUserPlayerId())
        : unit.ConfigData.m_productedIdx;
}
