/// <summary>Questions about single levels.</summary>
public static partial class PlayerData
{
    /// <summary>The place of a level in its chapter's list, or -1.</summary>
    public static int getLevelIndexInChapter(game_ChapterState chapter, int levelId) => GameConfigData.mLevelDatas[chapter].FindIndex(level => level.mId == levelId);

    /// <summary>Whether a level is open in the campaign and has a star.</summary>
    public static bool isOpenWithUnlockConditionLevelId(int levelId)
    {
        for (var chapter = game_ChapterState.game_ChapterOne; chapter <= game_ChapterState.game_ChapterTwelve; chapter++)
            if (isUnlockChapter((int)chapter) && getLevelIndexInChapter(chapter, levelId) is >= 0 and var index && getLevelState(chapter, index) && getCurLevelStarNum(chapter, index) > 0) return true;
        return false;
    }
}
