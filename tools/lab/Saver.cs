namespace Lab;

/// <summary>
/// A game in which a player does at random what changes his files: he earns silver, fights battles, and lets armies change places. It first tells all armies that it finds,
/// and then each state that is safely stored.
/// </summary>
sealed class Saver : IDisposable
{
    /// <summary>The start argument that turns the lab into such a game.</summary>
    public const string Word = "saver";

    const int MostKept = 3;

    readonly Random dice = new();
    readonly World world;
    readonly Component player;

    /// <summary>What the present army had lived through when it was last stored.</summary>
    volatile string stored = "";

    /// <summary>The battle that is being fought, and the path of its saved file; null without one. Its first recruit is a number by which the lab knows it.</summary>
    (BoardData Board, string File)? battle;

    /// <summary>True when the player closes the window.</summary>
    volatile bool isLeaving;

    Saver(string folder)
    {
        world = new World(new WorldSettings { Folders = new Folders(Folders.OfThisMachine().Resources, folder) });
        GameLoader.initData();
        player = world.New("player").Add<FadeGroup>();
    }

    public void Dispose() => world.Dispose();

    public static void Serve(string folder)
    {
        using var game = new Saver(folder);
        game.TellAll();
        // The window closes when the program that started this one says so, or ends.
        Task.Run(() =>
        {
            Console.In.ReadToEnd();
            game.isLeaving = true;
        });
        while (!game.isLeaving) game.Act();
    }

    static string Lived
    {
        get => PlayerData.FirstInGameTime;
        set => PlayerData.FirstInGameTime = value;
    }

    /// <summary>Brings each army here once, as only that shows whether it is still there with its battle.</summary>
    void TellAll()
    {
        if (Lived.Length == 0) Live("begin");
        Tell();
        for (var left = Kept().Count; left > 0 && Kept() is [.., var oldest]; left--)
        {
            if (Bring(end => Restore.Bring(oldest.Kept, end)) is { } whyNot) Console.WriteLine("an army does not come: " + whyNot);
            Tell();
        }
        Console.WriteLine();
    }

    /// <summary>Tells the army that is here now, and takes up its saved battle. If the game was killed between two battles, both can be there.</summary>
    void Tell()
    {
        stored = Lived;
        battle = null;
        Console.WriteLine(StateOf(stored));
        foreach (var file in PendingBattle.Files().ToArray())
        {
            battle = TakeUp(file);
            Console.WriteLine(StateOf(stored));
        }
    }

    /// <summary>Reads a saved battle. While another program holds its file, the player tries again; null if he leaves instead.</summary>
    (BoardData, string)? TakeUp(string file)
    {
        while (!isLeaving)
            try
            {
                var board = BoardData.loadFromFile(file, new SceneObject("battle"));
                // As in the game, since the file may be held when the battle ends.
                board.Code = PlayerData.CodeOf(file);
                return (board, file);
            }
            catch (InvalidDataException exception) when (exception.InnerException is HeldFileException)
            {
                Frame();
            }
        return null;
    }

    string StateOf(string lived) => new StoredArmy(lived.Split(' '), battle?.Board.mKept[0] ?? 0, battle?.Board.RoundCount ?? 0).ToString();

    void Act()
    {
        switch (dice.Next(12))
        {
            case < 3:
                Live($"{dice.Next()}");
                break;
            case < 6 when battle == null && !PendingBattle.Files().Any():
                Begin();
                break;
            case < 8 when battle != null:
                battle.Value.Board.m_trunData.m_RoundCount++;
                Save();
                break;
            case 8 when battle != null:
                KeepRecruit();
                break;
            case 9 when battle is var (board, file):
                battle = null;
                Live(StoredArmy.EndOf(board.mKept[0]), file);
                break;
            case 10 when Kept() is { Count: > 0 } kept:
                if (Bring(end => Restore.Bring(kept[dice.Next(kept.Count)].Kept, end)) == null) Tell();
                break;
            case 11 when Kept().Count < MostKept:
                if (Bring(end => Restore.Bring(FromElsewhere(), end)) == null) Tell();
                break;
        }
        for (var frames = dice.Next(4); frames > 0; frames--) Frame();
    }

    void Live(string deed, params string[] ended)
    {
        PlayerData.Money = dice.Next(1_000_000_000);
        var lived = Lived = $"{Lived} {deed}".Trim();
        PlayerData.saveToFile(() => Console.WriteLine(new StoredArmy((stored = lived).Split(' '), 0, 0)), ended);
    }

    void Begin()
    {
        var board = BoardData.loadFromFile(BattleStart.LevelFile("Level_101"), new SceneObject("battle"));
        board.mKept.Add(dice.Next());
        battle = (board, Global.MissionFile(dice.Next(2), game_ChapterState.game_ChapterOne));
        // As in a real battle, the player's file is stored before the first save.
        Live($"{dice.Next()}");
        PendingBattle.Remember(battle.Value.File, 101);
        Save();
    }

    void Save()
    {
        var (board, file) = battle!.Value;
        var state = StateOf(stored);
        PlayerData.StoreBattle(file, board.ToSavedBattle(), fault =>
        {
            if (fault == null) Console.WriteLine(state);
        });
    }

    /// <summary>A recruit is paid for on the field. That changes the saved battle at once, as <c>BoardLogic.SaveKept</c> does.</summary>
    void KeepRecruit()
    {
        var (board, file) = battle!.Value;
        board.mKept.Add(dice.Next());
        var kept = board.mKept.ToArray();
        PlayerData.ChangeBattle(file, bytes =>
        {
            var saved = BoardData.Read(bytes, new SceneObject("saved"));
            if (saved.mKept[0] != kept[0]) return bytes;
            saved.mKept.Clear();
            saved.mKept.AddRange(kept);
            return saved.ToSavedBattle();
        }, static _ => { });
    }

    /// <summary>The present army as it went on on another computer, from a backup that was made a moment ago or long before.</summary>
    byte[] FromElsewhere()
    {
        if (dice.Next(2) == 0) ArmyMarks.Set();
        return PlayerData.LookInto(PlayerData.ToImage(), () =>
        {
            PlayerData.Money = dice.Next(1_000_000_000);
            Lived += $" {dice.Next()}";
            return PlayerData.ToImage();
        });
    }

    IReadOnlyList<ListedArmy> Kept()
    {
        IReadOnlyList<ListedArmy>? list = null;
        player.Run(KeptList.Read(account: null, found => list = found));
        while (list == null && !isLeaving) Frame();
        return list ?? [];
    }

    /// <returns>Why the army did not come; null when it is here.</returns>
    string? Bring(Action<Action<string?>> bring)
    {
        var (isOver, fault) = (false, (string?)"the window was closed");
        bring(whyNot => (isOver, fault) = (true, whyNot));
        while (!isOver && !isLeaving)
        {
            // Midnight and others save, too, whatever the page does.
            if (dice.Next(50) == 0) PlayerData.saveToFile();
            Frame();
        }
        return fault;
    }

    void Frame()
    {
        world.Frame(1 / 60f);
        Thread.Sleep(1);
    }
}
