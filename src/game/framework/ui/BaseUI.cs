namespace vorn.UI;

/// <summary>
/// The base of every screen. <see cref="UIManager"/> opens, focuses and closes it. Code that opens a screen may set its public fields right after that,
/// since the start step runs later. Screens override the wake step, the start step (call the base first) and <see cref="initView"/>.
/// </summary>
public abstract partial class BaseUI : Component
{
    public enum viewType
    {
        viewType_none = -1,
        viewType_view = 0,
        viewType_dialog = 1,
        viewType_max = 2,
    }

    /// <summary>Where the screen's canvas lies. 0: over everything; 1: before the main camera; 2: in the world.</summary>
    public CanvasMode canvasRenderMode;

    /// <summary>
    /// True for a dialog that lies over the board or a view without stopping the player, such as a banner. It needs no dark background and no keys;
    /// the build demands both from every other dialog.
    /// </summary>
    public bool m_letsThrough;

    uiParam? m_paramSession;
    Canvas? m_Canvas;
    Action? m_ExitFunc;
    UIManager? m_manager;
    Action<BaseUI>? m_exitListener;

    /// <summary>The arguments with which the screen was opened.</summary>
    public uiParam? ParamSession
    {
        get => m_paramSession;
        set => m_paramSession = value;
    }

    /// <summary>The id under which the screen was opened.</summary>
    public View_Id m_uiId { get; internal set; } = View_Id.None;

    public viewType mViewType { get; internal set; } = viewType.viewType_none;

    /// <summary>The manager that opened the screen; null for a screen that stands in a scene from the beginning.</summary>
    public UIManager? setManager { set => m_manager = value; }

    public Canvas? getCanvas() => m_Canvas;

    /// <summary>What the screen shows now. <see cref="Room"/> leaves it free when something else opens.</summary>
    internal virtual IEnumerable<Shown> Shown => m_Canvas.Alive() ? m_Canvas.Object.Children.SelectMany(static part => part.Get<GuidView>()?.Shown ?? []) : [];

    /// <summary>A line in which the hints on all controls below it stand; null if this screen has none.</summary>
    internal virtual SceneObject? HintLine => null;

    [Outside] public int getSortOrder() => m_Canvas?.Order ?? 0;

    public void setSortOrder(int order)
    {
        if (m_Canvas != null) m_Canvas.Order = order;
    }

    protected override void StartStep()
    {
        m_Canvas = Object.GetBelow<Canvas>();
        if (m_Canvas != null)
        {
            m_Canvas.Mode = canvasRenderMode;
            m_Canvas.Order = UIManager.m_maxCanvasSortLayer++;
        }
        initView(m_paramSession);
        Run(initViewFinish());
        TakeStartPose();
        m_manager?.onViewStart(this);
    }

    /// <summary>Gives a button the action that opens another screen. The button is hidden if the game does not have that screen, or if it would have nothing to show.</summary>
    protected static void LeadTo(Button button, View_Id screen, Action action)
    {
        button.Object.Active = UIManager.hasView(screen) && OutsidePages.Leads(screen);
        button.Click.Clear();
        button.Click.Add(action);
    }

    /// <summary>Pictures that the screen shows besides those in its template. They are asked for before the screen opens, so that worker threads can load them.</summary>
    public virtual IEnumerable<string> PicturesAhead => [];

    /// <summary>Called when the screen starts, to show what it was opened for.</summary>
    protected virtual void initView(uiParam? param) { }

    /// <summary>Called after <see cref="initView"/>. It goes on after the screen's first frame, when the panel moves in.</summary>
    protected virtual IEnumerator<Wait> initViewFinish()
    {
        yield return Wait.Frame;
        PlayEntrance();
    }

    protected override void DestroyStep() => m_exitListener?.Invoke(this);

    /// <summary>Adds a function that is called when the screen has been destroyed.</summary>
    public void addExitListener(Action<BaseUI> listener) => m_exitListener += listener;

    /// <summary>Sets what the Escape key does on this screen. Without it, Escape presses the button that has a <see cref="BackKey"/>, if there is one.</summary>
    public void SetExitFunc(Action? action) => m_ExitFunc = action;

    /// <summary>Called when the player has pressed Escape. While a guide runs, the key belongs to the guide.</summary>
    public void CallExitFunc()
    {
        if (GuideManager.HasKeys) return;
        if (m_ExitFunc != null) m_ExitFunc();
        else BackKey.PressIn(this);
    }

    /// <summary>Closes a dialog with the usual sound.</summary>
    public void closeDialog()
    {
        AudioManager.playAudio("click_off");
        UIManager.DestoryView(this);
    }

    /// <summary>Runs an action after some seconds of game time, unless the screen is closed before.</summary>
    public void excuteDelayTime(float seconds, Action? action) => After(seconds, () => action?.Invoke());
}
