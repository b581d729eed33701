namespace vorn;

public static partial class Global
{
    /// <summary>The chapter of the world map and of the level being played.</summary>
    public static game_ChapterState m_curSelectChapter;

    /// <summary>The chapter to which the world map returns.</summary>
    public static game_ChapterState originalChapter;

    public static GameMode mCurGameMode;

    /// <summary>The level being played: its place in the chapter's list.</summary>
    public static int m_curFightLevel;

    /// <summary>The country that the player commands.</summary>
    public static CountryType m_curSelectCountry;

    /// <summary>The player's own troops in this battle.</summary>
    public static int[]? m_troopIdxInGame;

    /// <summary>The battle starts from its saved state, not from the level.</summary>
    public static bool mIsLoadLevelRecord;

    /// <summary>The battle is one that the player takes up again.</summary>
    public static bool mIsRemuseGame;

    public static int mMaxStarNum;

    /// <summary>Levels of each campaign chapter, and those of its main line; counted while the level table is read.</summary>
    public static int[] m_levelCount = [], m_maxLevel = [];

    /// <summary>What a step onto a tile costs unless its terrain says otherwise.</summary>
    public static int mDefaultMoveCost;

    public static int CurGameDifficulty;

    /// <summary>Buffs chosen for the next challenge.</summary>
    public static List<int> CurSelectBuffId = [];

    public static int ChallengeModeRefreshDays;
    public static bool isNeedToJumpChallengeModeLevelNine, isNeedToJumpLevel;
    public static int mAnniversaryLevelIdx, mChristmasLevelIdx;
    public static bool mIsFromActivityToGeneral, mIsWillTeachToNextChapter;

    /// <summary>Units that the player produced in this battle.</summary>
    public static int mProducePiecesCount;

    public static bool mIsFirstFlushLevel;
    public static int mLastFinishLevelId, mLastFinishLevelWinState, mBeforeLevelFlushHighLevelId;

    static void ResetBattle()
    {
        m_curSelectChapter = originalChapter = game_ChapterState.game_ChapterOne;
        mCurGameMode = GameMode.GAME_MODE_MISSION;
        m_curFightLevel = 0;
        m_curSelectCountry = CountryType.type_Rome;
        m_troopIdxInGame = null;
        mIsLoadLevelRecord = mIsRemuseGame = false;
        mMaxStarNum = 3;
        m_levelCount = new int[12];
        m_maxLevel = new int[12];
        mDefaultMoveCost = 20;
        CurGameDifficulty = 1;
        CurSelectBuffId = [];
        ChallengeModeRefreshDays = 7;
        isNeedToJumpChallengeModeLevelNine = isNeedToJumpLevel = false;
        mAnniversaryLevelIdx = 0;
        mChristmasLevelIdx = 3;
        mIsFromActivityToGeneral = mIsWillTeachToNextChapter = false;
        mProducePiecesCount = 0;
        mIsFirstFlushLevel = false;
        mLastFinishLevelId = mBeforeLevelFlushHighLevelId = invalid;
        mLastFinishLevelWinState = 0;
        LatestGerFinishedLevel = LatestAliesFinishedLevel = invalid;
        GerResult = AliesResult = LatestFightResult.Result_None;
    }

    public static int CurfightLevel
    {
        get => m_curFightLevel;
        set => m_curFightLevel = value;
    }

    /// <summary>The latest finished level of each of the two sides, and how it ended.</summary>
    public static int LatestGerFinishedLevel { get; set; }
    public static int LatestAliesFinishedLevel { get; set; }
    public static LatestFightResult GerResult { get; set; }
    public static LatestFightResult AliesResult { get; set; }

    public static bool isHaveLegionInLevelGame() => m_troopIdxInGame is { Length: > 0 };
}
