/// <summary>Reads and changes the unit's data that is saved.</summary>
public sealed partial class PiecesLogic
{
    [Outside] public PiecesData PiecesData { get => mPiecesData; set => mPiecesData = value; }

    /// <summary>The unit's row in the unit table.</summary>
    public PiecesConfig ConfigData => GameConfigData.mPiecesConfig[mPiecesData.mPiecesIdx];

    /// <inheritdoc cref="PiecesData.TrueKind"/>
    public PiecesConfig TrueKind => mPiecesData.TrueKind;

    /// <inheritdoc cref="WhoMatters.NameOf"/>
    public string ShownName => WhoMatters.NameOf(mBoardLogic.mBoardData, mBoardLogic.Start.Board, mPiecesData);

    /// <summary>The id of the unit; -1 before it belongs to a battle.</summary>
    public int m_guid => mPiecesData.m_guid;
    public int GUID { get => mPiecesData.m_guid; set => mPiecesData.m_guid = value; }

    public int PiecesIdx => mPiecesData.mPiecesIdx;
    public int GetPieceIdx() => ConfigData.mIdx;

    // Owner and orders
    public int PlayerId { get => mPiecesData.mPlayerId; set => mPiecesData.mPlayerId = value; }
    public int PieceCampId { get => mPiecesData.mCampId; set => mPiecesData.mCampId = value; }
    public int CountryIdx { get => mPiecesData.countryIdx; set => mPiecesData.countryIdx = value; }
    public int TroopId { get => mPiecesData.m_troopId; set => mPiecesData.m_troopId = value; }
    public int LegionId { get => mPiecesData.mLegionId; set => mPiecesData.mLegionId = value; }
    public int GeneralIdx => mPiecesData.m_GeneralId;
    public string PiecesTag { get => mPiecesData.mTag; set => mPiecesData.mTag = value; }
    public string AIName { get => mPiecesData.m_AIName; set => mPiecesData.m_AIName = value; }

    /// <summary>True when the unit does not belong to the user. Allied units count, too.</summary>
    public bool IsAi() => PlayerId != mBoardLogic.getUserPlayerId();

    /// <summary>True for a unit of the user's side that the computer commands.</summary>
    public bool IsComputerAlly => IsAi() && PieceCampId == mBoardLogic.getUserCamp();
    [Outside] public bool IsPlayerAi => IsComputerAlly;

    public int Rank { get => mPiecesData.m_rank; set => mPiecesData.m_rank = value; }
    public int Exp { get => mPiecesData.m_exp; set => mPiecesData.m_exp = value; }
    public float getMaxHp() => mPiecesData.m_allHp;
    public float getCurHp() => mPiecesData.m_curHp;

    /// <summary>The strength that the unit lacks to be at full strength.</summary>
    [Outside] public float getHpBuji() => mPiecesData.m_allHp - mPiecesData.m_curHp;
    public int getShiqi() => mPiecesData.m_shiqi;
    public int getKillNum() => mPiecesData.m_killNum;
    public void addKillNum() => mPiecesData.m_killNum++;
    public bool[] CrossState { get => mPiecesData.m_crossState; set => mPiecesData.m_crossState = value; }

    // Actions in this turn, and skills
    public bool IsMoved { get => mPiecesData.m_isMoved; set => mPiecesData.m_isMoved = value; }
    public bool IsAttacked { get => mPiecesData.m_isAttacked; set => mPiecesData.m_isAttacked = value; }
    public bool IsStandby { get => mPiecesData.m_isStandby; set => mPiecesData.m_isStandby = value; }
    [Outside] public int AttackNum { get => mPiecesData.m_attackNum; set => mPiecesData.m_attackNum = value; }
    public BuffLogic bufflogic => mPiecesData._buffLogic;
    public OrderedDictionary<int, int> addSkillDic => mPiecesData.addSkillDic;
    public OrderedDictionary<int, int> curMainSKillDic => mPiecesData.curMainSKillDic;
    [Outside] public int CreateTurn { get => mPiecesData.m_CreateTurn; set => mPiecesData.m_CreateTurn = value; }

    // Position. Setting the tile id does not move the unit to that tile.
    public int PreTileId { get => mPiecesData.mPreTileId; set => mPiecesData.mPreTileId = value; }
    public int getTileId() => mPiecesData.mTileId;
    public void setTileId(int tileId) => mPiecesData.mTileId = tileId;

    // Kind of unit
    public pieces_type getPieceType() => ConfigData.mType;
    public bool typeOf(pieces_type type) => GameConfigData.isPieceTypeOf(type, ConfigData);
    public bool isBuildPiece() => typeOf(pieces_type.pieces_type_building);
    public bool isMapData() => typeOf(pieces_type.pieces_type_map);
    public bool isNavy() => typeOf(pieces_type.pieces_type_navy);
    [Outside] public bool isBubing() => typeOf(pieces_type.pieces_type_infantry);
    [Outside] public bool isPao() => typeOf(pieces_type.pieces_type_rangedUnit);
}
