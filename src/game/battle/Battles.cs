/// <summary>The ways into a battle and out of it.</summary>
public static class Battles
{
    public const string Scene = "GameScene";

    /// <summary>The battle that is being prepared, being fought, or was fought last.</summary>
    public static BattleStart Chosen = new();

    /// <summary>The player makes his army stronger after a defeat. When he comes to the map next, the lost battle waits for him.</summary>
    internal static bool IsTriedAgain;

    static void Reset() => (Chosen, IsTriedAgain) = (new(), false);

    /// <summary>Opens a battle directly, without the loading screen.</summary>
    /// <exception cref="ArgumentException">There is no such board.</exception>
    public static void Open(World world, BattleStart start)
    {
        Chosen = start;
        var made = Create(world, start.Board) ?? throw new ArgumentException($"There is no level \"{start.Board}\". There are: {string.Join(", ", Names(world))}.");
        BeginWhenOpen(world, made);
        world.LoadScene(Scene);
    }

    /// <inheritdoc cref="Open(World, BattleStart)"/>
    /// <param name="board">The name of its board, such as "Level_101".</param>
    public static void Open(World world, string board) => Open(world, BattleStart.On(board));

    /// <summary>Opens a battle with its introduction.</summary>
    public static void Enter(BattleStart start)
    {
        LeaveBoard();
        Chosen = start;
        World.Current.LoadScene("LoadingScene");
    }

    /// <summary>Switches the board on as soon as the battle's scene is there.</summary>
    public static void BeginWhenOpen(World world, SceneObject board, Action? begun = null)
    {
        // The battle opens its own screen.
        UIManager.next_PrefabView = View_Id.None;
        world.SceneLoaded += Begin;

        void Begin(string scene)
        {
            if (scene != Scene) return;
            world.SceneLoaded -= Begin;
            // The player may have gone back from the introduction.
            if (!board.Alive()) return;
            board.Active = true;
            begun?.Invoke();
        }
    }

    /// <summary>The level's board, switched off until its scene is open. None where there is no such level.</summary>
    /// <exception cref="InvalidDataException">The level is damaged.</exception>
    /// <exception cref="LostBattleException">The saved battle is.</exception>
    /// <exception cref="HeldFileException">Another program holds the saved battle.</exception>
    public static SceneObject? Create(World world, string board)
    {
        if (!Exists(board) || world.Resources.Template("Levels/" + board) is not { } template) return null;
        // There is one battle at a time: what it shares with its units and its screen belongs to the one that begins.
        foreach (var running in world.FindAll<BoardLogic>()) running.End();
        LeaveBoard();
        var made = world.Create(template);
        if (made.Get<BoardLogic>()?.Fault is { } fault)
        {
            made.Destroy();
            throw fault;
        }
        world.Keep(made);
        made.Active = false;
        return made;
    }

    /// <summary>Back to where battles are chosen: the world map, for those of an event with its page; from the lesson to the screen that it names.</summary>
    /// <param name="visit">What the map shows, if it is something else.</param>
    public static void Leave(MapVisit? visit = null)
    {
        if (Chosen.IsLesson) LeaveTo(Chosen.LeadsTo);
        else LeaveTo(View_Id.bigMap, (visit ?? PageOfEvent()) is { } shown ? uiParam.Of(shown) : null);
    }

    /// <summary>For the world map: opens the page of the event to which the present battle belongs, if it belongs to one.</summary>
    public static MapVisit? PageOfEvent() => Chosen is { Mode: GameMode.GAME_MODE_MISSION, Chapter: game_ChapterState.game_ActivityChapter, Level: var level }
        ? new(Event: level < Global.mChristmasLevelIdx ? View_Id.ui_Anniversary : View_Id.ui_ChristmasActivities2022) : null;

    /// <summary>For the world map: opens the preparation of the present battle again, if it has one.</summary>
    public static MapVisit? WayToPreparation()
    {
        if (Chosen is not { Mode: not GameMode.GAME_MODE_CONQUER, IsLesson: false, Row: not null }) return null;
        if (PageOfEvent() is { } page) return page with { Level = Chosen.Level };
        Global.isNeedToJumpLevel = true;
        return new(Chosen.Chapter, Chosen.Level);
    }

    /// <summary>From the battle to a screen.</summary>
    public static void LeaveTo(View_Id view, uiParam? param = null)
    {
        MapMemory.ComeFrom(Chosen);
        LeaveBoard();
        (UIManager.next_PrefabView, UIManager.next_Param) = (view, param);
        World.Current.LoadScene("UIScene");
    }

    static void LeaveBoard()
    {
        foreach (var board in World.Current.FindAll<BoardLogic>().ToArray()) board.Object.Destroy();
    }

    public static bool Exists(string board) => World.Current.Resources.Has("Levels/" + board);

    /// <summary>The levels that there are.</summary>
    public static IEnumerable<string> Names(World world) => world.Resources.Below("Levels/").Select(static path => path["Levels/".Length..]);

    /// <summary>What a battle on this board is made of.</summary>
    public static IEnumerable<string> Templates(World world, string board) =>
        world.Resources.Below("Prefabs/").Where(static path => !path.StartsWith("Prefabs/uiPrefab/", StringComparison.Ordinal))
            .Prepend("Levels/" + board).Append("Prefabs/uiPrefab/GameUI").Append("Scenes/" + Scene);

    /// <summary>
    /// Reads a level for nothing, on a worker: the code for it is compiled then, which takes longer than the reading,
    /// and the board reads it quickly.
    /// </summary>
    /// <returns>The level as it begins; none if it is damaged.</returns>
    public static BoardData? Rehearse(World world, string board)
    {
        try
        {
            return BoardData.loadFromFile(world.Folders.Streaming + Folders.Inside(board) + ".assets", new SceneObject(board));
        }
        catch (InvalidDataException)
        {
            // Whoever reads it in earnest says so.
            return null;
        }
    }
}
