/// <summary>Creates units, either from a record in a battle file or new from the unit table.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Creates a unit from a battle file on the tile that holds its record. The tile is null for a unit that is carried by another.</summary>
    public static PiecesLogic? createByPiecesData(PiecesData record, BoardTileLogic? tile, BoardLogic board)
    {
        if (PieceManager.mInstance?.createPieces(record.mPiecesIdx, record.mPlayerId) is not { } unit) return null;
        unit.mBoardTileLogic = tile;
        unit.mBoardLogic = board;
        unit.mPiecesData = record;
        unit.Dress();
        board.mBoardData.mNextGuid = Math.Max(board.mBoardData.mNextGuid, record.m_guid + 1);
        // Units of a saved battle continue as they were. Those of a new level get their starting values.
        if (!board.isfirstTrunLoadFromFile)
        {
            unit.initPiecesData();
            unit.MeetOwnGeneral();
        }
        unit.initActionFlag();
        if (record.m_AIName.Length == 0) record.m_AIName = unit.ConfigData.mAtkAIName ?? "";
        unit.StandOnBoard();
        if (unit.IsConstructing) unit.WorkSign.Show();
        if (record.mProducts is { Length: > 0 } && unit.Get<ProductAI>() == null) unit.Object.Add<ProductAI>();
        return unit;
    }

    /// <summary>Creates a new unit on top of a tile; null if its kind has no template.</summary>
    /// <param name="troopId">The id of the player's troop that becomes this unit, or -1.</param>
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

    /// <summary>Sets the unit's morale, strength and rank for the start of a battle.</summary>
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
            // If a level gives a unit a rank, it needs the experience for it, too. Otherwise it would have to earn it again before it rises further.
            mPiecesData.m_exp = Math.Max(mPiecesData.m_exp, expByJunJieLevel(mPiecesData.m_rank));
        }
        Display?.flush();
        if (mPiecesData is { mCurAiMode: ai_mode.ai_mode_def, mDefendTileId: -1 } && mBoardTileLogic != null) mPiecesData.mDefendTileId = mBoardTileLogic.mTile.mIdx;
    }

    /// <summary>The player's troop that this unit is in the battle; null for other units.</summary>
    public SpecialTroop? getTroopData() => SpecialTroopManager.Instance.getTroopData(TroopId);

    /// <summary>Turns the unit towards the camera. Some kinds lie flat on the ground instead.</summary>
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
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_PiecesStart, DataBundle.getDefaultBundle().setValue(EventKey.Unit, this));
        BroadcastCenter.BoradCast(ConstantData.CreateTroop, DataBundle.getDefaultBundle());
    }
}
