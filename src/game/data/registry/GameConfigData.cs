namespace vorn.Common;

/// <summary>
/// Every table of the game, in the order of its file. The tables are read at the start, and again when the player changes the language
/// (see <see cref="NewTables"/>). Only that class writes here: it puts new rows into the same collections.
/// </summary>
public static partial class GameConfigData
{
    // Tables of units and ground.
    public static readonly Table<pieces_type, PTypechian> mTypechian = new();
    public static readonly Table<int, PiecesConfig> mPiecesConfig = new();
    public static readonly Table<int, CountryConfg> mCountryConfig = new();
    public static readonly Table<int, ProductConfig> mProductConfig = new();
    public static readonly Table<int, Table<pieces_type, int[]>> mTerrainAffect = new();
    public static readonly Table<int, PieceFormationPosData> mPieceFormationPosConfig = new();

    // Tables of generals, skills and sciences.
    public static readonly Table<int, GeneralData> mGeneralDatas = new();
    public static readonly Table<int, GeneralExpInfo> mGeneralExpData = new();
    public static readonly Table<int, TroopExpInfo> mTroopExpData = new();
    public static readonly Table<int, SkillConfig> mSkillConfig = new();
    public static readonly Table<int, Buff> mBuffConfig = new();
    public static readonly Table<int, ScienceData> mScienceData = new();
    public static readonly Table<int, AiScienceConfig> mAiScienceConfig = new();

    // Tables of the campaign, of events and of the endless mode.
    public static readonly Table<int, chapterData> mChapterData = new();
    public static readonly Table<game_ChapterState, List<LevelData>> mLevelDatas = new();
    public static readonly Table<int, levelStarTast> mLevelTasks = new();
    public static readonly Table<int, Cinema> mCiname = new();
    public static readonly Table<int, ActiveChapterData> mActiveChapterData = new();
    public static readonly Table<int, EndLessLevelData> mEndLessLevelDataConfig = new();

    // Tables of the challenge mode.
    public static readonly Table<int, chapterData> mChallengeChapterData = new();
    public static readonly Table<game_ChapterState, List<LevelData>> mChallengeLevelDatas = new();
    public static readonly Table<int, ChallengeBuff> mChallengeBuffData = new();
    public static readonly Table<int, ChallengeRandomBuffPool> mRandomBuffPoolData = new();
    public static readonly Table<int, ProductConfig> mChallengeProductConfig = new();
    public static readonly Table<int, ChallengeRewardLimit> mChallengeRewardLimitData = new();

    // Tables of the shop, of rewards and of tasks.
    public static readonly Table<int, ShopData> mShopData = new();
    public static readonly Table<int, ChapterGift> mChapterGiftDatas = new();
    public static readonly Table<int, DailyRewardGroupData> mDailyReward = new();
    public static readonly Table<int, MonthlyCardRewardItemData> mMonthlyCardConfig = new();
    public static readonly Table<int, StarGiftConfig> mStarGiftConfig = new();
    public static readonly Table<int, MedalData> mMedalData = new();
    public static readonly Table<int, DailyTaskConfig> mDailyTaskConfig = new();
    public static readonly Table<int, SevenDayTaskConfig> mSevenDayConfig = new();
    public static readonly Table<int, NovicePlayerTask> mNovicePlayerTask = new();

    // All other tables.
    public static readonly Table<int, ScatterParamData> mScatterParamConfig = new();
    public static readonly Table<int, HelpData> mHelpData = new();
    public static readonly Table<int, GuideConfig> mGuideConfig = new();
    public static readonly Table<int, QuestionnaireConfig> mQuestionnaireData = new();

    static void Reset()
    {
        foreach (var table in typeof(GameConfigData).GetFields()) ((ITable)table.GetValue(null)!).Clear();
    }
}
