namespace vorn.Common;

/// <summary>How many levels each chapter of the campaign has.</summary>
static class LevelCounts
{
    const int Chapters = 12;

    public static bool IsOfCampaign(game_ChapterState chapter) => (int)chapter is >= 1 and <= Chapters;

    /// <summary>True when a level counts towards the length of its chapter. Levels without an icon do not count, nor do those of events or without a chapter.</summary>
    public static bool IsCounted(LevelData level) => level.mLevelId >= 0
        && level.mChapter is not (game_ChapterState.game_ChapterNone or game_ChapterState.game_MaxChapter or game_ChapterState.game_ActivityChapter);

    /// <summary>Counts all levels of each chapter. Entry 0 is the first chapter.</summary>
    public static int[] All(Table<game_ChapterState, List<LevelData>> levels) => Count(levels, _ => true);

    public static int[] WithIcon(Table<game_ChapterState, List<LevelData>> levels) => Count(levels, IsCounted);

    static int[] Count(Table<game_ChapterState, List<LevelData>> levels, Predicate<LevelData> counts)
    {
        var numbers = new int[Chapters];
        for (var i = 0; i < Chapters; i++)
            if (levels.TryGetValue((game_ChapterState)(i + 1), out var chapter)) numbers[i] = chapter.FindAll(counts).Count;
        return numbers;
    }
}
