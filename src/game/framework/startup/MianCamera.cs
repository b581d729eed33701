/// <summary>
/// The main camera of a scene. The first one to start loads the game; each one asks for today's date and counts the time played.
/// In a battle it also moves over the board.
/// </summary>
public sealed partial class MianCamera : Component
{
    /// <summary>True when this camera may load the game. Scenes for tests and for single screens do not need it.</summary>
    public bool needInit = true;

    /// <summary>The camera on this object.</summary>
    public Camera? selfCamera { get; private set; }

    /// <summary>The value of <see cref="Days"/> when today's date was last asked for.</summary>
    (DateTime, DateTime) asked;

    /// <summary>The computer's date now and a minute ago. A server whose clock is a little behind still names yesterday at midnight, so it is asked again.</summary>
    static (DateTime, DateTime) Days => (World.Current.Clock.Now.Date, World.Current.Clock.Now.AddMinutes(-1).Date);

    protected override void WakeStep()
    {
        selfCamera = Get<Camera>();
        AudioManager.m_defaultPlayer = Get<SoundPlayer>();
    }

    protected override void StartStep()
    {
        if (!Global.m_initRes && needInit) GameLoader.initData();
        AskForDate();
    }

    /// <summary>Asks a server or the computer for today's date. Called at the start, and again when midnight passes, a minute later, and when the clock is changed.</summary>
    void AskForDate()
    {
        asked = Days;
        if (!Global.m_initRes) return;
        var service = ServiceAddresses.ServerTime is { Length: > 0 } own ? own : BackupPlace.IsServer ? BackupPlace.Address : "";
        if (service.Length == 0) Global.UseDateOfMachine();
        else Run(HttpUtils.GET(ServerTimeRequest(service), null, TakeDate));
    }

    /// <summary>Takes the date from the server. If there is no answer, the computer's date is used, so that daily rewards are not delayed.</summary>
    static void TakeDate(int state, string date)
    {
        Global.timeCallBack(state, date);
        if (!Global.IsDateKnown) Global.UseDateOfMachine();
    }

    protected override void FrameStep()
    {
        PlayedTime.Count();
        if (Days != asked) AskForDate();
    }

    static string ServerTimeRequest(string service)
    {
        var offset = (long)World.Current.Clock.Offset.TotalMilliseconds;
        return $"{service}{BackupProtocol.Date}?offsetMill={offset}&retFormet=YMD";
    }
}
