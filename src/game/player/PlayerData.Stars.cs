using System.Numerics;

/// <summary>The stars that the player won, and the level to which they raise him.</summary>
public static partial class PlayerData
{
    /// <summary>By the id of a level its stars, a bit each.</summary>
    public static readonly OrderedDictionary<int, int> startNum = [];

    /// <param name="star">0 to 2.</param>
    public static void updateStarNum(game_ChapterState chapter, int level, int star)
    {
        var levels = GameConfigData.mLevelDatas[chapter];
        if (level < levels.Count) startNum[levels[level].mId] = startNum.GetValueOrDefault(levels[level].mId) | 1 << star;
    }

    public static bool isGetStar(game_ChapterState chapter, int level, int star) => (StarsOf(chapter, level) >> star & 1) != 0;

    public static int getCurLevelStarNum(game_ChapterState chapter, int level) => BitOperations.PopCount((uint)StarsOf(chapter, level));

    static int StarsOf(game_ChapterState chapter, int level) =>
        GameConfigData.mLevelDatas[chapter].ElementAtOrDefault(level) is { } row ? startNum.GetValueOrDefault(row.mId) : 0;

    public static int getStarNum() => startNum.Values.Sum(static stars => BitOperations.PopCount((uint)stars));

    public static int getPlayerLevel()
    {
        var starsForLevel = Global.GetScatterParamWhole(ScatterParamType.star_for_player_level_up);
        return Global.GetScatterParamWhole(ScatterParamType.player_start_level) + (starsForLevel == 0 ? 0 : getStarNum() / starsForLevel);
    }
}
