using System.Numerics;

/// <summary>The player's stars, the level that he has reached by them, and what he has taken and learnt for them.</summary>
public static partial class PlayerData
{
    /// <summary>The bits of a number in <see cref="startNum"/> that count as stars: a level has three.</summary>
    const int StarBits = 0b111;

    /// <summary>The player's stars, one bit for each, by the id of the level.</summary>
    public static readonly OrderedDictionary<int, int> startNum = [];

    /// <summary>The gifts for stars that the player has taken, one bit for each. Each number has 32 of them.</summary>
    public static readonly int[] mStarWarPass = new int[4];

    /// <summary>The ids of the strategy skills that the player has learnt.</summary>
    public static readonly List<int> m_learnSkillIds = [];

    static void ResetStars()
    {
        startNum.Clear();
        Array.Clear(mStarWarPass);
        m_learnSkillIds.Clear();
    }

    /// <param name="star">The number of the star in its level, from 0 to 2.</param>
    public static void updateStarNum(game_ChapterState chapter, int level, int star)
    {
        if (LevelAt(chapter, level) is { } row) startNum[row.mId] = startNum.GetValueOrDefault(row.mId) | 1 << star;
    }

    /// <returns>True when the player did not have this star yet.</returns>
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

    /// <summary>The number of stars that the player has on the finished levels of a chapter.</summary>
    public static int getAllStarNum(game_ChapterState chapter) => Enumerable.Range(0, getOpenLevel(chapter)).Sum(level => getCurLevelStarNum(chapter, level));

    /// <summary>The number of stars that the player has on the finished levels of the whole campaign.</summary>
    public static int getAllStarNum() => Enumerable.Range(1, Chapters).Sum(static chapter => getAllStarNum((game_ChapterState)chapter));

    /// <summary>The number of all the player's stars, in events, too.</summary>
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

    /// <summary>The number of stars that the player has gathered since he reached his present level.</summary>
    public static int getPlayCurExp() => StarsForLevel is not 0 and var starsForLevel ? getStarNum() % starsForLevel : getStarNum();

    public static int getStarsToNextLevel() => StarsForLevel - getPlayCurExp();

    static int StarsForLevel => Global.GetScatterParamWhole(ScatterParamType.star_for_player_level_up);

    public static bool hasCustomSkill(int skillId) => m_learnSkillIds.Contains(skillId);

    public static void addCustomSkill(int skillId)
    {
        if (!hasCustomSkill(skillId)) m_learnSkillIds.Add(skillId);
    }
}
