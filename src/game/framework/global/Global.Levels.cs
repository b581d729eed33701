namespace vorn;

/// <summary>Questions about levels and chapters.</summary>
public static partial class Global
{
    /// <summary>What the name of a challenge's saved battle ends with.</summary>
    public const string ChallengeModeFilePath = "_challenge";

    /// <summary>Levels of the present chapter.</summary>
    [Outside] public static int getCountyLevelCount() => m_levelCount[(int)m_curSelectChapter - 1];

    /// <summary>Levels on the main line of a chapter.</summary>
    public static int getMissionCountInChapter(game_ChapterState chapter) => GameConfigData.mLevelDatas[chapter].Count(static level => level.mPreLevel == invalid);

    public static int getAllMissionCountInChapter(game_ChapterState chapter) => GameConfigData.mLevelDatas[chapter].Count;

    [Outside] public static bool canFightCurrentLevel(int level) => PlayerData.getOpenLevel(m_curSelectChapter) >= level;

    /// <summary>Whether the present battle may teach the player something.</summary>
    [Outside] public static bool isCanShowInBattleTeach() => Battles.Chosen.MayTeach;

    /// <summary>Whether a level is open, or the one that the other side plays has been left behind.</summary>
    [Outside] public static bool GetMissionOpen(int levelId)
    {
        foreach (var (chapter, levels) in GameConfigData.mLevelDatas)
        {
            if (chapter is < game_ChapterState.game_ChapterOne or > game_ChapterState.game_ChapterTwelve) continue;
            for (var i = 0; i < levels.Count; i++)
                if (levels[i].mId == levelId && PlayerData.getLevelState(chapter, i) || levels[i].mEnemyLevel == levelId && PlayerData.isUnlockChapter((int)chapter + 1)) return true;
        }
        return false;
    }

    /// <summary>Whether the player has a saved battle of this level.</summary>
    public static bool HasMissionFile(int level, game_ChapterState chapter) => LevelOf(chapter, level) != null && FileUtils.fileExists(MissionFile(level, chapter));

    /// <summary>A level by its place in the list of its chapter; null where there is none.</summary>
    public static LevelData? LevelOf(game_ChapterState chapter, int index) =>
        (chapter == game_ChapterState.game_ChallengeChapter ? GameConfigData.mChallengeLevelDatas : GameConfigData.mLevelDatas).GetValueOrDefault(chapter)?.ElementAtOrDefault(index);

    /// <summary>Where a level's battle is saved.</summary>
    public static string MissionFile(int level, game_ChapterState chapter) =>
        (chapter == game_ChapterState.game_ChallengeChapter ? BattleStart.OfChallenge(level, difficulty: 1) : BattleStart.Of(chapter, level)).SaveFile;
}
