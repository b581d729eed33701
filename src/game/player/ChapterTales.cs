/// <summary>
/// Tells the story of each chapter once, when the chapter opens. After the last battle the map says what remains to be done. The player's file remembers, beside
/// the guides, which stories are still to be told. Players who were further before the game had these stories do not see the old ones.
/// </summary>
public static class ChapterTales
{
    /// <summary>The number of the story after the twelve chapters, which says what remains to be done.</summary>
    public const int Epilogue = 13;

    const int Opened = 20000, Told = 21000;

    internal static void Open(int chapter) => PlayerData.addTeachPoint(Opened + chapter);

    /// <summary>True when the story of a chapter is still to be told. A player who has seen a later story needs none before it.</summary>
    public static bool IsDue(int chapter) =>
        PlayerData.isTeachPointChecked(Opened + chapter) && !Enumerable.Range(chapter, Epilogue + 1 - chapter).Any(static told => PlayerData.isTeachPointChecked(Told + told));

    public static void HaveTold(int chapter)
    {
        PlayerData.addTeachPoint(Told + chapter);
        PlayerData.saveToFile();
    }

    /// <summary>What remains to be done: stars of the campaign, battles that the player has never won from their other side, and challenges that he has never won.</summary>
    public static (int Stars, int Sides, int Gates) Remains()
    {
        var (stars, sides) = (0, 0);
        for (var chapter = game_ChapterState.game_ChapterOne; chapter <= game_ChapterState.game_ChapterTwelve; chapter++)
        {
            stars += StarsLeft(chapter);
            foreach (var (index, level) in GameConfigData.mLevelDatas[chapter].Index())
            {
                if (level.mPreLevel != Global.invalid && PlayerData.getCurLevelStarNum(chapter, index) == 0) sides++;
            }
        }
        var gates = GameConfigData.mChallengeLevelDatas[game_ChapterState.game_ChallengeChapter].Count(static level => PlayerData.MostChallengeStars(level.mId) == 0);
        return (stars, sides, gates);
    }

    /// <summary>The number of stars that the player can still win in a chapter, from both sides of its battles.</summary>
    public static int StarsLeft(game_ChapterState chapter) =>
        GameConfigData.mLevelDatas[chapter].Index().Sum(level => level.Item.mTaskIds.Count - PlayerData.getCurLevelStarNum(chapter, level.Index));
}
