namespace vorn;

/// <summary>What battles, the world map and the results tell each other.</summary>
public static partial class Global
{
    /// <summary>The chapter of the world map, also while a page over it, or a battle, belongs to another.</summary>
    [Outside] public static game_ChapterState originalChapter => MapMemory.Chapter;

    public static int mMaxStarNum;

    /// <summary>Levels of each campaign chapter, and those of its main line; counted while the level table is read.</summary>
    public static int[] m_levelCount = [], m_maxLevel = [];

    /// <summary>What a step onto a tile costs unless its terrain says otherwise.</summary>
    public static int mDefaultMoveCost;

    public static int ChallengeModeRefreshDays;
    public static bool isNeedToJumpChallengeModeLevelNine, isNeedToJumpLevel;
    public static int mAnniversaryLevelIdx, mChristmasLevelIdx;
    public static bool mIsFromActivityToGeneral, mIsWillTeachToNextChapter;

    /// <summary>Units that the player produced in this battle.</summary>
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

    /// <summary>Callers outside note here how the latest battle of each of two sides ended. The game itself asks <see cref="Battles.Chosen"/>.</summary>
    [Outside] public static int LatestGerFinishedLevel { get; set; }
    [Outside] public static int LatestAliesFinishedLevel { get; set; }
    [Outside] public static LatestFightResult GerResult { get; set; }
    [Outside] public static LatestFightResult AliesResult { get; set; }
}
