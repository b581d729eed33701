/// <summary>Creates new units, whether they are recruited, built, summoned or sent by a script.</summary>
public sealed partial class BoardLogic
{
    /// <summary>
    /// The tiles where the player may place the troops that he brought. The order is that of the level file, which names the best tiles first.
    /// </summary>
    public readonly List<int> mPlayerDeployTile = [];

    readonly List<int> placeMarks = [];

    /// <param name="mark">The id of the record that marks the tile. Tiles are read row by row, but these ids follow the order in the level file.</param>
    public void addDeployTile(int tileId, int mark)
    {
        if (mPlayerDeployTile.Contains(tileId)) return;
        var at = placeMarks.FindLastIndex(other => other <= mark) + 1;
        placeMarks.Insert(at, mark);
        mPlayerDeployTile.Insert(at, tileId);
    }

    /// <summary>
    /// Creates a unit on top of a tile; null if that is impossible. The unit can act from the next turn on, or at once if its kind allows it.
    /// </summary>
    public PiecesLogic? BuildPieces(int piecesId, int country, int playerId, BoardTileLogic tile, int troopId)
    {
        // The tile's top unit must be unselected before the new one covers it.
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

    /// <summary>Creates a unit on the selected tile; null without one.</summary>
    public PiecesLogic? BuildPieces(int piecesId, int country, int playerId, int troopId) =>
        mCurSelectedTile is { } tile ? BuildPieces(piecesId, country, playerId, tile, troopId) : null;

    /// <summary>Creates a unit for the user on the selected tile; null without one.</summary>
    public PiecesLogic? BuildPlayerPieces(int piecesId) =>
        mBoardData.getPlayerById(getUserPlayerId()) is { } user ? BuildPieces(piecesId, user.m_countryId, user.m_id, Global.invalid) : null;

    /// <summary>
    /// Recruits a unit for the user on the selected tile, with the rank that his discoveries give. He pays only if the unit was really created.
    /// </summary>
    public PiecesLogic? Recruit(PiecesConfig row)
    {
        if (BuildPlayerPieces(row.mIdx) is not { } unit) return null;
        unit.setRank(RankOfRecruit(row));
        Pay(row);
        mBoardData.m_curproductorbuildNum++;
        mBoardData.mCurProductCount++;
        return unit;
    }

    /// <summary>True when this building of the user is free and he can pay for at least one of its recruits.</summary>
    internal bool CanRecruitNow(PiecesLogic building) =>
        Start.IsOfCampaign && Recruits(building) && building.mBoardTileLogic?.getTopPieces() == building && building.Get<ProductAI>()!.getProductListByPlayerId(getUserPlayerId())!
            .Any(id => canBuildPieces(id) && Lacks(GameConfigData.mPiecesConfig[id]) == null && ScienceManager.IsUnlocked(id));

    internal int RankOfRecruit(PiecesConfig row) => ScienceManager.getScienceLevelVal(row.mType) + GlobalBuffManager.GetFixedLevel(Start, 0);

    /// <summary>True when the user can spend money in this battle or has to gather it. Otherwise the screen does not show it.</summary>
    internal bool IsMoneyOfUse => IsRoomOfUse || Array.Exists(mBoardData.m_GameTask, static task => task.m_taskType == GameMianTask.GameMianTask_resourceReachToNum)
        || HasUser(static unit => !unit.isBuildPiece() && unit.hasFunction(Pfunction.Pfunction_build) && unit.ConfigData.m_productedIdx is { Count: > 0 });

    /// <summary>True when the user can recruit in this battle. Only then the room for units matters, and the screen shows it.</summary>
    internal bool IsRoomOfUse => Start.IsOfCampaign && HasUser(Recruits);

    bool HasUser(Predicate<PiecesLogic> unit) => PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId()).Exists(own => own.State != pieces_state.die && unit(own));

    /// <summary>True when the user has room for one more unit of this kind.</summary>
    public bool canBuildPieces(int piecesId) =>
        GameConfigData.mPiecesConfig[piecesId].m_populace is var needed && (needed == 0 || mPlayerPopulaceNumMax - mPlayerPopulaceNum >= needed);

    /// <summary>Marks the tiles where the selected unit can build this building.</summary>
    public void showBuildTileByMovePieces(int piecesId)
    {
        if (mCurSelectedTile?.Chosen is not { } unit) return;
        mGameUI?.showCmd(null, null, []);
        unit.showBuildAblePath(piecesId);
    }

    /// <summary>The kinds of units that the selected building recruits, or of buildings that the selected unit builds; null if nothing is selected.</summary>
    public IReadOnlyList<int>? getCurrentTileProductList() => mCurSelectedTile?.Chosen is not { } unit ? null
        : unit.canProductAble() ? unit.Get<ProductAI>()?.getProductListByPlayerId(getUserPlayerId())
        : unit.ConfigData.m_productedIdx;
}
