/// <summary>
/// Leads the player through the screens between battles, step by step along the guide table, one guide at a time. It lives as long as the game. Guides for new
/// players begin by themselves, those of help buttons when the player asks for them.
/// </summary>
public sealed partial class GuideManager : Component
{
    /// <summary>
    /// The first and the last steps of the guides that begin by themselves. The guide at SettlementBack_Teach_Start no longer exists, but players who are beyond
    /// the first guides still get its mark, as in older saves.
    /// </summary>
    public const int General_Teach_Start = 0, General_Teach_End = 8, Troop_Teach_Start = 100, Troop_Teach_End = 106, Technology_Teach_Start = 200, Technology_Teach_End = 204,
        Legion_Teach_Start = 300, Legion_Teach_End = 311, LegionOn_Teach_Start = 400, LegionOn_Teach_End = 401, Settlement_Teach_Start = 500, SettlementBack_Teach_Start = 600;

    /// <summary>The most seconds that a step waits: for its screen, for a control that still moves, and for a control that may not exist.</summary>
    const float ScreenPatience = 5, MovePatience = 3, Patience = 0.6f;

    static GuideManager? sInstance;
    static event Action<GuideConfig>? mEvents;

    /// <summary>True when guides for new players begin by themselves. Tests and experienced players switch it off, and then guides begin only when asked for.</summary>
    public static bool beginsByItself = true;

    GuidView? mGuideView;

    /// <summary>The present step, with its words in the present language. Null when no guide is running.</summary>
    GuideConfig? current { get => field == null ? null : GameConfigData.mGuideConfig.GetValueOrDefault(field.mId); set; }

    BaseUI? mTargetView;

    /// <summary>Seconds since the step was due, and seconds for which its control has been missing.</summary>
    float waited, missing;

    /// <summary>True when the screen of the present step has been open.</summary>
    bool wasThere;

    bool mInterruptible, mBlockInput;

    public static GuideManager? Instance => sInstance.Alive() ? sInstance : null;

    /// <summary>The number of the present step, or -1 when no guide is running.</summary>
    public int CurGuideId => current?.mId ?? Global.invalid;

    public static bool isRunning => Instance is { CurGuideId: >= 0 };

    /// <summary>True while a guide keeps the player from everything else. A step that darkens nothing gives way to whatever he asks for.</summary>
    internal static bool LocksScreen => Instance is { current: { } step } guide && (step.mShowMask || guide.mBlockInput);

    /// <summary>True while a guide handles the keys. If a question covers the guide's screen, the question handles them.</summary>
    public static bool HasKeys => Instance is { current: not null } guide && (guide.mGuideView.Alive() || guide.mBlockInput);

    /// <summary>Creates the guide manager if there is none. Called when the game starts and after a change of language.</summary>
    public static void init()
    {
        if (Instance != null) return;
        var keeper = World.Current.New("objGuidManager");
        World.Current.Keep(keeper);
        sInstance = keeper.Add<GuideManager>();
    }

    static void Reset() => (sInstance, mEvents, beginsByItself) = (null, null, true);

    /// <summary>Adds a listener that is called for each step that is shown.</summary>
    public static void addGuideCallback(Action<GuideConfig> listener) => mEvents += listener;
    public static void removeGuideCallback(Action<GuideConfig> listener) => mEvents -= listener;
    [Outside] public static void clearGuideCallback() => mEvents = null;

    /// <param name="interruptible">True when the player has asked for this guide himself. Then it shows a button that closes it.</param>
    public void showGuid(int guideId, bool interruptible)
    {
        if (LocksScreen)
        {
            World.Current.Log.Warning($"current guide->{CurGuideId} is on the guid={guideId} can not start!");
            return;
        }
        if (!GameConfigData.mGuideConfig.TryGetValue(guideId, out var step))
        {
            World.Current.Log.Error($"can't start guide {guideId}, cause it not exist!");
            return;
        }
        End();
        mInterruptible = interruptible;
        GuidView.LookAhead();
        Begin(step);
    }

    void Begin(GuideConfig step)
    {
        // A click may have led the player away from the screen that this step shares with the one before.
        (current, mTargetView, waited, missing, wasThere) = (step, null, 0, 0, current?.mViewId == step.mViewId);
        blockInput();
    }

    /// <summary>Ends the present step and shows the next one.</summary>
    public void nextGuide()
    {
        var next = current?.mNext ?? Global.invalid;
        Hide();
        if (GameConfigData.mGuideConfig.TryGetValue(next, out var step)) Begin(step);
        else End();
    }

    /// <summary>Ends the guide because the player has closed it. It counts as seen, so it does not begin by itself again.</summary>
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

    /// <summary>Blocks all clicks between two steps, because they could lead the player away from what the next step explains.</summary>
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
