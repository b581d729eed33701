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

    /// <summary>Draws for rules.</summary>
    public Dice Dice { get; }

    /// <summary>Draws for looks and voices.</summary>
    public Dice LookDice { get; }

    public Log Log { get; }
    public Folders Folders { get; }
    public ResourceStore Resources { get; }
    public FigureStore Figures { get; }
    public Preferences Preferences { get; }
    public FileWorker Files { get; }
    public Host Host { get; }
    public SoundMixer Sound { get; }

    /// <summary>What web addresses answer in a world that is not online. All others fail, and nothing leaves the machine.</summary>
    public Dictionary<string, WebAnswer>? WebAnswers { get; }

    /// <summary>Answers what is asked of <see cref="WebRequest.OwnAddress"/>.</summary>
    public OwnService? OwnService { get; set; }

    /// <summary>What the player should know about this start, as soon as a screen can tell him: the key of a text, and what stands in its place {0}.</summary>
    public List<(string Text, string About)> Notices { get; } = [];

    public Input Input { get; }
    public Screen Screen { get; } = new();

    /// <summary>Whether faults in steps and tasks are logged while the game goes on. Tests let them through.</summary>
    public bool CatchFaults { get; set; } = true;

    /// <summary>Asked to end; the window closes after this frame.</summary>
    public bool Quitting { get; private set; }

    public void Quit() => Quitting = true;

    /// <summary>
    /// One of the player's files that could not be read, because another program held it; null when all could. Nothing is stored in this run then:
    /// it would take the place of what that file has.
    /// </summary>
    public string? HeldFile { get; set; }

    /// <summary>True when the program opens a new world after this one, and so reads all files again.</summary>
    public bool StartsAgain { get; private set; }

    public void StartAgain()
    {
        StartsAgain = true;
        Quit();
    }

    /// <summary>Stores what the disk has refused so far, and tells on the main thread whether everything is safe now.</summary>
    public Action<Action<bool>>? StoreAgain { get; set; }

    /// <summary>How the player leaves: whoever sets it calls <see cref="Quit"/> when nothing is lost by it, or when the player accepts that.</summary>
    public Action? Leaving { get; set; }

    /// <summary>The player leaves the game, by whatever button.</summary>
    public void Leave() => (Leaving ?? Quit)();

    /// <summary>Asked when the player closes the window. Whoever takes care of it, since something would be lost, says so, and ends the game himself.</summary>
    public Func<bool>? TakesCareOfClosing { get; set; }

    /// <summary>The player closes the window.</summary>
    public void Close()
    {
        if (TakesCareOfClosing?.Invoke() != true) Leave();
    }

    /// <summary>Why the game cannot go on. The program ends with this sentence and a code that is not 0.</summary>
    public string? Failure { get; private set; }

    /// <summary>Ends the game because something that it cannot do without is damaged.</summary>
    public void Fail(string reason)
    {
        Failure ??= reason;
        Log.Error(reason);
        Quit();
    }

    internal TaskRunner Tasks { get; }
    internal TweenRunner Tweens { get; }
    internal LayoutKeeper Layout { get; }

    /// <summary>Rises whenever something visible may have changed, so that a still picture is not drawn again.</summary>
    public int ChangeCount { get; private set; }

    internal void Changed() => ChangeCount++;

    public void Dispose()
    {
        foreach (var root in roots.ToArray()) root.Destroy();
        Settle();
        // The system may end the game, and asks nobody.
        StoreAgain?.Invoke(static _ => { });
        Preferences.Save();
        Files.Finish();
        Sound.Dispose();
        if (current == this) current = null;
    }
}

/// <summary>What a world is made from.</summary>
public sealed class WorldSettings
{
    public int Seed { get; init; }
    public Log Log { get; init; } = new();
    public Folders Folders { get; init; } = Folders.OfThisMachine();
    public Host Host { get; init; } = new();

    /// <summary>Whether a sound device is looked for. Without one every sound plays silently.</summary>
    public bool Sound { get; init; }

    /// <summary>Whether web requests go out.</summary>
    public bool Online { get; init; }

    /// <summary>Whether files are read and written beside the game. Off, every run of a test is the same.</summary>
    public bool Threads { get; init; } = true;
}
