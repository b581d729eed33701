/// <summary>
/// What is saved of one unit, building or piece of ground. The live unit, <see cref="PiecesLogic"/>, keeps all its lasting state here.
/// A unit's template may set the public fields.
/// </summary>
[Record]
public sealed partial class PiecesData
{
    /// <summary>Unique within a battle.</summary>
    public int m_guid;

    /// <summary>Its row in the unit table.</summary>
    public int mPiecesIdx;

    /// <summary>For a ship that carries a land unit: the row of that unit.</summary>
    public int mLandPiecesIdx = -1;

    // Whose it is.
    public int mPlayerId = -1;
    public int mCampId = -1;
    public int countryIdx = -1;

    /// <summary>The player's troop for which it stands.</summary>
    public int m_troopId = -1;
    public int m_GeneralId = -1;
    public int m_GeneralLevl;
    public int mLegionId = -1;

    /// <summary>The name by which scripts and objectives find it.</summary>
    public string mTag = "default";

    // How strong it is.
    public float m_allHp;
    public float m_curHp;
    public int m_rank;
    public int m_exp;
    public int m_killNum;

    /// <summary>Percent.</summary>
    public int m_dodgeRate;

    /// <summary>Morale, and the floor that some functions give it.</summary>
    public int m_shiqi;
    public int m_shiqiMin;

    /// <summary>For each axis of opposite neighbours whether it is caught between enemies.</summary>
    public bool[] m_crossState = new bool[3];

    // What it did in this turn.
    public bool m_isMoved;
    public bool m_isAttacked;
    public int m_attackNum;

    /// <summary>It was told to stand by.</summary>
    public bool m_isStandby;

    /// <summary>Turns for which it must not move or attack.</summary>
    public int mLimitMoveTurn;
    public int mLimitAtkTurn;

    /// <summary>Lightning takes some of its strength at the start of each turn.</summary>
    public bool mInLighting;

    // Where it is, and who sees it.
    public int mTileId = -1;
    public int mPreTileId = -1;
    public bool m_ishide;
    public bool mInStealth = true;

    /// <summary>The units that it carries.</summary>
    public List<int> m_zhuangzaiGuid = [];

    /// <summary>The round in which it was produced; 0 for units of the level.</summary>
    public int m_CreateTurn;

    // How the computer plays it.
    public string m_AIName = "";
    public ai_mode mCurAiMode = ai_mode.ai_mode_atk;
    public int m_MoveTargetTileId = -1;
    public int mDefendTileId = -1;

    /// <summary>How a building recruits, for each player.</summary>
    public ProductSet[]? mProducts;

    /// <summary>How many rounds ago a building of the computer last recruited.</summary>
    public int mRoundsWithoutRecruit;

    // Kept in the file and read by nobody.
    public int mProductDelta = -1;
    public int mProductDeltaDef = 1;
    public int mSaveVersionId;
    public int mDieNum;

    public BuffLogic _buffLogic { get; internal set; } = new();

    /// <summary>Skills that buffs gave it, and their levels.</summary>
    public OrderedDictionary<int, int> addSkillDic { get; internal set; } = [];

    /// <summary>Active skills in use in this turn, and their levels.</summary>
    public OrderedDictionary<int, int> curMainSKillDic { get; internal set; } = [];
}
