namespace vorn.Common;

/// <summary>How many levels each chapter of the campaign has.</summary>
static class LevelCounts
{
    const int Chapters = 12;

    public static bool IsOfCampaign(game_ChapterState chapter) => (int)chapter is >= 1 and <= Chapters;

    /// <summary>Levels with an icon count towards their chapter's length; those of no chapter and of events do not.</summary>
    public static bool IsCounted(LevelData level) => level.mLevelId >= 0
        && level.mChapter is not (game_ChapterState.game_ChapterNone or game_ChapterState.game_MaxChapter or game_ChapterState.game_ActivityChapter);

    /// <summary>Entry i belongs to chapter i + 1.</summary>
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
