/// <summary>The record of one battle: a level file holds its beginning, and a saved battle its present state.</summary>
public sealed partial class BoardData(Dictionary<int, BoardTile> tiles)
{
    /// <summary>The most troops of his own that a player can bring into a battle.</summary>
    public const int TroopSlots = 18;

    public BoardData() : this([]) { }

    /// <summary>All tiles of the board by their ids, in the order of the file.</summary>
    public readonly Dictionary<int, BoardTile> mTiles = tiles;

    /// <summary>The size of a tile in world units.</summary>
    public float m_tileW, m_tileH;

    /// <summary>The number of columns (W) and of rows (H) of the board.</summary>
    public int m_tileNum_W, m_tileNum_H;

    /// <summary>The id of the player whom the user controls.</summary>
    public int m_UserPlayerId = -1;

    public TurnData m_trunData = new();

    /// <summary>The sides in the order of their turns.</summary>
    public readonly List<CampData> mCampData = [];

    public GameEvent[] mGameEvents = [];
    public GameTeachData[] mGameTeachs = [];

    /// <summary>The main objectives, which decide the battle, and below them the side objectives.</summary>
    public GameTaskData[] m_GameTask = [];
    public BranchTaskData[] mBranchTask = [];

    /// <summary>The step of the lessons at which the battle was saved; -1 without one.</summary>
    public int mRecordTeachIndex = -1;

    /// <summary>How many enemies the user has beaten, and how many units he has lost.</summary>
    public int mCurKillNum, mAllLost;

    /// <summary>How many units are on the board: those of enemies, and the user's own.</summary>
    public int m_curEnemyNum, curPlayerUnitNum;

    /// <summary>How many units the user has recruited. The first number also counts buildings that he has begun.</summary>
    public int m_curproductorbuildNum, mCurProductCount;

    /// <summary>Factors for the strength and the shown attack of all units outside the user's side.</summary>
    public float mEnemyHpPecent = 1, mEnemyAtkPecent = 1;

    /// <summary>The ids of the player's own troops in this battle, by their places in the order; -1 for a free place.</summary>
    public readonly int[] m_troopIdxInGame = [.. Enumerable.Repeat(-1, TroopSlots)];

    /// <summary>All generals of the user in this battle, each once.</summary>
    public readonly List<int> mUsedGeneral = [];

    /// <summary>Generals whom the player brought himself, with a legion or by calling them to a unit. The level lends all others to him.</summary>
    public readonly List<int> mBroughtGenerals = [];

    public readonly List<AiLegionData> mAiLegions = [];

    /// <summary>Legions that have used their skill in this battle: those of the user, and below them those of computer players.</summary>
    public readonly List<LegionData> useSkillLegiondataList = [];
    public readonly List<AiLegionData> useNotPlayerLegionSkillList = [];

    /// <summary>The records of units that are carried inside other units. They stand on no tile, so no tile holds their records.</summary>
    public readonly List<PiecesData> mCarried = [];

    public SkillRecord mSkills = new();

    /// <summary>How hard a challenge is: 1, 2 or 3.</summary>
    public int mDifficulty = 1;

    /// <summary>The id for the next new unit. Ids of fallen units are never used again, because scripts and objectives may still ask for them.</summary>
    public int mNextGuid;

    /// <summary>The last round whose scripts have run at its beginning. A battle that was saved before them runs them once more.</summary>
    public int mScriptedRound;

    /// <summary>The ids of recruits from this battle that the player keeps for good.</summary>
    public readonly List<int> mKept = [];

    /// <summary>How often an effect of a skill was set off in this turn, by unit, skill and effect.</summary>
    public readonly Dictionary<(int Guid, int Skill, int Effect), int> skillTriggerCountDic = [];

    static Log Log => World.Current.Log;

    public BoardTile? getTileData(int tileId) => mTiles.GetValueOrDefault(tileId);

    public int getMaterialNum(materials material) => m_trunData.m_userData.m_materials[(int)material];

    public void addMaterial(materials material, int amount) => m_trunData.m_userData.m_materials[(int)material] += amount;

    [Outside] public int CurRoundCamp => m_trunData.m_curRoundCamp;
    public int RoundCount => m_trunData.m_RoundCount;

    /// <summary>Creates the state before the first turn. The user has the first turn.</summary>
    public void createTurnData(int funds, int wood, int steel)
    {
        var user = getPlayerById(m_UserPlayerId) ?? throw new InvalidDataException($"the user's player {m_UserPlayerId} belongs to no side");
        m_trunData = new TurnData
        {
            m_curRoundPlayerId = user.m_id,
            m_firstRoundPlayerId = user.m_id,
            m_curRoundCamp = user.m_campId,
            m_userData = new ResourceDataInGame { m_materials = [funds, wood, steel, 0], m_myCamp = user.m_campId, m_myPlayerId = user.m_id, m_myCountry = user.m_countryId },
        };
    }

    public int GetTriggerCount(int guid, int skill, int effect) => skillTriggerCountDic.GetValueOrDefault((guid, skill, effect));

    public void AddTriggerCount(int guid, int skill, int effect) => skillTriggerCountDic[(guid, skill, effect)] = GetTriggerCount(guid, skill, effect) + 1;

    /// <summary>
    /// True when this saved battle belongs to the present version of a level. A few tiles may differ, because the level may have been corrected
    /// since.
    /// </summary>
    public bool LiesOn(BoardData level)
    {
        const float alike = 0.9f;
        return (m_tileNum_W, m_tileNum_H) == (level.m_tileNum_W, level.m_tileNum_H)
            && mTiles.Count(tile => level.mTiles.TryGetValue(tile.Key, out var there) && there.mPieces[^1].mPiecesIdx == tile.Value.mPieces[^1].mPiecesIdx) >= alike * mTiles.Count;
    }
}
