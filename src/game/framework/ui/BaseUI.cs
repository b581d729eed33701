namespace vorn.UI;

/// <summary>
/// What every screen is. The screen manager opens, focuses and closes it; whoever opens it may set its public fields at once,
/// since its start step runs later. Screens override the wake step, the start step (the base first) and <see cref="initView"/>.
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

    /// <summary>0: over everything; 1: before the main camera; 2: in the world.</summary>
    public CanvasMode canvasRenderMode;

    /// <summary>
    /// For what lies over the board or a view without holding it up, such as a banner: it needs no backdrop and no keys.
    /// The build demands both from every other dialog.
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

    /// <summary>The manager that opened the screen; none for a screen that stands in a scene.</summary>
    public UIManager? setManager { set => m_manager = value; }

    public Canvas? getCanvas() => m_Canvas;

    /// <summary>What the screen shows now. <see cref="Room"/> leaves it free when something else opens.</summary>
    internal virtual IEnumerable<Shown> Shown => [];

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

    /// <summary>A button that leads to a screen shows itself as soon as that screen exists and has something to show.</summary>
    protected static void LeadTo(Button button, View_Id screen, Action action)
    {
        button.Object.Active = UIManager.hasView(screen) && OutsidePages.Leads(screen);
        button.Click.Clear();
        button.Click.Add(action);
    }

    /// <summary>Pictures that the screen shows besides those in its template. Asked before it is made, so that workers have them ready.</summary>
    public virtual IEnumerable<string> PicturesAhead => [];

    /// <summary>Shows what the screen was opened for.</summary>
    protected virtual void initView(uiParam? param) { }

    /// <summary>Goes on after the screen's first frame.</summary>
    protected virtual IEnumerator<Wait> initViewFinish()
    {
        yield return Wait.Frame;
        PlayEntrance();
    }

    protected override void DestroyStep() => m_exitListener?.Invoke(this);

    /// <summary>Hears when the screen is gone.</summary>
    public void addExitListener(Action<BaseUI> listener) => m_exitListener += listener;

    /// <summary>What the back key does here. Without it the key presses the button that has a <see cref="BackKey"/>, if there is one.</summary>
    public void SetExitFunc(Action? action) => m_ExitFunc = action;

    /// <summary>The back key was pressed. While a guide runs, the key is the guide's.</summary>
    public void CallExitFunc()
    {
        if (GuideManager.HasKeys) return;
        if (m_ExitFunc != null) m_ExitFunc();
        else BackKey.PressIn(this);
    }

    /// <summary>The usual way out of a dialog.</summary>
    public void closeDialog()
    {
        AudioManager.playAudio("click_off");
        UIManager.DestoryView(this);
    }

    /// <summary>Does something after so many seconds of game time, unless the screen is gone by then.</summary>
    public void excuteDelayTime(float seconds, Action? action) => After(seconds, () => action?.Invoke());
}
