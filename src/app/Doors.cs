using Platform;

namespace App;

/// <summary>
/// Starts what the start arguments ask for: the game in its window, a picture, a measurement, or a battle that the computer plays alone.
/// </summary>
static class Doors
{
    public static int Play(StartArguments arguments, LastWords lastWords)
    {
        using var trial = arguments.Player == null ? null : new TrialFolder();
        var data = FoldersOf(arguments, trial).Data;
        using var copy = OneCopy.Take(data);
        if (copy == null) return LeaveToOther(data, arguments.Backups, lastWords);
        while (true)
        {
            var (result, startsAgain) = Play(arguments, lastWords, copy, trial);
            if (!startsAgain) return result;
            ComponentTypes.ResetStatics();
        }
    }

    /// <returns>The program's exit code, and whether the game must start again because the player wants all his files to be read anew.</returns>
    static (int Result, bool StartsAgain) Play(StartArguments arguments, LastWords lastWords, OneCopy copy, TrialFolder? trial)
    {
        using var world = Open(arguments, lastWords.LogFile, trial);
        if (arguments.Backups is { } place) BackupPlace.Choose(place);
        if (copy.IsReadOnly) world.Notices.Add(("key_cannotKeep", Folders.InWords(world.Folders.Data)));
        using var window = new GameWindow(world, "Vorn", arguments.Size, arguments.OpenGl) { IsCalled = copy.WasCalled };
        Entrance.Open(world, WishOf(arguments) with { Tale = arguments.View == null });
        window.Run();
        if (world.Failure is not { } reason) return (arguments.Strict && world.Log.Errors.Any() ? 1 : 0, world.StartsAgain);
        lastWords.TellFault("Vorn cannot start: one of its own files is damaged. Installing it anew helps.", reason);
        return (1, false);
    }

    /// <summary>
    /// Ends this start, because Vorn runs already with these files and two copies would spoil them. Brings the running game to the front.
    /// </summary>
    /// <param name="backups">The new place for backups that this start was to set; null for none. The running game does not hear of it.</param>
    static int LeaveToOther(string data, string? backups, LastWords lastWords)
    {
        if (backups != null)
        {
            lastWords.Say($"Vorn is running already and keeps its backups where it did. Close it first, and then start it again with --backups {backups}.");
            return 1;
        }
        Console.WriteLine($"Vorn is running already with the files in {Folders.InWords(data)}.");
        Native.Desktop.GiveWay();
        if (!OneCopy.Call(data)) Native.Desktop.Tell("Vorn", "Vorn is running already. Two copies would spoil each other's saved games, so this one ends.");
        return 0;
    }

    public static int DrawPicture(StartArguments arguments)
    {
        var (width, height) = arguments.Size ?? (1280, 720);
        // A running game keeps its data folder for itself: then a picture uses a temporary one.
        using var copy = OneCopy.Take(FoldersOf(arguments, trial: null).Data);
        using var trial = copy != null && arguments.Level == null && arguments.Player == null ? null : new TrialFolder();
        // No worker threads: the picture would be finished before they have loaded anything.
        using var world = Open(arguments, logFile: null, trial, threads: false);
        world.Resize(width, height);
        Entrance.Open(world, WishOf(arguments));
        world.Frame(0);
        for (var time = 0f; time < arguments.After && !world.Quitting; time += 1 / 60f) world.Frame(1 / 60f);
        if (world.Failure != null) return 1;
        // Small boards are painted when they are first drawn, and their pages stay hidden until then.
        world.DrawPng(width, height);
        world.Frame(0);
        File.WriteAllBytes(arguments.Picture!, world.DrawPng(width, height));
        return world.Log.Errors.Any() ? 1 : 0;
    }

    public static int Measure(StartArguments arguments)
    {
        var (width, height) = arguments.Size ?? (1280, 720);
        using var process = System.Diagnostics.Process.GetCurrentProcess();
        using var trial = new TrialFolder();
        using var world = Open(arguments, logFile: null, trial);
        Console.WriteLine(Benchmark.Run(world, process.StartTime.ToUniversalTime(), width, height, arguments.Player));
        return 0;
    }

    /// <summary>Lets the computer fight a whole battle against itself, without a window, and prints the result.</summary>
    public static int FightOut(StartArguments arguments)
    {
        using var trial = new TrialFolder();
        using var world = Open(arguments, logFile: null, trial);
        Console.WriteLine(Entrance.FightOut(world, WishOf(arguments)));
        return world.Log.Errors.Any() ? 1 : 0;
    }

    /// <param name="logFile">The file for warnings and errors while somebody plays. <c>null</c> for pictures and measurements, which have no sound and no internet either.</param>
    /// <param name="trial">A temporary folder for saved files, used unless the start arguments name a folder. With <c>null</c> the player's own folder is used.</param>
    static World Open(StartArguments arguments, LogFile? logFile, TrialFolder? trial = null, bool threads = true)
    {
        var host = new Host { Events = new EventLog { Output = arguments.Events ? Console.WriteLine : null } };
        var log = new Log { Output = Tell };
        var forPlayer = logFile != null;
        return new World(new WorldSettings
        {
            Host = host,
            Log = log,
            Folders = FoldersOf(arguments, trial),
            Seed = arguments.Seed ?? Environment.TickCount,
            Sound = forPlayer,
            Online = forPlayer,
            Threads = threads,
        });

        void Tell(LogKind kind, string text)
        {
            (kind == LogKind.Error ? Console.Error : Console.Out).WriteLine($"{kind}: {text}");
            if (kind != LogKind.Info) logFile?.Write($"{kind}: {text}");
            if (kind == LogKind.Error && arguments.Strict && World.Running) World.Current.Quit();
        }
    }

    static Folders FoldersOf(StartArguments arguments, TrialFolder? trial)
    {
        var folders = Folders.OfThisMachine();
        return arguments.Data is { } data ? new Folders(folders.Resources, data, folders.Documents, folders.Pictures) : trial != null ? new Folders(folders.Resources, trial.Path) : folders;
    }

    static StartWish WishOf(StartArguments arguments) => new(arguments.View, arguments.Language, arguments.Level, arguments.Auto, arguments.Gallery, arguments.Player);
}
