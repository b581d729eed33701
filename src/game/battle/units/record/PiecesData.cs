/// <summary>
/// The data of a unit, a building or a tile's ground that is saved. <see cref="PiecesLogic"/> is the unit itself, and keeps all its lasting values
/// here. A unit's template may set the public fields.
/// </summary>
[Record]
public sealed partial class PiecesData
{
    /// <summary>The id of the unit, unique within a battle.</summary>
    public int m_guid;

    /// <summary>The unit's row in the unit table.</summary>
    public int mPiecesIdx;

    /// <summary>For a ship that carries a land unit: the row of that unit.</summary>
    public int mLandPiecesIdx = -1;

    // Owner
    public int mPlayerId = -1;
    public int mCampId = -1;
    public int countryIdx = -1;

    /// <summary>The player's troop that this unit is in the battle; -1 for other units.</summary>
    public int m_troopId = -1;
    public int m_GeneralId = -1;
    public int m_GeneralLevl;
    public int mLegionId = -1;

    /// <summary>The name by which scripts and objectives find the unit.</summary>
    public string mTag = "default";

    // Strength and experience
    public float m_allHp;
    public float m_curHp;
    public int m_rank;
    public int m_exp;
    public int m_killNum;

    /// <summary>The chance in percent that a blow misses the unit.</summary>
    public int m_dodgeRate;

    /// <summary>The unit's morale, and below it the lowest value to which it can fall.</summary>
    public int m_shiqi;
    public int m_shiqiMin;

    /// <summary>True for each of the three directions in which the unit stands between two enemies.</summary>
    public bool[] m_crossState = new bool[3];

    // Actions in this turn
    public bool m_isMoved;
    public bool m_isAttacked;
    public int m_attackNum;

    /// <summary>True when the player has told the unit to wait.</summary>
    public bool m_isStandby;

    /// <summary>For how many turns the unit cannot move, and below, for how many it cannot attack.</summary>
    public int mLimitMoveTurn;
    public int mLimitAtkTurn;

    /// <summary>True when lightning takes some of the unit's strength at the start of each turn.</summary>
    public bool mInLighting;

    // Position, and whether the unit is hidden
    public int mTileId = -1;
    public int mPreTileId = -1;
    public bool m_ishide;
    public bool mInStealth = true;

    /// <summary>The ids of the units that this unit carries.</summary>
    public List<int> m_zhuangzaiGuid = [];

    /// <summary>The round in which the unit was recruited or built; 0 for units of the level.</summary>
    public int m_CreateTurn;

    // Orders for units that the computer plays
    public string m_AIName = "";
    public ai_mode mCurAiMode = ai_mode.ai_mode_atk;
    public int m_MoveTargetTileId = -1;
    public int mDefendTileId = -1;

    /// <summary>For each player, the plan by which a building recruits. Null if it has none of its own.</summary>
    public ProductSet[]? mProducts;

    /// <summary>For a building of the computer, the number of rounds since it last recruited.</summary>
    public int mRoundsWithoutRecruit;

    // These values are in the files, but nothing uses them.
    public int mProductDelta = -1;
    public int mProductDeltaDef = 1;
    public int mSaveVersionId;
    public int mDieNum;

    public BuffLogic _buffLogic { get; internal set; } = new();

    /// <summary>The skills that buffs lend to the unit, and their levels.</summary>
    public OrderedDictionary<int, int> addSkillDic { get; internal set; } = [];

    /// <summary>The active skills that the unit is using in this turn, and their levels.</summary>
    public OrderedDictionary<int, int> curMainSKillDic { get; internal set; } = [];
}
