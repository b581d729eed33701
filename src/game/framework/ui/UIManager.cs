namespace vorn.UI;

/// <summary>
/// Opens, stacks, focuses and closes the screens of its scene. A view closes everything that is open; a dialog goes on top.
/// Only the top screen has the focus. One manager lives in each scene that shows screens.
/// </summary>
public sealed partial class UIManager : Component
{
    static Action<BaseUI>? mViewStartCallback;

    /// <summary>The manager of the present scene.</summary>
    public static UIManager? instance { get; private set; }

    /// <summary>The view that the next manager to start opens first.</summary>
    public static View_Id next_PrefabView = View_Id.None;

    /// <summary>What that view is opened with.</summary>
    public static uiParam? next_Param;

    /// <summary>Hears of the view with which a scene begins, before that starts.</summary>
    public static Action<BaseUI>? firstViewOpened;

    /// <summary>The order that the next screen to start gets.</summary>
    internal static int m_maxCanvasSortLayer;

    /// <summary>Open screens, the top one last.</summary>
    readonly List<BaseUI> m_views = [];

    static void Reset()
    {
        mViewStartCallback = null;
        firstViewOpened = null;
        instance = null;
        next_PrefabView = View_Id.None;
        next_Param = null;
        m_maxCanvasSortLayer = 0;
        m_viewDatas = null;
        m_onViewLoadDelegate.Clear();
        setViewWillLoadDelegate = null;
        m_ShowClickEff = true;
    }

    protected override void WakeStep()
    {
        instance = this;
        World.Current.Input.InFront = InFront;
    }

    protected override void StartStep()
    {
        if (next_PrefabView != View_Id.None) mNextView = next_PrefabView;
        var param = next_Param;
        (next_PrefabView, next_Param) = (View_Id.None, null);
        m_ShowClickEff = PlayerData.mIsShowClickEff;
        if (loadView(param) is { } first) firstViewOpened?.Invoke(first);
    }

    protected override void DestroyStep()
    {
        foreach (var screen in m_views.Concat(closing).ToArray()) screen.Object.Destroy();
        m_views.Clear();
        closing.Clear();
        if (instance != this) return;
        instance = null;
        m_maxCanvasSortLayer = 0;
    }

    BaseUI? Top => m_views.Count > 0 ? m_views[^1] : null;

    /// <summary>The topmost full view.</summary>
    public static BaseUI? GetCurrView() => instance?.m_views.FindLast(static screen => screen.mViewType == BaseUI.viewType.viewType_view);

    /// <summary>The dialog that has the focus.</summary>
    public static BaseUI? getCurActiveDialog() => instance?.m_views.FindLast(static screen => screen.mViewType == BaseUI.viewType.viewType_dialog && screen.IsFocusView);

    public static bool hasDialog(View_Id id) => instance?.m_views.Exists(screen => screen.mViewType == BaseUI.viewType.viewType_dialog && screen.m_uiId == id) == true;

    /// <summary>The open screens with this id, from the top.</summary>
    public static List<BaseUI> findViewAndDialogById(View_Id id) => instance == null ? [] : [.. instance.m_views.Where(screen => screen.m_uiId == id).Reverse()];

    [Outside] public bool isTopView(BaseUI screen) => Top == screen;

    /// <summary>Brings a screen forward. The one on top loses the focus; a screen that is not open yet changes nothing else.</summary>
    public void setToTop(BaseUI screen)
    {
        if (Top is not { } top || top == screen) return;
        if (top.IsFocusView) top.IsFocusView = false;
        if (m_views.Remove(screen)) m_views.Add(screen);
    }

    /// <summary>A screen has started; whoever listens hears of it.</summary>
    public void onViewStart(BaseUI screen) => mViewStartCallback?.Invoke(screen);

    public static void addViewStartCallback(Action<BaseUI> listener) => mViewStartCallback += listener;
    [Outside] public static void removeViewStartCallback(Action<BaseUI> listener) => mViewStartCallback -= listener;
}
