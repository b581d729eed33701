/// <summary>
/// Remembers where the world map opens: at the battle from which the player comes, or else where he left the map. At the start of the game it opens at the
/// battle that he has left unfinished, or else at his furthest one.
/// </summary>
static class MapMemory
{
    const string ChapterKey = "map_chapter", ZoomKey = "map_zoom", EastKey = "map_east", NorthKey = "map_north", SeenKey = "map_seen_";

    static Preferences Kept => World.Current.Preferences;

    /// <summary>The chapter whose map was shown last since the game was started.</summary>
    static game_ChapterState? shown;

    /// <summary>True when the player has seen the map since the game was started.</summary>
    static bool hasBeenThere;

    /// <summary>The battle of the campaign from which the player comes back; null if he comes from elsewhere.</summary>
    static BattleStart? fought;

    /// <summary>The saved battle of the campaign, as long as the player has not seen the map; null if there is none.</summary>
    static BattleStart? Waiting => hasBeenThere ? null : PendingBattle.Files().Select(BattleStart.SavedIn).FirstOrDefault(static battle => battle is { } saved && IsOnMap(saved));

    /// <summary>True when the rolls at the left edge have shown their names since the game was started.</summary>
    public static bool KnowsRolls { get; set; }

    /// <summary>True when the player has left the map for one of its pages, such as that of the generals, from which he comes back.</summary>
    static bool isOnPage;

    static void Reset()
    {
        Forget();
        KnowsRolls = false;
    }

    public static void GoToPage() => isOnPage = true;

    /// <summary>True when the player only comes back to the map from one of its pages. The next call returns false.</summary>
    public static bool TakeWayBack()
    {
        var isBack = isOnPage;
        isOnPage = false;
        return isBack;
    }

    /// <summary>Lets the map open at the player's furthest battle, as at the start of the game, because another army has come.</summary>
    public static void Forget() => (shown, hasBeenThere, fought, isOnPage) = (null, false, null, false);

    /// <summary>The chapter with which the map opens. If it is locked, the player's furthest chapter is taken.</summary>
    public static game_ChapterState Chapter
    {
        set => shown = value;
        get
        {
            var chapter = (int?)(fought?.Chapter ?? shown ?? Waiting?.Chapter) ?? (hasBeenThere ? Kept.Get(ChapterKey, 0) : 0);
            return (game_ChapterState)(chapter is >= 1 and <= 12 && PlayerData.isUnlockChapter(chapter) ? chapter : PlayerData.getLastChapterIdx());
        }
    }

    /// <summary>Notes that the player leaves this battle, so that the map opens there.</summary>
    public static void ComeFrom(BattleStart battle)
    {
        if (IsOnMap(battle)) fought = battle;
    }

    static bool IsOnMap(BattleStart battle) => battle is { Level: >= 0, Chapter: >= game_ChapterState.game_ChapterOne and <= game_ChapterState.game_ChapterTwelve }
        and { Mode: GameMode.GAME_MODE_MISSION or GameMode.GAME_MODE_CONQUER, IsLesson: false };

    /// <summary>Returns the battle at which the map opens, and forgets it. Null if it belongs to another chapter.</summary>
    public static int? TakeFought(game_ChapterState chapter)
    {
        var battle = fought ?? Waiting;
        var level = battle?.Chapter == chapter ? battle.Level : (int?)null;
        fought = null;
        return level;
    }

    /// <summary>The part of the map that the player saw last, and its zoom. Null if he last looked at another chapter.</summary>
    public static (Vector2 Middle, float Zoom)? PlaceIn(game_ChapterState chapter) =>
        hasBeenThere && Kept.Get(ChapterKey, 0) == (int)chapter && Kept.Get(ZoomKey, 0f) is > 0 and var zoom ? (new(Kept.Get(EastKey, 0f), Kept.Get(NorthKey, 0f)), zoom) : null;

    /// <summary>Remembers which part of the map the player sees. It is written to the disk together with the next important change, or when the game ends.</summary>
    public static void Remember(game_ChapterState chapter, Vector2 middle, float zoom)
    {
        hasBeenThere = true;
        Kept.Set(ChapterKey, (int)chapter);
        Kept.Set(EastKey, middle.X);
        Kept.Set(NorthKey, middle.Y);
        Kept.Set(ZoomKey, zoom);
    }

    /// <summary>True when a battle has become open since the player last saw this chapter. The next call returns false.</summary>
    public static bool IsNew(game_ChapterState chapter, int openLevel)
    {
        var key = SeenKey + (int)chapter;
        var seen = Kept.Get(key, 0);
        if (seen >= openLevel) return false;
        Kept.Set(key, openLevel);
        return true;
    }
}
