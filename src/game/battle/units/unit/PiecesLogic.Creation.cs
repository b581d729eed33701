/// <summary>How units come into a battle: from a record, or new from the unit table.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>A unit of a battle file. It stands on the tile whose record holds it; a carried one has none.</summary>
    public static PiecesLogic? createByPiecesData(PiecesData record, BoardTileLogic? tile, BoardLogic board)
    {
        if (PieceManager.mInstance?.createPieces(record.mPiecesIdx, record.mPlayerId) is not { } unit) return null;
        unit.mBoardTileLogic = tile;
        unit.mBoardLogic = board;
        unit.mPiecesData = record;
        unit.Dress();
        board.mBoardData.mNextGuid = Math.Max(board.mBoardData.mNextGuid, record.m_guid + 1);
        // A saved battle goes on as it was; a level's units start fresh.
        if (!board.isfirstTrunLoadFromFile)
        {
            unit.initPiecesData();
            unit.MeetOwnGeneral();
        }
        unit.initActionFlag();
        if (record.m_AIName.Length == 0) record.m_AIName = unit.ConfigData.mAtkAIName ?? "";
        unit.StandOnBoard();
        if (unit.IsConstructing) unit.WorkSign.Show();
        if (record.mProducts is { Length: > 0 } products) (unit.Get<ProductAI>() ?? unit.Object.Add<ProductAI>()).mProudctSet = products;
        return unit;
    }

    /// <summary>A new unit on top of a tile.</summary>
    /// <param name="troopId">The player's troop for which it stands, or -1.</param>
    public static PiecesLogic? createByPiecesData(int piecesId, int country, int playerId, BoardTileLogic tile, BoardLogic board, int troopId)
    {
        if (PieceManager.mInstance?.createPieces(piecesId, playerId) is not { } unit) return null;
        unit.mBoardLogic = board;
        unit.mPiecesData.mPiecesIdx = piecesId;
        unit.GUID = board.mBoardData.mNextGuid++;
        unit.CurBoardTileLogic = tile;
        unit.TroopId = troopId;
        unit.CountryIdx = country;
        unit.AIName = unit.ConfigData.mAtkAIName ?? "";
        unit.PlayerId = playerId;
        unit.PieceCampId = board.getCampIdByPlayerId(playerId);
        unit.initPiecesData();
        unit.Dress();
        unit.initActionFlag();
        tile.addTopPieces(unit);
        unit.StandOnBoard();
        tile.flushRender();
        if (unit.typeOf(pieces_type.pieces_type_wall)) Curtains.Join(tile);
        return unit;
    }

    /// <summary>Morale, strength and rank at the start of a battle.</summary>
    public void initPiecesData()
    {
        var row = ConfigData;
        mPiecesData.m_shiqi = Global.GetScatterParamWhole(ScatterParamType.default_morale_value);
        if (row.mHp != 0) this.dealScienceHpAdd(row);
        if (getTroopData() is { } troop)
        {
            mPiecesData.m_curHp = mPiecesData.m_allHp * mBoardLogic.Start.StrengthOf(troop);
            mPiecesData.m_exp = troop.getExp();
            mPiecesData.m_rank = troop.getLevel();
        }
        else
        {
            // Whom a level made a veteran goes on learning from there.
            mPiecesData.m_exp = Math.Max(mPiecesData.m_exp, expByJunJieLevel(mPiecesData.m_rank));
        }
        mPiecesState?.flush();
        if (mPiecesData is { mCurAiMode: ai_mode.ai_mode_def, mDefendTileId: -1 } && mBoardTileLogic != null) mPiecesData.mDefendTileId = mBoardTileLogic.mTile.mIdx;
    }

    /// <summary>The player's troop for which it stands; none for other units.</summary>
    public SpecialTroop? getTroopData() => SpecialTroopManager.Instance.getTroopData(TroopId);

    /// <summary>Units face the camera; some kinds lie flat on the ground.</summary>
    void StandOnBoard()
    {
        Object.SetParent(mBoardLogic.Object);
        var isFlat = GameConfigData.mTypechian.GetValueOrDefault(getPieceType())?.hasSpecialFun(PTypechian.Special_Fun_UnFoucsCamera) == true;
        Place.Turn = isFlat ? new(90, 0, 0) : World.Current.MainCamera?.Place.Turn ?? new(ConstantData.Camera_RotateX, 0, 0);
    }

    protected override void WakeStep()
    {
        if (GameConfigData.mPiecesConfig.Count == 0) GameLoader.initData();
        collectSpriteRenderer();
        collectSkeletonAnimation();
    }

    protected override void StartStep()
    {
        if (!isBuildPiece() && mCurDirection == direction.direction_none)
        {
            SetAnimation(ConstantData.standbyAnimation, loop: true);
            if (mInitDirection == direction.direction_none) mInitDirection = direction.direction_left;
            setDirection(mInitDirection);
        }
        if (!IsAi() && GeneralIdx >= 0) TakeOverGeneralsKills();
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_PiecesStart, DataBundle.getDefaultBundle().setValue(EventKey.Unit, this));
        BroadcastCenter.BoradCast(ConstantData.CreateTroop, DataBundle.getDefaultBundle());
    }
}
