/// <summary>Which piece plays where. Battles name their own in "tables/music.tsv"; <see cref="Battle"/> is for all others.</summary>
static class MusicChoice
{
    public const string Title = "cover", OpeningTale = "open_bgm", Battle = "battle", Victory = "result_victory", Defeat = "result_defeat", Epilogue = "epilogue";

    /// <summary>Of the chapter whose map lies on the table, or will when the player comes there.</summary>
    public static string Map => ConstantData.m_chapter_music_bgm[MapMemory.Chapter];
}
