/// <summary>Plays the screen guides. It lives as long as the game.</summary>
public sealed class GuideManager : Component
{
    static GuideManager? sInstance;

    public static GuideManager? Instance => sInstance.Alive() ? sInstance : null;

    /// <summary>The step that is shown, or -1. While it is 0 or more, the back key and the screens belong to the guide.</summary>
    public int CurGuideId { get; private set; } = Global.invalid;

    public static bool isRunning => Instance is { CurGuideId: >= 0 };

    /// <summary>Called at the start of the game and after a change of language.</summary>
    public static void init()
    {
        if (Instance != null) return;
        var keeper = World.Current.New("objGuidManager");
        World.Current.Keep(keeper);
        sInstance = keeper.Add<GuideManager>();
    }

    static void Reset() => sInstance = null;
}
