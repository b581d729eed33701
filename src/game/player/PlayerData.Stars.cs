using System.Numerics;

/// <summary>The stars that the player won, the level to which they raise him, and what he took and learnt for them.</summary>
public static partial class PlayerData
{
    /// <summary>The bits that count as stars.</summary>
    const int StarBits = 0b111;

    /// <summary>By the id of a level its stars, a bit each.</summary>
    public static readonly OrderedDictionary<int, int> startNum = [];

    /// <summary>Gifts for stars that were taken, a bit each: 32 a word.</summary>
    public static readonly int[] mStarWarPass = new int[4];

    /// <summary>Strategy skills that the player learnt.</summary>
    public static readonly List<int> m_learnSkillIds = [];

    static void ResetStars()
    {
        startNum.Clear();
        Array.Clear(mStarWarPass);
        m_learnSkillIds.Clear();
    }

    /// <param name="star">0 to 2.</param>
    public static void updateStarNum(game_ChapterState chapter, int level, int star)
    {
        if (LevelAt(chapter, level) is { } row) startNum[row.mId] = startNum.GetValueOrDefault(row.mId) | 1 << star;
    }

    /// <returns>Whether the star is new.</returns>
    public static bool isUpdateStarNum(game_ChapterState chapter, int level, int star)
    {
        if (isGetStar(chapter, level, star)) return false;
        updateStarNum(chapter, level, star);
        return true;
    }

    [Outside] public static void clearNewLevelStarNum(game_ChapterState chapter, int level)
    {
        if (LevelAt(chapter, level) is { } row) startNum.Remove(row.mId);
    }

    public static bool isGetStar(game_ChapterState chapter, int level, int star) => (StarsOf(chapter, level) >> star & 1) != 0;

    public static int getCurLevelStarNum(game_ChapterState chapter, int level) => Count(StarsOf(chapter, level));

    static LevelData? LevelAt(game_ChapterState chapter, int level) => GameConfigData.mLevelDatas.GetValueOrDefault(chapter)?.ElementAtOrDefault(level);

    static int StarsOf(game_ChapterState chapter, int level) => LevelAt(chapter, level) is { } row ? startNum.GetValueOrDefault(row.mId) : 0;

    static int Count(int stars) => BitOperations.PopCount((uint)(stars & StarBits));

    /// <summary>Stars on the levels of a chapter that are behind the player.</summary>
    public static int getAllStarNum(game_ChapterState chapter) => Enumerable.Range(0, getOpenLevel(chapter)).Sum(level => getCurLevelStarNum(chapter, level));

    /// <summary>The same for the whole campaign.</summary>
    public static int getAllStarNum() => Enumerable.Range(1, Chapters).Sum(static chapter => getAllStarNum((game_ChapterState)chapter));

    /// <summary>All stars, wherever they were won.</summary>
    public static int getStarNum()
    {
        var sum = 0;
        foreach (var stars in startNum.Values) sum += Count(stars);
        return sum;
    }

    public static int getPlayerLevel()
    {
        var starsForLevel = StarsForLevel;
        return Global.GetScatterParamWhole(ScatterParamType.player_start_level) + (starsForLevel == 0 ? 0 : getStarNum() / starsForLevel);
    }

    /// <summary>Stars gathered towards the next level.</summary>
    public static int getPlayCurExp() => StarsForLevel is not 0 and var starsForLevel ? getStarNum() % starsForLevel : getStarNum();

    public static int getStarsToNextLevel() => StarsForLevel - getPlayCurExp();

    static int StarsForLevel => Global.GetScatterParamWhole(ScatterParamType.star_for_player_level_up);

    public static bool hasCustomSkill(int skillId) => m_learnSkillIds.Contains(skillId);

    public static void addCustomSkill(int skillId)
    {
        if (!hasCustomSkill(skillId)) m_learnSkillIds.Add(skillId);
    }
}
