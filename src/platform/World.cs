namespace Platform;

/// <summary>
/// The running game: one object that holds the scene, the clock, the dice and all services.
/// With a window it follows real time; without one it runs on a fixed clock as fast as it can, with the same code.
/// </summary>
public sealed partial class World : IDisposable
{
    static World? current;

    readonly bool threads;

    public World(WorldSettings settings)
    {
        Native.FirstPicture.Prepare(settings.Folders.Resources + "fonts");
        Dice = new Dice(settings.Seed);
        LookDice = new Dice(settings.Seed + 1);
        Log = settings.Log;
        Folders = settings.Folders;
        Resources = new ResourceStore(settings.Folders.Resources, Log);
        Figures = new FigureStore(Resources, Log);
        Films = new Native.FilmStore(Folders.Resources);
        Preferences = new Preferences(Folders.Data, Log);
        HeldFile = Preferences.Held;
        if (Preferences.WereLost) Notices.Add(("key_settingsLost", Folders.InWords(Folders.Data)));
        threads = settings.Threads;
        Files = new FileWorker(this, threads);
        Host = settings.Host;
        Sound = new SoundMixer(new Native.Speaker(silent: !settings.Sound), Resources, Log);
        WebAnswers = settings.Online ? null : [];
        Tasks = new TaskRunner(this);
        Tweens = new TweenRunner(this);
        Layout = new LayoutKeeper();
        Input = new Input(this);
        Sight = new Sight(this);
        current = this;
    }

    /// <summary>The one running world. Services are reached through it, so that each test starts with fresh ones.</summary>
    public static World Current => current ?? throw new InvalidOperationException("no world is running");

    public static bool Running => current != null;

    public Clock Clock { get; } = new();

    /// <summary>Random numbers for the rules of the game.</summary>
    public Dice Dice { get; }

    /// <summary>Random numbers for looks and voices, which must not change how a battle goes.</summary>
    public Dice LookDice { get; }

    public Log Log { get; }
    public Folders Folders { get; }
    public ResourceStore Resources { get; }
    public FigureStore Figures { get; }
    public Preferences Preferences { get; }
    public FileWorker Files { get; }
    public Host Host { get; }
    public SoundMixer Sound { get; }

    /// <summary>Prepared answers of web addresses, for a world that is not online. Any other address fails, and nothing leaves the machine.</summary>
    public Dictionary<string, WebAnswer>? WebAnswers { get; }

    /// <summary>Answers requests to <see cref="WebRequest.OwnAddress"/> inside the game, without a network.</summary>
    public OwnService? OwnService { get; set; }

    readonly Dictionary<Type, object> remembered = [];

    /// <summary>The one object of a kind in this world, made when it is first asked for. It keeps what the game must know until it is closed, so that no static field has to.</summary>
    public T The<T>() where T : class, new() => (T)(remembered.TryGetValue(typeof(T), out var known) ? known : remembered[typeof(T)] = new T());

    /// <summary>Messages about this start that the player sees on the first screen that can show them: the key of a text, and what replaces {0} in it.</summary>
    public List<(string Text, string About)> Notices { get; } = [];

    public Input Input { get; }
    public Screen Screen { get; } = new();

    /// <summary>True when faults in steps and tasks are logged and the game goes on. Tests set it to false, so that they fail.</summary>
    public bool CatchFaults { get; set; } = true;

    /// <summary>True when the game is to end. The window closes after this frame.</summary>
    public bool Quitting { get; private set; }

    public void Quit() => Quitting = true;

    /// <summary>
    /// A file of the player that could not be read because another program held it open; null when all could be read. If it is set, this run saves nothing:
    /// a new file would replace the progress that is in the old one.
    /// </summary>
    public string? HeldFile { get; set; }

    /// <summary>True when the program opens a new world after this one, which reads all files again.</summary>
    public bool StartsAgain { get; private set; }

    public void StartAgain()
    {
        StartsAgain = true;
        Quit();
    }

    /// <summary>Saves what the disk has refused so far.</summary>
    public Action? StoreAgain { get; set; }

    /// <summary>What happens when the player wants to leave. It calls <see cref="Quit"/> once nothing would be lost, or once the player accepts the loss.</summary>
    public Action? Leaving { get; set; }

    /// <summary>Called when the player leaves the game, by any button.</summary>
    public void Leave() => (Leaving ?? Quit)();

    /// <summary>Asked when the player closes the window. Returns true when a screen asks the player first, because something would be lost; that screen then ends the game.</summary>
    public Func<bool>? TakesCareOfClosing { get; set; }

    /// <summary>Called when the player closes the window.</summary>
    public void Close()
    {
        if (TakesCareOfClosing?.Invoke() != true) Leave();
    }

    /// <summary>Why the game cannot go on; null while it can. The program ends with this sentence and an exit code that is not 0.</summary>
    public string? Failure { get; private set; }

    /// <summary>Ends the game because a file that it needs is missing or damaged.</summary>
    public void Fail(string reason)
    {
        Failure ??= reason;
        Log.Error(reason);
        Quit();
    }

    internal TaskRunner Tasks { get; }
    internal TweenRunner Tweens { get; }
    internal LayoutKeeper Layout { get; }

    /// <summary>Goes up whenever something visible may have changed. While it stays equal, the window keeps the last picture.</summary>
    public int ChangeCount { get; private set; }

    internal void Changed() => ChangeCount++;

    public void Dispose()
    {
        foreach (var root in roots.ToArray()) root.Destroy();
        Settle();
        // When the system ends the game, the player cannot be asked, so save what is possible.
        StoreAgain?.Invoke();
        Preferences.Save();
        Files.Finish();
        Sound.Dispose();
        if (current == this) current = null;
    }
}

/// <summary>The settings with which a world is made.</summary>
public sealed class WorldSettings
{
    public int Seed { get; init; }
    public Log Log { get; init; } = new();
    public Folders Folders { get; init; } = Folders.OfThisMachine();
    public Host Host { get; init; } = new();

    /// <summary>True to look for a sound device. Without one every sound plays silently.</summary>
    public bool Sound { get; init; }

    /// <summary>True when web requests may leave the machine.</summary>
    public bool Online { get; init; }

    /// <summary>True when files are read and written on worker threads. Tests set it to false, so that every run is equal.</summary>
    public bool Threads { get; init; } = true;
}
