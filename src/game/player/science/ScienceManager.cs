/// <summary>
/// The sciences that the player has, and what they give: kinds and ranks of units, attack, defence and strength, and the level of new units.
/// In a battle, players whom the computer plays have sciences of their own.
/// </summary>
public static partial class ScienceManager
{
    /// <summary>The number of sciences with which every player begins. Each of them unlocks a kind of unit.</summary>
    public const int StartSciences = 10;

    /// <summary>The ids of the player's sciences, in the order in which he got them.</summary>
    static readonly List<int> m_playerScienceDic = [];

    /// <summary>The level of each science that can be raised, by its id.</summary>
    static readonly OrderedDictionary<int, int> mLevelUpScienceDic = [];

    /// <summary>The board of the present battle; null outside of battles.</summary>
    static BoardLogic? mBoardLogic;

    static void Reset()
    {
        m_playerScienceDic.Clear();
        mLevelUpScienceDic.Clear();
        userValues.Clear();
        mBoardLogic = null;
    }

    public static void init(BoardLogic board) => mBoardLogic = board;
    public static void LeaveBattle() => mBoardLogic = null;

    static ScienceData Row(int id) => GameConfigData.mScienceData[id];

    [Outside] public static IReadOnlyList<int> getPlayScience() => m_playerScienceDic;

    public static int sciencesCount() => m_playerScienceDic.Count;

    public static int GetSciencesCountWithoutStartUnlock() => m_playerScienceDic.Count - StartSciences;

    public static bool IsPlayerHasScience(int id) => m_playerScienceDic.Contains(id);

    /// <summary>The player's sciences of one type; null if he has none.</summary>
    public static List<int>? getPlayerScienceByType(ScienceType type) =>
        m_playerScienceDic.FindAll(id => Row(id).m_type == type) is { Count: > 0 } found ? found : null;

    public static int hasTypePieceScienceCount() => m_playerScienceDic.Count(static id => Row(id).m_type == ScienceType.type_piece);

    /// <summary>True when the player has all sciences that he needs before this one.</summary>
    public static bool IsPlayerCanUnlockScience(int id) => Row(id).m_preId.All(IsPlayerHasScience);

    public static void addScience(int id)
    {
        if (IsPlayerHasScience(id)) return;
        m_playerScienceDic.Add(id);
        userValues.Clear();
        addScienceLevel(id);
    }

    /// <summary>Raises the level of a science that has levels.</summary>
    public static void addScienceLevel(int id)
    {
        if (Row(id).m_type != ScienceType.type_upate_level) return;
        mLevelUpScienceDic[id] = mLevelUpScienceDic.GetValueOrDefault(id) + 1;
        TASDK.Instance.Track("science_level_up", new Dictionary<string, object?>
        {
            ["science_type"] = "升单位等级的科技",
            ["science_id"] = NumberText.Of(id),
            ["science_level"] = mLevelUpScienceDic[id],
        });
    }

    /// <summary>Gives a new player the sciences that need no other one before them.</summary>
    internal static void AddStartSciences()
    {
        foreach (var (id, row) in GameConfigData.mScienceData)
            if (row.m_preId is [Global.invalid, ..]) addScience(id);
    }

    /// <summary>Removes all the player's sciences. Their levels stay, but only count for sciences that he has.</summary>
    public static void clearAllScience()
    {
        m_playerScienceDic.Clear();
        userValues.Clear();
    }

    [Outside] public static void openAllScience()
    {
        foreach (var id in GameConfigData.mScienceData.Keys)
        {
            World.Current.Log.Info(NumberText.Of(id));
            addScience(id);
        }
    }

    // Methods for sciences with levels.

    /// <summary>The level that the player's new units of this kind have.</summary>
    public static int getScienceLevelVal(pieces_type type)
    {
        var levels = 0;
        foreach (var (id, level) in mLevelUpScienceDic)
            if (Row(id).canEffectPiece(type) && IsPlayerHasScience(id)) levels += level;
        return levels;
    }

    public static bool isScienceCanContinueUpgrade(int id) => mLevelUpScienceDic.TryGetValue(id, out var level) && level < Row(id).mUpgradeTimes;

    public static bool isPlayerHaveCanContinueUpgradeScience(int id) => mLevelUpScienceDic.ContainsKey(id);

    public static int getCanContinueUpgradeScienceLevel(int id) => mLevelUpScienceDic.GetValueOrDefault(id, 1);

    [Outside] public static int getScienceCanUpgradeTimes(int id) => Row(id).mUpgradeTimes;

    /// <summary>How often the player can pay for a science: once for each of its levels, or once if it has none.</summary>
    public static int StepsOf(ScienceData science) => Math.Max(1, science.mUpgradeTimes);

    /// <summary>How many steps of a science the player has.</summary>
    public static int StepsKnown(ScienceData science) =>
        !IsPlayerHasScience(science.m_id) ? 0 : isScienceCanContinueUpgrade(science.m_id) ? getCanContinueUpgradeScienceLevel(science.m_id) : StepsOf(science);

    // Methods for sciences that unlock kinds of units and their ranks.

    public static List<int> getUnlockPieceIdList() =>
        [.. from id in m_playerScienceDic
            let science = Row(id)
            where science.m_type == ScienceType.type_piece
            from unit in GameConfigData.mPiecesConfig
            where Unlocks(science, unit.Value)
            select unit.Key];

    public static bool IsUnlocked(int piecesId)
    {
        if (!GameConfigData.mPiecesConfig.TryGetValue(piecesId, out var unit)) return false;
        foreach (var id in m_playerScienceDic)
            if (Row(id) is { m_type: ScienceType.type_piece } science && Unlocks(science, unit)) return true;
        return false;
    }
    [Outside] public static bool getUnlockPieceIdListByid(int piecesId) => IsUnlocked(piecesId);

    /// <summary>The science that unlocks a unit; null if none does.</summary>
    public static ScienceData? ScienceOf(PiecesConfig unit) => GameConfigData.mScienceData.Values.FirstOrDefault(science => science.m_type == ScienceType.type_piece && Unlocks(science, unit));

    static bool Unlocks(ScienceData science, PiecesConfig unit) => unit.mType == science.m_piecesType && unit.mQualityRank == science.m_unlockPiecesRank;

    /// <summary>The highest rank in which the player can recruit this kind of unit.</summary>
    public static int getQualityRank(pieces_type type)
    {
        var rank = 1;
        foreach (var id in m_playerScienceDic)
            if (Row(id) is { m_unlockPiecesRank: 2 or 3 } science && science.m_piecesType == type) rank++;
        return rank;
    }
}
