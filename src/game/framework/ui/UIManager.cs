namespace vorn.UI;

/// <summary>
/// Opens, stacks, focuses and closes the screens of its scene. A view closes everything that is open; a dialog goes on top.
/// Only the top screen has the focus. One manager lives in each scene that shows screens.
/// </summary>
public sealed partial class UIManager : Component
{
    static Action<BaseUI>? mViewStartCallback;

    /// <summary>The screen manager of the present scene; null if there is none.</summary>
    public static UIManager? instance { get; private set; }

    /// <summary>The view that opens first in the next scene.</summary>
    public static View_Id next_PrefabView = View_Id.None;

    /// <summary>The arguments of <see cref="next_PrefabView"/>; null for none.</summary>
    public static uiParam? next_Param;

    /// <summary>Called with the first view of a scene, before that view starts.</summary>
    public static Action<BaseUI>? firstViewOpened;

    /// <summary>The order of the next screen's canvas. It rises with each open screen, so that later ones lie above.</summary>
    internal static int m_maxCanvasSortLayer;

    /// <summary>The open screens. The last one is on top.</summary>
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

    /// <summary>The topmost view, not counting dialogs; null if there is none.</summary>
    public static BaseUI? GetCurrView() => instance?.m_views.FindLast(static screen => screen.mViewType == BaseUI.viewType.viewType_view);

    /// <summary>The dialog that has the focus; null if there is none.</summary>
    public static BaseUI? getCurActiveDialog() => instance?.m_views.FindLast(static screen => screen.mViewType == BaseUI.viewType.viewType_dialog && screen.IsFocusView);

    public static bool hasDialog(View_Id id) => instance?.m_views.Exists(screen => screen.mViewType == BaseUI.viewType.viewType_dialog && screen.m_uiId == id) == true;

    /// <summary>The open screens with this id, the topmost first.</summary>
    public static List<BaseUI> findViewAndDialogById(View_Id id) => instance == null ? [] : [.. instance.m_views.Where(screen => screen.m_uiId == id).Reverse()];

    [Outside] public bool isTopView(BaseUI screen) => Top == screen;

    /// <summary>Moves an open screen to the top. The screen that was there loses the focus, even if the new one is not open yet.</summary>
    public void setToTop(BaseUI screen)
    {
        if (Top is not { } top || top == screen) return;
        if (top.IsFocusView) top.IsFocusView = false;
        if (m_views.Remove(screen)) m_views.Add(screen);
    }

    /// <summary>Calls the listeners for a screen that has just started.</summary>
    public void onViewStart(BaseUI screen) => mViewStartCallback?.Invoke(screen);

    public static void addViewStartCallback(Action<BaseUI> listener) => mViewStartCallback += listener;
    [Outside] public static void removeViewStartCallback(Action<BaseUI> listener) => mViewStartCallback -= listener;
}
