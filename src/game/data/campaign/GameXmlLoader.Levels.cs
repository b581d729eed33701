/*
 * Reads the levels of the campaign, the challenge mode and the endless mode, and the tasks that
 * levels refer to by id. Campaign and challenge levels share ReadLevel for their common columns,
 * add their own through a with expression, and are grouped by chapter in FillLevels. Endless
 * levels and tasks are flat tables keyed by id. A fault in a row that is read is thrown and ends
 * the loading.
 */
using System.Numerics;

namespace vorn.Common;

public static partial class GameXmlLoader
{
    public static void ParserLevelData(Table<game_ChapterState, List<LevelData>> levels) => FillLevels(levels, "level", row =>
    {
        var level = ReadLevel(row) with
        {
            mFirstExtraRewardDic = ExtraRewards(row, "ADrewardFirst"),
            mReExtraRewardDic = ExtraRewards(row, "ADrewardRe"),
        };
        // LevelCounts looks only at chapters 1 to 12, so a counted level elsewhere would be
        // missing from every total. A level with a negative romeOrder, or in one of the chapters
        // that IsCounted exempts, passes.
        if (LevelCounts.IsCounted(level) && !LevelCounts.IsOfCampaign(level.mChapter))
            throw row.Fault("chapter", $"there is no chapter {(int)level.mChapter} in the campaign");
        return level;
    });

    /// <summary>
    /// These levels are grouped by the chapter column too; challengeChapter is only stored in the
    /// level. The check against the campaign's chapters is not made here.
    /// </summary>
    public static void ParserChallengeLevelData(Table<game_ChapterState, List<LevelData>> levels) => FillLevels(levels, "challengeLevel", row => ReadLevel(row) with
    {
        mChallengeChapterID = row.Int("challengeChapter"),
        mChallenge_RewardTypes = row.IntsOrEmpty("rewardType"),
        mChallenge_RewardIds = row.IntsOrEmpty("rewardId"),
        mChallenge_RewardNums = row.IntGroups("rewardNum"),
        mChallenge_GetCondition = row.IntsOrEmpty("getCondition"),
        mChallenge_FixedLevel = row.IntsOrEmpty("fixedLevel"),
        mChallenge_TargetCamp = row.Int("targeCamp"),
        mChallenge_CommonRewardType = row.IntGroups("commonRewardType"),
        mChallenge_CommonRewardCount = row.IntGroups("commonRewardNum"),
        mChallenge_VIPMultiple = row.IntGroups("vipMultiple"),
    });

    /// <summary>Reads levels and sorts them by their chapters, in the order of the table. Hidden levels are left out.</summary>
    static void FillLevels(Table<game_ChapterState, List<LevelData>> levels, string table, Func<TableRow, LevelData> read)
    {
        // Emptied first, because the lists are appended to: a second load would otherwise double
        // each chapter.
        levels.Clear();
        Each(Translated(table), "Levels", "Item", row =>
        {
            // Tested before the row is read, so faults in the other columns of a hidden level go
            // unnoticed, in contrast to hidden chapters.
            if (row.Int("visibility") == 0) return;
            var level = read(row);
            // A list is made when the first visible level of its chapter turns up. A chapter
            // without one has no entry, so look it up with TryGetValue.
            if (!levels.TryGetValue(level.mChapter, out var chapter)) levels.Add(level.mChapter, chapter = []);
            chapter.Add(level);
        });
    }

