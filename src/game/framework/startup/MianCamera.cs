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
        if (ServiceAddresses.ServerTime.Length > 0) Run(HttpUtils.GET(ServerTimeRequest(), null, Global.timeCallBack));
        else if (Global.m_initRes) Global.UseDateOfMachine();
    }

    protected override void FrameStep()
    {
        PlayerData.m_playTime += World.Current.Clock.RealFrameSeconds;
        if (World.Current.Clock.Now.Date != asked) AskForDate();
    }

    static string ServerTimeRequest()
    {
        var offset = (long)World.Current.Clock.Offset.TotalMilliseconds;
        return $"{ServiceAddresses.ServerTime}/FileServerTest/servlet/getServerTime?offsetMill={offset}&retFormet=YMD";
    }
}
