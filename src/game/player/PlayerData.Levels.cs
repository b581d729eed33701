/// <summary>Answers questions about single levels.</summary>
public static partial class PlayerData
{
    /// <summary>The index of a level in the list of its chapter; -1 if it is not there.</summary>
    public static int getLevelIndexInChapter(game_ChapterState chapter, int levelId) =>
        GameConfigData.mLevelDatas.GetValueOrDefault(chapter)?.FindIndex(level => level.mId == levelId) ?? -1;

    /// <summary>True when a level of the campaign is open and the player has won a star in it.</summary>
    public static bool isOpenWithUnlockConditionLevelId(int levelId)
    {
        for (var chapter = game_ChapterState.game_ChapterOne; chapter <= game_ChapterState.game_ChapterTwelve; chapter++)
            if (isUnlockChapter((int)chapter) && getLevelIndexInChapter(chapter, levelId) is >= 0 and var index && getLevelState(chapter, index) && getCurLevelStarNum(chapter, index) > 0) return true;
        return false;
    }
}
