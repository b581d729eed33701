/// <summary>The ways into a battle and out of it.</summary>
public static class Battles
{
    public const string Scene = "GameScene";

    /// <summary>The computer plays the user's side, too.</summary>
    public static bool PlaysForUser;

    /// <summary>Nobody watches: what can be computed at once is not played.</summary>
    public static bool SkipsEffects;

    /// <summary>The saved battle could not be read; the battle began from the one before it, or anew.</summary>
    public static bool SaveWasDamaged;

    static void Reset() => PlaysForUser = SkipsEffects = SaveWasDamaged = false;

    /// <summary>Opens a level directly, without the loading screen.</summary>
    /// <param name="board">The name of its board, such as "Level_101".</param>
    /// <param name="goesOn">Takes up the saved battle, if there is one.</param>
    /// <exception cref="ArgumentException">There is no such level.</exception>
    public static void Open(World world, string board, bool goesOn = false)
    {
        if (!Global.m_initRes) GameLoader.initData();
        Choose(board);
        Global.mIsLoadLevelRecord = Global.mIsRemuseGame = goesOn && File.Exists(BoardLogic.getSaveFileName());
        var made = Create(world, board) ?? throw new ArgumentException($"There is no level \"{board}\". There are: {string.Join(", ", Names(world))}.");
        BeginWhenOpen(world, made);
        world.LoadScene(Scene);
    }

    /// <summary>Opens a level of the campaign, with its introduction.</summary>
    /// <param name="index">Its place in the list of its chapter.</param>
    /// <param name="goesOn">Takes up the saved battle.</param>
    public static void Enter(game_ChapterState chapter, int index, bool goesOn)
    {
        Reset();
        (Global.mCurGameMode, Global.m_curSelectChapter, Global.m_curFightLevel) = (GameMode.GAME_MODE_MISSION, chapter, index);
        Global.m_curSelectCountry = GameConfigData.mLevelDatas[chapter][index].m_country;
        Global.mIsLoadLevelRecord = Global.mIsRemuseGame = goesOn;
        if (!goesOn) Global.m_troopIdxInGame = [];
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

    /// <summary>What is told about the chosen level, its board, and the general who introduces it.</summary>
    public static (string Name, string Description, string Board, int General) Chosen =>
        BoardLogic.EndlessLevel is { } endless ? (endless.mName, endless.mDescrib, endless.mPrefab, endless.mGeneralLh)
        : BoardLogic.Level is { } level ? (level.mName, level.mDescrib, level.mPrefab, level.mGeneralLh)
        : ("", "", "", Global.invalid);

    /// <summary>The level's board, switched off until its scene is open. None where there is no such level.</summary>
    /// <exception cref="InvalidDataException">The level is damaged.</exception>
    public static SceneObject? Create(World world, string board)
    {
        if (!Exists(board) || world.Resources.Template("Levels/" + board) is not { } template) return null;
        var made = world.Create(template);
        if (made.Get<BoardLogic>()?.Fault is { } fault)
        {
            made.Destroy();
            throw new InvalidDataException(fault);
        }
        world.Keep(made);
        made.Active = false;
        return made;
    }

    /// <summary>Back to where battles are chosen; from the lesson to the title.</summary>
    public static void Leave()
    {
        foreach (var board in World.Current.FindAll<BoardLogic>().ToArray()) board.Object.Destroy();
        UIManager.next_PrefabView = BoardLogic.IsLesson ? View_Id.ui_campSelect : View_Id.bigMap;
        World.Current.LoadScene("UIScene");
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
    public static void Rehearse(World world, string board)
    {
        try
        {
            BoardData.loadFromFile(world.Folders.Streaming + Folders.Inside(board) + ".assets", new SceneObject(board), isSavedBattle: false);
        }
        catch (InvalidDataException)
        {
            // Whoever reads it in earnest says so.
        }
    }

    /// <summary>Sets chapter and level to those of the board; a board outside the campaign has none.</summary>
    static void Choose(string board)
    {
        Global.mCurGameMode = GameMode.GAME_MODE_MISSION;
        Global.m_curFightLevel = Global.invalid;
        foreach (var (chapter, levels) in GameConfigData.mLevelDatas)
            for (var i = 0; i < levels.Count; i++)
                if (levels[i].mPrefab == board || levels[i].mPrefab.EndsWith("/" + board, StringComparison.Ordinal))
                    (Global.m_curSelectChapter, Global.m_curFightLevel, Global.m_curSelectCountry) = (chapter, i, levels[i].m_country);
    }
}
