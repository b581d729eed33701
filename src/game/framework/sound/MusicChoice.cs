/// <summary>Chooses the music for each part of the game. Battles name their own in "tables/music.tsv"; <see cref="Battle"/> is for those that do not.</summary>
static class MusicChoice
{
    public const string Title = "cover", OpeningTale = "open_bgm", Battle = "battle", Victory = "result_victory", Defeat = "result_defeat", Epilogue = "epilogue";

    /// <summary>The music of the chapter that the world map shows, or will show when the player comes there.</summary>
    public static string Map => ConstantData.m_chapter_music_bgm[MapMemory.Chapter];
}
