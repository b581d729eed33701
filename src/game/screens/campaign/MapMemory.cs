/// <summary>Where the map opens: on the battle that the player comes from, else as he left it, and first of all on the furthest.</summary>
static class MapMemory
{
    const string ChapterKey = "map_chapter", ZoomKey = "map_zoom", EastKey = "map_east", NorthKey = "map_north", SeenKey = "map_seen_";

    static Preferences Kept => World.Current.Preferences;

    /// <summary>The chapter whose map lies on the table, or lay there last in this run.</summary>
    static game_ChapterState? shown;

    /// <summary>The player has been to the map in this run. Before that it opens on his furthest battle.</summary>
    static bool hasBeenThere;

    /// <summary>The battle of the campaign that he comes back from.</summary>
    static (game_ChapterState Chapter, int Level)? fought;

    /// <summary>The rolls at the left have told their names in this run.</summary>
    public static bool KnowsRolls { get; set; }

    static void Reset() => (shown, hasBeenThere, fought, KnowsRolls) = (null, false, null, false);

    /// <summary>The chapter of the map, also while a page over it shows another. One that is not open any more, after another player's file was taken up, leads to the furthest.</summary>
    public static game_ChapterState Chapter
    {
        set => shown = value;
        get
        {
            var chapter = fought is { } battle ? (int)battle.Chapter : shown is { } lying ? (int)lying : hasBeenThere ? Kept.Get(ChapterKey, 0) : 0;
            return (game_ChapterState)(chapter is >= 1 and <= 12 && PlayerData.isUnlockChapter(chapter) ? chapter : PlayerData.getLastChapterIdx());
        }
    }

    /// <summary>The player leaves a battle: the map opens on it.</summary>
    public static void ComeFrom(BattleStart battle)
    {
        if (battle is { Mode: GameMode.GAME_MODE_MISSION or GameMode.GAME_MODE_CONQUER, IsLesson: false, Level: >= 0, Chapter: >= game_ChapterState.game_ChapterOne and <= game_ChapterState.game_ChapterTwelve }) fought = (battle.Chapter, battle.Level);
    }

    /// <summary>That battle, once.</summary>
    public static int? TakeFought(game_ChapterState chapter)
    {
        var level = fought?.Chapter == chapter ? fought?.Level : null;
        fought = null;
        return level;
    }

    /// <summary>None for a chapter that was not the last one looked at.</summary>
    public static (Vector2 Middle, float Zoom)? PlaceIn(game_ChapterState chapter) =>
        hasBeenThere && Kept.Get(ChapterKey, 0) == (int)chapter && Kept.Get(ZoomKey, 0f) is > 0 and var zoom ? (new(Kept.Get(EastKey, 0f), Kept.Get(NorthKey, 0f)), zoom) : null;

    /// <summary>It reaches the disk with the next change that matters, at the latest when the game ends.</summary>
    public static void Remember(game_ChapterState chapter, Vector2 middle, float zoom)
    {
        hasBeenThere = true;
        Kept.Set(ChapterKey, (int)chapter);
        Kept.Set(EastKey, middle.X);
        Kept.Set(NorthKey, middle.Y);
        Kept.Set(ZoomKey, zoom);
    }

    /// <summary>Whether a battle has become open since the player last saw this chapter. Said once.</summary>
    public static bool IsNew(game_ChapterState chapter, int openLevel)
    {
        var key = SeenKey + (int)chapter;
        var seen = Kept.Get(key, 0);
        if (seen >= openLevel) return false;
        Kept.Set(key, openLevel);
        return true;
    }
}
