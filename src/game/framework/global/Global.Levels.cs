namespace vorn;

/// <summary>Tells how many levels a chapter has, and which of them are open or saved.</summary>
public static partial class Global
{
    /// <summary>The ending of the file name of a saved challenge battle.</summary>
    public const string ChallengeModeFilePath = "_challenge";

    /// <summary>The number of levels in the present chapter.</summary>
    [Outside] public static int getCountyLevelCount() => m_levelCount[(int)m_curSelectChapter - 1];

    /// <summary>The number of levels on the main line of a chapter, without its side levels.</summary>
    public static int getMissionCountInChapter(game_ChapterState chapter) => GameConfigData.mLevelDatas[chapter].Count(static level => level.mPreLevel == invalid);

    public static int getAllMissionCountInChapter(game_ChapterState chapter) => GameConfigData.mLevelDatas[chapter].Count;

    [Outside] public static bool canFightCurrentLevel(int level) => PlayerData.getOpenLevel(m_curSelectChapter) >= level;

    /// <summary>True when the chosen battle may show lessons to the player.</summary>
    [Outside] public static bool isCanShowInBattleTeach() => Battles.Chosen.MayTeach;

    /// <summary>True when a level is open to the player. A level of the other side counts as open when the player has finished its chapter.</summary>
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

    /// <summary>True when the player has a saved battle of this level that is not over.</summary>
    public static bool HasMissionFile(int level, game_ChapterState chapter) => LevelOf(chapter, level) != null && PlayerData.HasBattle(MissionFile(level, chapter));

    /// <summary>The level at a place in the list of its chapter, from 0; null if there is none.</summary>
    public static LevelData? LevelOf(game_ChapterState chapter, int index) =>
        (chapter == game_ChapterState.game_ChallengeChapter ? GameConfigData.mChallengeLevelDatas : GameConfigData.mLevelDatas).GetValueOrDefault(chapter)?.ElementAtOrDefault(index);

    /// <summary>The path of the file in which a battle of this level is saved.</summary>
    public static string MissionFile(int level, game_ChapterState chapter) =>
        (chapter == game_ChapterState.game_ChallengeChapter ? BattleStart.OfChallenge(level, difficulty: 1) : BattleStart.Of(chapter, level)).SaveFile;
}
