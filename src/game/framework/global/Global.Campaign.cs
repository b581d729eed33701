namespace vorn;

/// <summary>State that battles, the world map and the results share.</summary>
public static partial class Global
{
    /// <summary>The chapter that the world map shows, even while a battle or a page over the map belongs to another chapter.</summary>
    [Outside] public static game_ChapterState originalChapter => MapMemory.Chapter;

    public static int mMaxStarNum;

    /// <summary>How many levels each campaign chapter has, and how many of them are on its main line. Counted while the level table is read.</summary>
    public static int[] m_levelCount = [], m_maxLevel = [];

    /// <summary>The cost of a step onto a tile whose terrain names no cost of its own.</summary>
    public static int mDefaultMoveCost;

    public static int ChallengeModeRefreshDays;
    public static bool isNeedToJumpChallengeModeLevelNine, isNeedToJumpLevel;
    public static int mAnniversaryLevelIdx, mChristmasLevelIdx;
    public static bool mIsFromActivityToGeneral, mIsWillTeachToNextChapter;

    /// <summary>How many units the player has recruited in this battle.</summary>
    public static int mProducePiecesCount;

    public static bool mIsFirstFlushLevel;
    public static int mLastFinishLevelId, mLastFinishLevelWinState, mBeforeLevelFlushHighLevelId;

    static void ResetCampaign()
    {
        mMaxStarNum = 3;
        m_levelCount = new int[12];
        m_maxLevel = new int[12];
        mDefaultMoveCost = 20;
        ChallengeModeRefreshDays = 7;
        CurGameDifficulty = 1;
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

    /// <summary>Callers outside store here how the latest battle of each of two sides ended. The game itself asks <see cref="Battles.Chosen"/>.</summary>
    [Outside] public static int LatestGerFinishedLevel { get; set; }
    [Outside] public static int LatestAliesFinishedLevel { get; set; }
    [Outside] public static LatestFightResult GerResult { get; set; }
    [Outside] public static LatestFightResult AliesResult { get; set; }
}
