/// <summary>
/// Leads the player through the screens between the battles: one guide at a time, step by step along the guide table. It lives as long as the game.
/// A new player's guides begin by themselves on their screens, those of help buttons when somebody asks.
/// </summary>
public sealed partial class GuideManager : Component
{
    /// <summary>So long a step waits for its screen, for something that is still on its way, and for something that may not be there at all.</summary>
    const float ScreenPatience = 5, MovePatience = 3, Patience = 0.6f;

    static GuideManager? sInstance;
    static event Action<GuideConfig>? mEvents;

    /// <summary>Off for those who know their way, such as tests: then guides begin only when somebody asks.</summary>
    public static bool beginsByItself = true;

    GuidView? mGuideView;
    GuideConfig? current;
    BaseUI? mTargetView;

    /// <summary>Seconds since the step was due, and since its screen was there.</summary>
    float waited, missing;

    /// <summary>The screen of the step has been open.</summary>
    bool wasThere;

    bool mInterruptible, mBlockInput;

    public static GuideManager? Instance => sInstance.Alive() ? sInstance : null;

    /// <summary>The step that is under way; -1 between guides.</summary>
    public int CurGuideId => current?.mId ?? Global.invalid;

    public static bool isRunning => Instance is { CurGuideId: >= 0 };

    /// <summary>The keys are the guide's. While a question lies over its screen, they are that question's.</summary>
    public static bool HasKeys => Instance is { current: not null } guide && (guide.mGuideView.Alive() || guide.mBlockInput);

    /// <summary>Called at the start of the game and after a change of language.</summary>
    public static void init()
    {
        if (Instance != null) return;
        var keeper = World.Current.New("objGuidManager");
        World.Current.Keep(keeper);
        sInstance = keeper.Add<GuideManager>();
    }

    static void Reset() => (sInstance, mEvents, beginsByItself) = (null, null, true);

    /// <summary>Listeners hear of each step that is shown.</summary>
    public static void addGuideCallback(Action<GuideConfig> listener) => mEvents += listener;
    [Outside] public static void removeGuideCallback(Action<GuideConfig> listener) => mEvents -= listener;
    [Outside] public static void clearGuideCallback() => mEvents = null;

    /// <param name="interruptible">The player has asked for it and sees how to close it.</param>
    public void showGuid(int guideId, bool interruptible)
    {
        if (current != null)
        {
            World.Current.Log.Warning($"current guide->{current.mId} is on the guid={guideId} can not start!");
            return;
        }
        if (!GameConfigData.mGuideConfig.TryGetValue(guideId, out var step))
        {
            World.Current.Log.Error($"can't start guide {guideId}, cause it not exist!");
            return;
        }
        mInterruptible = interruptible;
        Begin(step);
    }

    void Begin(GuideConfig step)
    {
        (current, mTargetView, waited, missing, wasThere) = (step, null, 0, 0, false);
        blockInput();
    }

    /// <summary>The step is done.</summary>
    public void nextGuide()
    {
        var next = current?.mNext ?? Global.invalid;
        Hide();
        if (GameConfigData.mGuideConfig.TryGetValue(next, out var step)) Begin(step);
        else End();
    }

    /// <summary>The player has seen enough: the guide does not come back by itself.</summary>
    public void quitGuid()
    {
        for (var step = current; step != null; step = GameConfigData.mGuideConfig.GetValueOrDefault(step.mNext))
            if (step.mSavePoint) mEvents?.Invoke(step);
        End();
    }

    void End()
    {
        Hide();
        (current, mTargetView) = (null, null);
        dismissBlockInput();
    }

    void Hide()
    {
        if (mGuideView.Alive()) mGuideView.Object.Destroy();
        mGuideView = null;
        Unwire();
    }

    /// <summary>Clicks meanwhile would lead the player away from what comes next.</summary>
    void blockInput()
    {
        mBlockInput = true;
        foreach (var events in World.Current.FindAll<InputSwitch>()) events.Enabled = false;
    }

    void dismissBlockInput()
    {
        if (!mBlockInput) return;
        mBlockInput = false;
        foreach (var events in World.Current.FindAll<InputSwitch>()) events.Enabled = true;
    }
}
