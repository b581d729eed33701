/// <summary>The record of one battle: what a level file describes and a saved battle continues.</summary>
public sealed partial class BoardData(Dictionary<int, BoardTile> tiles)
{
    /// <summary>How many of the player's own troops a battle takes.</summary>
    public const int TroopSlots = 18;

    public BoardData() : this([]) { }

    /// <summary>Every tile of the board by its id, in the order in which they were read.</summary>
    public readonly Dictionary<int, BoardTile> mTiles = tiles;

    /// <summary>The size of a tile in world units.</summary>
    public float m_tileW, m_tileH;

    /// <summary>Columns and rows.</summary>
    public int m_tileNum_W, m_tileNum_H;

    /// <summary>The player whom the user controls.</summary>
    public int m_UserPlayerId = -1;

    public TurnData m_trunData = new();

    /// <summary>The sides in the order of their turns.</summary>
    public readonly List<CampData> mCampData = [];

    public GameEvent[] mGameEvents = [];
    public GameTeachData[] mGameTeachs = [];

    /// <summary>What decides the battle, and what it offers besides.</summary>
    public GameTaskData[] m_GameTask = [];
    public BranchTaskData[] mBranchTask = [];

    /// <summary>The step of the lessons at which the battle was saved.</summary>
    public int mRecordTeachIndex = -1;

    /// <summary>Kills and losses of the user.</summary>
    public int mCurKillNum, mAllLost;

    /// <summary>Units on the board: of the other sides, and the user's own.</summary>
    public int m_curEnemyNum, curPlayerUnitNum;

    /// <summary>Units that the user recruited: together with buildings that were begun, and alone.</summary>
    public int m_curproductorbuildNum, mCurProductCount;

    /// <summary>Strength and shown attack of everybody outside the user's camp, as factors.</summary>
    public float mEnemyHpPecent = 1, mEnemyAtkPecent = 1;

    /// <summary>The player's own troops in this battle by the slot in which they came; -1 is a free one.</summary>
    public readonly int[] m_troopIdxInGame = [.. Enumerable.Repeat(-1, TroopSlots)];

    /// <summary>The user's generals who were sent into this battle, each once.</summary>
    public readonly List<int> mUsedGeneral = [];

    /// <summary>Those of them who came by the player's wish, with a legion or called to a unit. All others are lent by the level.</summary>
    public readonly List<int> mBroughtGenerals = [];

    public readonly List<AiLegionData> mAiLegions = [];

    /// <summary>Legions whose skill was used: the user's, and those of computer players.</summary>
    public readonly List<LegionData> useSkillLegiondataList = [];
    public readonly List<AiLegionData> useNotPlayerLegionSkillList = [];

    /// <summary>Units inside others. They stand on no tile, so no tile holds their records.</summary>
    public readonly List<PiecesData> mCarried = [];

    public SkillRecord mSkills = new();

    /// <summary>Of a challenge: 1, 2 or 3.</summary>
    public int mDifficulty = 1;

    /// <summary>The id of the next unit. Nobody gets that of a fallen one, after whom scripts and objectives may still ask.</summary>
    public int mNextGuid;

    /// <summary>Recruits of this battle who stay with the player for good.</summary>
    public readonly List<int> mKept = [];

    /// <summary>How often an effect of a skill was set off in this turn, by unit, skill and effect.</summary>
    public readonly Dictionary<(int Guid, int Skill, int Effect), int> skillTriggerCountDic = [];

    static Log Log => World.Current.Log;

    public BoardTile? getTileData(int tileId) => mTiles.GetValueOrDefault(tileId);

    public int getMaterialNum(materials material) => m_trunData.m_userData.m_materials[(int)material];

    public void addMaterial(materials material, int amount) => m_trunData.m_userData.m_materials[(int)material] += amount;

    [Outside] public int CurRoundCamp => m_trunData.m_curRoundCamp;
    public int RoundCount => m_trunData.m_RoundCount;

    /// <summary>The state before the first turn: the user begins.</summary>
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

    /// <summary>Whether this is a battle on the other's ground. A level may have been mended here and there since the battle was saved.</summary>
    public bool LiesOn(BoardData level)
    {
        const float alike = 0.9f;
        return (m_tileNum_W, m_tileNum_H) == (level.m_tileNum_W, level.m_tileNum_H)
            && mTiles.Count(tile => level.mTiles.TryGetValue(tile.Key, out var there) && there.mPieces[^1].mPiecesIdx == tile.Value.mPieces[^1].mPiecesIdx) >= alike * mTiles.Count;
    }
}
