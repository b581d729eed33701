/// <summary>The same values under the names by which screens and skills ask for them.</summary>
public sealed partial class PiecesData
{
    public int GeneralId { get => m_GeneralId; set => m_GeneralId = value; }
    public int GeneralLevl { get => m_GeneralLevl; set => m_GeneralLevl = value; }
    public int TroopId { get => m_troopId; set => m_troopId = value; }
    public int LegionId { get => mLegionId; set => mLegionId = value; }
    public int PlayerId { get => mPlayerId; set => mPlayerId = value; }
    public string PiecesTag { get => mTag; set => mTag = value; }

    public float AllHp { get => m_allHp; set => m_allHp = value; }
    public float CurHp { get => m_curHp; set => m_curHp = value; }
    public int Exp { get => m_exp; set => m_exp = value; }
    public int KillNum { get => m_killNum; set => m_killNum = value; }
    public int DodgeRate { get => m_dodgeRate; set => m_dodgeRate = value; }
    public int Shiqi { get => m_shiqi; set => m_shiqi = value; }
    public int ShiqiMin { get => m_shiqiMin; set => m_shiqiMin = value; }
    public bool[] CrossState { get => m_crossState; set => m_crossState = value; }

    public bool IsMoved { get => m_isMoved; set => m_isMoved = value; }
    public bool IsAttacked { get => m_isAttacked; set => m_isAttacked = value; }
    public bool IsStandby { get => m_isStandby; set => m_isStandby = value; }
    public int AttackNum { get => m_attackNum; set => m_attackNum = value; }
    public int LimitMoveTurn { get => mLimitMoveTurn; set => mLimitMoveTurn = value; }
    public int LimitAtkTurn { get => mLimitAtkTurn; set => mLimitAtkTurn = value; }
    public bool InLighting { get => mInLighting; set => mInLighting = value; }
    public OrderedDictionary<int, int> UsedMainSkill => mUsedMainSkill;

    public int TileId { get => mTileId; set => mTileId = value; }
    public int PreTileId { get => mPreTileId; set => mPreTileId = value; }
    public int MoveTargetTileId { get => m_MoveTargetTileId; set => m_MoveTargetTileId = value; }
    public int DefendTileId { get => mDefendTileId; set => mDefendTileId = value; }
    public bool Ishide { get => m_ishide; set => m_ishide = value; }
    public bool IsInStealth { get => mInStealth; set => mInStealth = value; }
    public List<int> ZhuangzaiGuid { get => m_zhuangzaiGuid; set => m_zhuangzaiGuid = value; }
    public int LandPiecesIdx { get => mLandPiecesIdx; set => mLandPiecesIdx = value; }

    /// <summary>The row of its kind; at sea that of the troop on board, who is the same as ashore.</summary>
    public PiecesConfig TrueKind => GameConfigData.mPiecesConfig[mLandPiecesIdx >= 0 ? mLandPiecesIdx : mPiecesIdx];
    public int CreateTurn { get => m_CreateTurn; set => m_CreateTurn = value; }

    public ai_mode AIMode { get => mCurAiMode; set => mCurAiMode = value; }
    public ProductSet[]? Products { get => mProducts; set => mProducts = value; }
    public int ProductDelta { get => mProductDelta; set => mProductDelta = value; }
    public int ProductDeltaDef { get => mProductDeltaDef; set => mProductDeltaDef = value; }
}
