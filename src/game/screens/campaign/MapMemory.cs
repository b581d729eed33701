/// <summary>Where the player left the world map, also from one run to the next.</summary>
static class MapMemory
{
    const string ChapterKey = "map_chapter", ZoomKey = "map_zoom", EastKey = "map_east", NorthKey = "map_north", SeenKey = "map_seen_{0}";

    static Preferences Kept => World.Current.Preferences;

    /// <summary>The chapter to open; one that is not open any more, after another player's file was taken up, leads to the first.</summary>
    public static game_ChapterState Chapter
    {
        get
        {
            var chapter = Kept.Get(ChapterKey, (int)game_ChapterState.game_ChapterOne);
            return (game_ChapterState)(chapter is >= 1 and <= 12 && PlayerData.isUnlockChapter(chapter) ? chapter : 1);
        }
    }

    /// <summary>None for a chapter that was not the last one looked at.</summary>
    public static (Vector2 Middle, float Zoom)? PlaceIn(game_ChapterState chapter) =>
        Kept.Get(ChapterKey, 0) == (int)chapter && Kept.Get(ZoomKey, 0f) is > 0 and var zoom ? (new(Kept.Get(EastKey, 0f), Kept.Get(NorthKey, 0f)), zoom) : null;

    /// <summary>It reaches the disk with the next change that matters, at the latest when the game ends.</summary>
    public static void Remember(game_ChapterState chapter, Vector2 middle, float zoom)
    {
        Kept.Set(ChapterKey, (int)chapter);
        Kept.Set(EastKey, middle.X);
        Kept.Set(NorthKey, middle.Y);
        Kept.Set(ZoomKey, zoom);
    }

    /// <summary>Whether a battle has become open since the player last saw this chapter. Said once.</summary>
    public static bool IsNew(game_ChapterState chapter, int openLevel)
    {
        var key = string.Format(System.Globalization.CultureInfo.InvariantCulture, SeenKey, (int)chapter);
        var seen = Kept.Get(key, 0);
        if (seen >= openLevel) return false;
        Kept.Set(key, openLevel);
        return true;
    }
}
