/// <summary>
/// The main camera of a scene. The first one to start boots the game; every one asks for today's date and counts the time played.
/// In a battle it also moves over the board.
/// </summary>
public sealed partial class MianCamera : Component
{
    /// <summary>Whether this camera may boot the game. Scenes for tests and single screens do without.</summary>
    public bool needInit = true;

    /// <summary>The camera on this object.</summary>
    public Camera? selfCamera { get; private set; }

    /// <summary>The day on which the date was last asked for.</summary>
    DateTime asked;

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

    /// <summary>Also when midnight passes, or the clock is set, while the game runs.</summary>
    void AskForDate()
    {
        asked = World.Current.Clock.Now.Date;
        if (!Global.m_initRes) return;
        var service = ServiceAddresses.ServerTime is { Length: > 0 } own ? own : BackupPlace.IsServer ? BackupPlace.Address : "";
        if (service.Length == 0) Global.UseDateOfMachine();
        else Run(HttpUtils.GET(ServerTimeRequest(service), null, TakeDate));
    }

    /// <summary>Nobody waits for his day because a server is silent.</summary>
    static void TakeDate(int state, string date)
    {
        Global.timeCallBack(state, date);
        if (!Global.IsDateKnown) Global.UseDateOfMachine();
    }

    protected override void FrameStep()
    {
        PlayedTime.Count();
        if (World.Current.Clock.Now.Date != asked) AskForDate();
    }

    static string ServerTimeRequest(string service)
    {
        var offset = (long)World.Current.Clock.Offset.TotalMilliseconds;
        return $"{service}{BackupProtocol.Date}?offsetMill={offset}&retFormet=YMD";
    }
}
