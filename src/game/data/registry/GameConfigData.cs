using System.Collections;

namespace vorn.Common;

/// <summary>
/// Every table of the game, in the order of its file. Filled at the start and again when the player changes the language
/// (see <see cref="NewTables"/>); nobody else writes here. The collections stay the same objects, their rows are replaced.
/// </summary>
public static partial class GameConfigData
{
    // Units and ground.
    public static readonly OrderedDictionary<pieces_type, PTypechian> mTypechian = [];
    public static readonly OrderedDictionary<int, PiecesConfig> mPiecesConfig = [];
    public static readonly OrderedDictionary<int, CountryConfg> mCountryConfig = [];
    public static readonly OrderedDictionary<int, ProductConfig> mProductConfig = [];
    public static readonly OrderedDictionary<int, IReadOnlyDictionary<pieces_type, int[]>> mTerrainAffect = [];
    public static readonly OrderedDictionary<int, PieceFormationPosData> mPieceFormationPosConfig = [];

    // Generals, skills, science.
    public static readonly OrderedDictionary<int, GeneralData> mGeneralDatas = [];
    public static readonly OrderedDictionary<int, GeneralExpInfo> mGeneralExpData = [];
    public static readonly OrderedDictionary<int, TroopExpInfo> mTroopExpData = [];
    public static readonly OrderedDictionary<int, SkillConfig> mSkillConfig = [];
    public static readonly OrderedDictionary<int, Buff> mBuffConfig = [];
    public static readonly OrderedDictionary<int, ScienceData> mScienceData = [];
    public static readonly OrderedDictionary<int, AiScienceConfig> mAiScienceConfig = [];

    // Campaign, events, endless mode.
    public static readonly OrderedDictionary<int, chapterData> mChapterData = [];
    public static readonly OrderedDictionary<game_ChapterState, List<LevelData>> mLevelDatas = [];
    public static readonly OrderedDictionary<int, levelStarTast> mLevelTasks = [];
    public static readonly OrderedDictionary<int, Cinema> mCiname = [];
    public static readonly OrderedDictionary<int, ActiveChapterData> mActiveChapterData = [];
    public static readonly OrderedDictionary<int, EndLessLevelData> mEndLessLevelDataConfig = [];

    // Challenge mode.
    public static readonly OrderedDictionary<int, chapterData> mChallengeChapterData = [];
    public static readonly OrderedDictionary<game_ChapterState, List<LevelData>> mChallengeLevelDatas = [];
    public static readonly OrderedDictionary<int, ChallengeBuff> mChallengeBuffData = [];
    public static readonly OrderedDictionary<int, ChallengeRandomBuffPool> mRandomBuffPoolData = [];
    public static readonly OrderedDictionary<int, ProductConfig> mChallengeProductConfig = [];
    public static readonly OrderedDictionary<int, ChallengeRewardLimit> mChallengeRewardLimitData = [];

    // Shop, rewards, tasks.
    public static readonly OrderedDictionary<int, ShopData> mShopData = [];
    public static readonly OrderedDictionary<int, ChapterGift> mChapterGiftDatas = [];
    public static readonly OrderedDictionary<int, DailyRewardGroupData> mDailyReward = [];
    public static readonly OrderedDictionary<int, MonthlyCardRewardItemData> mMonthlyCardConfig = [];
    public static readonly OrderedDictionary<int, StarGiftConfig> mStarGiftConfig = [];
    public static readonly OrderedDictionary<int, MedalData> mMedalData = [];
    public static readonly OrderedDictionary<int, DailyTaskConfig> mDailyTaskConfig = [];
    public static readonly OrderedDictionary<int, SevenDayTaskConfig> mSevenDayConfig = [];
    public static readonly OrderedDictionary<int, NovicePlayerTask> mNovicePlayerTask = [];

    // The rest.
    public static readonly OrderedDictionary<int, ScatterParamData> mScatterParamConfig = [];
    public static readonly OrderedDictionary<int, HelpData> mHelpData = [];
    public static readonly OrderedDictionary<int, QuestionnaireConfig> mQuestionnaireData = [];

    static void Reset()
    {
        foreach (var table in typeof(GameConfigData).GetFields()) ((IDictionary)table.GetValue(null)!).Clear();
    }
}