    /// <summary>
    /// The direction column holds a pair: first the way the player's units face, then the enemies'.
    /// The romeOrder column becomes mLevelId, which decides in LevelCounts whether the level
    /// counts.
    /// </summary>
    static LevelData ReadLevel(TableRow row) => new()
    {
        mId = row.Int("id"),
        missionId = row.Int("mission_id"),
        mName = row.Text("name"),
        mDescrib = row.Text("describ"),
        m_country = (CountryType)row.Int("country"),
        mChapter = (game_ChapterState)row.Int("chapter"),
        mLevelId = row.Int("romeOrder"),
        mEnemyLevel = row.Int("enemyLevel"),
        mPreLevel = row.Int("preLevel"),
        mUnlockCondition = row.Int("unlockCondition"),
        mIconType = row.Int("iconType"),
        mGeneralLh = row.Int("loading_general"),
        mMaxLegionNum = row.Int("legionNum"),
        mLevelMapPos = MapPosition(row),
        mTaskIds = row.Ints("taskIds"),
        mPlayerUnitInitDir = row.IntPair("direction").First,
        mEnemyUnitInitDir = row.IntPair("direction").Second,
        mPrefab = row.Text("prefab"),
        mMusic = row.Text("bgmusic"),
        m_population = row.Int("population"),
        mMoneyReward = row.Int("moneyReward"),
        mMedalBouns = row.Ints("medalReward"),
        mEndCinema = row.Int("endCinema"),
        m_GameTeachTask = row.OptionalInts("gameTeachTask"),
    };

    static Vector2 MapPosition(TableRow row)
    {
        // An empty text or a lone -1 is no pair, so it must be caught before IntPair. The result
        // is then (0, 0), which callers cannot tell from a position written as zeros.
        if (row.Text("iconPosition") is "" or "-1") return default;
        var (x, y) = row.IntPair("iconPosition");
        return new(x, y);
    }

    /// <summary>Reads rewards, written as "type,amount;…". An empty text is an empty list; without the attribute the result is null.</summary>
    static Dictionary<int, int>? ExtraRewards(TableRow row, string attribute)
    {
        // The caller can tell a missing attribute (null) from one that grants nothing (an empty
        // dictionary).
        if (row.OptionalText(attribute) is not { } text) return null;
        var rewards = new Dictionary<int, int>();
        // Splitting an empty text yields one empty entry, which is removed only in that case. In
        // any other text empty entries stay, so the end of "1,50;" reaches ToIntPair instead of
        // being passed over.
        foreach (var entry in text.Split(';', text.Length == 0 ? StringSplitOptions.RemoveEmptyEntries : 0))
        {
            var (type, amount) = row.ToIntPair(attribute, entry);
            // "1,50;2,3" gives 50 of type 1 and 3 of type 2, while "1,50;1,20" is reported as a
            // fault, so that neither amount silently wins.
            if (!rewards.TryAdd(type, amount)) throw row.Fault(attribute, $"{type} stands there twice");
        }
        return rewards;
    }

    public static void ParserLevelTask(Table<int, levelStarTast> tasks) =>
        Fill(tasks, Translated("levelTask"), "Tasks", "Item", "id", (row, id) => new()
        {
            mId = id,
            mDescrib = row.Text("describ"),
            mType = (level_task)row.Int("type"),
            mValue = row.Ints("value"),
        });

    /// <summary>
    /// The columns harder and lent may be left out and then count as 0, which leaves enemies and
    /// allies at their campaign levels.
    /// </summary>
    public static void ParserEndLessLevelDataConfig(Table<int, EndLessLevelData> levels) =>
        Fill(levels, Translated("level_endless"), "Levels", "Item", "id", (row, id) =>
        {
            var (player, enemy) = row.IntPair("direction");
            return new()
            {
                mId = id,
                mName = row.Text("name"),
                mDescrib = row.Text("describ"),
                mTaskIds = row.Ints("taskIds"),
                mPrefab = row.Text("prefab"),
                mPlayerUnitInitDir = player,
                mEnemyUnitInitDir = enemy,
                mNextLevelId = row.Int("nextLevelId"),
                mHarder = row.OptionalInt("harder", 0),
                mLent = row.OptionalInt("lent", 0),
                mMusic = row.Text("bgmusic"),
                mPopulation = row.Int("population"),
                mRewardPieces = row.Ints("rewardPieces"),
                mGeneralLh = row.Int("loading_general"),
            };
        });
}
