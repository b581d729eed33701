/// <summary>
/// The story of each chapter is told once, when it opens; after the last battle the map says what remains. What is still to be told stands in the player's file,
/// beside the guides: who was further before there were such stories hears none of the old ones.
/// </summary>
public static class ChapterTales
{
    /// <summary>After the twelve chapters: what remains to be done.</summary>
    public const int Epilogue = 13;

    const int Opened = 20000, Told = 21000;

    internal static void Open(int chapter) => PlayerData.addTeachPoint(Opened + chapter);

    /// <summary>Who has heard a later story needs none before it.</summary>
    public static bool IsDue(int chapter) =>
        PlayerData.isTeachPointChecked(Opened + chapter) && !Enumerable.Range(chapter, Epilogue + 1 - chapter).Any(static told => PlayerData.isTeachPointChecked(Told + told));

    public static void HaveTold(int chapter)
    {
        PlayerData.addTeachPoint(Told + chapter);
        PlayerData.saveToFile();
    }

    /// <summary>Stars of the campaign that wait, battles never won from their other side, and gates of the challenge that are still shut.</summary>
    public static (int Stars, int Sides, int Gates) Remains()
    {
        var (stars, sides) = (0, 0);
        for (var chapter = game_ChapterState.game_ChapterOne; chapter <= game_ChapterState.game_ChapterTwelve; chapter++)
        {
            foreach (var (index, level) in GameConfigData.mLevelDatas[chapter].Index())
            {
                var won = PlayerData.getCurLevelStarNum(chapter, index);
                stars += level.mTaskIds.Count - won;
                if (won == 0 && level.mPreLevel != Global.invalid) sides++;
            }
        }
        var gates = GameConfigData.mChallengeLevelDatas[game_ChapterState.game_ChallengeChapter].Count(static level => !WasEverWon(level));
        return (stars, sides, gates);
    }

    /// <summary>True for a challenge that the player has won at any of its difficulties.</summary>
    static bool WasEverWon(LevelData level) => Enumerable.Range(1, 3).Any(difficulty => PlayerData.GetChallengeLevelStarByLevelId(level.mId, difficulty) != 0);
}
