/// <summary>The values of the record under the names that screens and skills use.</summary>
public sealed partial class PiecesData
{
    [Outside] public int GeneralId { get => m_GeneralId; set => m_GeneralId = value; }
    [Outside] public int GeneralLevl { get => m_GeneralLevl; set => m_GeneralLevl = value; }
    [Outside] public int TroopId { get => m_troopId; set => m_troopId = value; }
    [Outside] public int LegionId { get => mLegionId; set => mLegionId = value; }
    [Outside] public int PlayerId { get => mPlayerId; set => mPlayerId = value; }
    [Outside] public string PiecesTag { get => mTag; set => mTag = value; }

    /// <summary>
    /// Has to stay finite, like CurHp: Check refuses a record with NaN or infinity when the file is
    /// read.
    /// </summary>
    [Outside] public float AllHp { get => m_allHp; set => m_allHp = value; }
    public float CurHp { get => m_curHp; set => m_curHp = value; }
    [Outside] public int Exp { get => m_exp; set => m_exp = value; }
    [Outside] public int KillNum { get => m_killNum; set => m_killNum = value; }
    /// <summary>
    /// Walk does not write this value, so a loaded record starts without it. The same holds for
    /// ShiqiMin, IsStandby and AttackNum.
    /// </summary>
    [Outside] public int DodgeRate { get => m_dodgeRate; set => m_dodgeRate = value; }
    [Outside] public int Shiqi { get => m_shiqi; set => m_shiqi = value; }
    [Outside] public int ShiqiMin { get => m_shiqiMin; set => m_shiqiMin = value; }
    [Outside] public bool[] CrossState { get => m_crossState; set => m_crossState = value; }

    [Outside] public bool IsMoved { get => m_isMoved; set => m_isMoved = value; }
    [Outside] public bool IsAttacked { get => m_isAttacked; set => m_isAttacked = value; }
    [Outside] public bool IsStandby { get => m_isStandby; set => m_isStandby = value; }
    [Outside] public int AttackNum { get => m_attackNum; set => m_attackNum = value; }
    [Outside] public int LimitMoveTurn { get => mLimitMoveTurn; set => mLimitMoveTurn = value; }
    [Outside] public int LimitAtkTurn { get => mLimitAtkTurn; set => mLimitAtkTurn = value; }
    [Outside] public bool InLighting { get => mInLighting; set => mInLighting = value; }
    /// <summary>
    /// This is the dictionary itself, not a copy. addUsedMainSkill keeps the later round, so 3
    /// after 5 leaves 5; a direct write replaces the value.
    /// </summary>
    [Outside] public OrderedDictionary<int, int> UsedMainSkill => mUsedMainSkill;

    /// <summary>
    /// createBuildData copies this number, so a later change here does not reach the BuildData.
    /// </summary>
    [Outside] public int TileId { get => mTileId; set => mTileId = value; }
    [Outside] public int PreTileId { get => mPreTileId; set => mPreTileId = value; }
    [Outside] public int MoveTargetTileId { get => m_MoveTargetTileId; set => m_MoveTargetTileId = value; }
    [Outside] public int DefendTileId { get => mDefendTileId; set => mDefendTileId = value; }
    [Outside] public bool Ishide { get => m_ishide; set => m_ishide = value; }
    /// <summary>
    /// Sets only the flag. The figure is shown or hidden by toStealth and LeaveHiding, which set
    /// the same flag.
    /// </summary>
    [Outside] public bool IsInStealth { get => mInStealth; set => mInStealth = value; }
    [Outside] public List<int> ZhuangzaiGuid { get => m_zhuangzaiGuid; set => m_zhuangzaiGuid = value; }
    /// <summary>
    /// From 0 up, TrueKind takes this row instead of the unit's own: with kind 12, a value of 5
    /// gives row 5, and -1 gives row 12.
    /// </summary>
    [Outside] public int LandPiecesIdx { get => mLandPiecesIdx; set => mLandPiecesIdx = value; }

    /// <summary>The row of the unit's kind. For a ship that carries a troop, the row of that troop.</summary>
    public PiecesConfig TrueKind => GameConfigData.mPiecesConfig[mLandPiecesIdx >= 0 ? mLandPiecesIdx : mPiecesIdx];
    [Outside] public int CreateTurn { get => m_CreateTurn; set => m_CreateTurn = value; }

    /// <summary>
    /// Only values from -128 to 127 survive saving, because Walk stores one signed byte.
    /// </summary>
    [Outside] public ai_mode AIMode { get => mCurAiMode; set => mCurAiMode = value; }
    /// <summary>
    /// Null and an empty array differ in the file: for null, Walk leaves out the whole part,
    /// including ProductDelta and ProductDeltaDef.
    /// </summary>
    [Outside] public ProductSet[]? Products { get => mProducts; set => mProducts = value; }
    [Outside] public int ProductDelta { get => mProductDelta; set => mProductDelta = value; }
    [Outside] public int ProductDeltaDef { get => mProductDeltaDef; set => mProductDeltaDef = value; }
}
