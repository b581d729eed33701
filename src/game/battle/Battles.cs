/// <summary>Opens battles, and leads from a battle back to the other screens.</summary>
public static class Battles
{
    public const string Scene = "GameScene";

    /// <summary>The battle that is being prepared, being fought, or was fought last.</summary>
    public static BattleStart Chosen = new();

    /// <summary>True when the player goes to make his army stronger for <see cref="Chosen"/>. The world map then opens the preparation of that battle again.</summary>
    internal static bool IsTriedAgain;

    static void Reset() => (Chosen, IsTriedAgain) = (new(), false);

    /// <summary>Opens a battle directly, without the loading screen.</summary>
    /// <exception cref="ArgumentException">There is no board of this name.</exception>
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

    /// <summary>Switches the board on as soon as the scene of the battle is open.</summary>
    public static void BeginWhenOpen(World world, SceneObject board, Action? begun = null)
    {
        // The battle opens its own screen, so the scene must not open one.
        UIManager.next_PrefabView = View_Id.None;
        world.SceneLoaded += Begin;

        void Begin(string scene)
        {
            if (scene != Scene) return;
            world.SceneLoaded -= Begin;
            // The player may have left the introduction, which removes the board.
            if (!board.Alive()) return;
            board.Active = true;
            begun?.Invoke();
        }
    }

    /// <summary>Creates the level's board, switched off until its scene is open. Null if there is no such level.</summary>
    /// <exception cref="InvalidDataException">The file of the level or of the computer's plans is damaged, or another program has it open.</exception>
    /// <exception cref="LostBattleException">Nothing of the saved battle can be read.</exception>
    /// <exception cref="HeldFileException">Another program has the file of the saved battle open.</exception>
    public static SceneObject? Create(World world, string board)
    {
        if (!Exists(board) || world.Resources.Template("Levels/" + board) is not { } template) return null;
        // Units and screens share static data of the battle, so there can be only one. Any battle that still runs is ended first.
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

    /// <summary>Tells the player why a battle cannot be opened.</summary>
    /// <param name="fault">What <see cref="Create"/> has thrown, or the reader of such a file.</param>
    public static string WhyClosed(Exception fault) => (fault.InnerException as HeldFileException ?? fault) switch
    {
        HeldFileException held => Msg.WithPath("key_battleHeld", Path.GetFileName(held.Path)),
        LostBattleException { Forbidden: { } aside } => Msg.WithPath("key_battleForbidden", Path.GetFileName(aside)),
        LostBattleException => Msg.getMsgByKey("key_battleLost"),
        _ => Msg.getMsgByKey("key_levelDamaged"),
    };

    /// <summary>Tells the player why no battle can begin on a board; null when it can.</summary>
    public static string? WhyClosed(string board)
    {
        try
        {
            vorn.ai.AIManager.init();
            BoardData.loadFromFile(BattleStart.LevelFile(board), new SceneObject(board));
            return null;
        }
        catch (InvalidDataException exception)
        {
            return WhyClosed(exception);
        }
    }

    /// <summary>
    /// Goes back to where the player chose this battle: to the world map, or to the page of an event. The first lesson names its own next screen.
    /// </summary>
    /// <param name="visit">What the world map shows first. Null for the page of the battle's event, if there is one.</param>
    public static void Leave(MapVisit? visit = null)
    {
        if (Chosen.IsLesson)
        {
            PlayerData.PassFirstStart();
            LeaveTo(Chosen.LeadsTo);
        }
        else LeaveTo(View_Id.bigMap, (visit ?? PageOfEvent()) is { } shown ? uiParam.Of(shown) : null);
    }

    /// <summary>Tells the world map to open the page of the event to which the present battle belongs. Null if it belongs to none.</summary>
    public static MapVisit? PageOfEvent() => Chosen is { Mode: GameMode.GAME_MODE_MISSION, Chapter: game_ChapterState.game_ActivityChapter, Level: var level }
        ? new(Event: level < Global.mChristmasLevelIdx ? View_Id.ui_Anniversary : View_Id.ui_ChristmasActivities2022) : null;

    /// <summary>Tells the world map to open the preparation of the present battle again, or the page of the endless war. Null if it has none.</summary>
    public static MapVisit? WayToPreparation()
    {
        if (Chosen.Mode == GameMode.GAME_MODE_ENDLESS) return new(IsEndless: true);
        if (Chosen is not { Mode: not GameMode.GAME_MODE_CONQUER, IsLesson: false, Row: not null }) return null;
        if (PageOfEvent() is { } page) return page with { Level = Chosen.Level };
        Global.isNeedToJumpLevel = true;
        return new(Chosen.Chapter, Chosen.Level);
    }

    /// <summary>Ends the battle and opens a screen.</summary>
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

    /// <summary>The names of all levels.</summary>
    public static IEnumerable<string> Names(World world) => world.Resources.Below("Levels/").Select(static path => path["Levels/".Length..]);

    /// <summary>The paths of all templates that a battle on this board needs, to load them beforehand.</summary>
    public static IEnumerable<string> Templates(World world, string board) =>
        world.Resources.Below("Prefabs/").Where(static path => !path.StartsWith("Prefabs/uiPrefab/", StringComparison.Ordinal))
            .Prepend("Levels/" + board).Append("Prefabs/uiPrefab/GameUI").Append("Scenes/" + Scene);

    /// <summary>
    /// Reads a level file on a worker thread before the battle needs it. Compiling the code that reads it takes longer than reading, so the board
    /// then loads quickly.
    /// </summary>
    /// <returns>The level as it begins; null if its file is damaged.</returns>
    public static BoardData? Rehearse(World world, string board)
    {
        try
        {
            return BoardData.loadFromFile(world.Folders.Streaming + Folders.Inside(board) + ".assets", new SceneObject(board));
        }
        catch (InvalidDataException)
        {
            // No message here: when the battle is really opened, it reports the damaged file.
            return null;
        }
    }
}
