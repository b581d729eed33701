/// <summary>
/// Remembers where the world map opens: at the battle from which the player comes, or else where he left the map. At the start of the game it opens at the
/// battle that he has left unfinished, or else at his furthest one.
/// </summary>
static class MapMemory
{
    /// <summary>The chapter whose map was shown last since the game was started.</summary>
    static game_ChapterState? shown;

    /// <summary>The part of the map that the player saw last, and its zoom; null until he has left the map for the first time since the game was started.</summary>
    static (game_ChapterState Chapter, Vector2 Middle, float Zoom)? left;

    /// <summary>The battle of the campaign from which the player comes back; null if he comes from elsewhere.</summary>
    static BattleStart? fought;

    /// <summary>The saved battle of the campaign, until the player has left the map; null if there is none.</summary>
    static BattleStart? Waiting => Saved(IsOnMap);

    /// <summary>True when the map opens with the gates of the challenge: the player was there last, or has left a battle unfinished there before the start of the game.</summary>
    public static bool IsAtGates => Global.mCurGameMode == GameMode.GAME_MODE_CHALLENGE || Saved(static battle => battle.Mode == GameMode.GAME_MODE_CHALLENGE) != null;

    static BattleStart? Saved(Func<BattleStart, bool> isWanted) =>
        left != null ? null : PendingBattle.Files().Select(BattleStart.SavedIn).OfType<BattleStart>().FirstOrDefault(isWanted);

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
    public static void Forget() => (shown, left, fought, isOnPage) = (null, null, null, false);

    /// <summary>The chapter with which the map opens. If it is locked, the player's furthest chapter is taken.</summary>
    public static game_ChapterState Chapter
    {
        set => shown = value;
        get
        {
            var chapter = (int)(fought?.Chapter ?? shown ?? Waiting?.Chapter ?? game_ChapterState.game_ChapterNone);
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
    public static (Vector2 Middle, float Zoom)? PlaceIn(game_ChapterState chapter) => left is var (seen, middle, zoom) && seen == chapter ? (middle, zoom) : null;

    /// <summary>Remembers which part of the map the player sees.</summary>
    public static void Remember(game_ChapterState chapter, Vector2 middle, float zoom) => left = (chapter, middle, zoom);

    /// <summary>True when a battle has become open since the player last saw this chapter. The next call returns false.</summary>
    public static bool IsNew(game_ChapterState chapter, int openLevel)
    {
        var (kept, key) = (World.Current.Preferences, $"map_seen_{(int)chapter}");
        if (kept.Get(key, 0) >= openLevel) return false;
        kept.Set(key, openLevel);
        return true;
    }
}
