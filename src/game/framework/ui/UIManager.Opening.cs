namespace vorn.UI;

/// <summary>Makes the object of a screen; null if it does not know the id.</summary>
public delegate SceneObject? ViewLoader(View_Id id);

public sealed partial class UIManager
{
    static Table<int, ViewData>? m_viewDatas;
    static readonly List<ViewLoader> m_onViewLoadDelegate = [];

    View_Id mNextView = View_Id.None, mNextDialg = View_Id.None;

    /// <summary>Called with the id of a screen before it is made.</summary>
    public static Action<View_Id>? setViewWillLoadDelegate { private get; set; }

    /// <summary>The view that the next call of <see cref="loadView(uiParam?)"/> opens.</summary>
    [Outside] public View_Id NextView => mNextView;

    public static void setNextView(View_Id id)
    {
        if (instance != null) instance.mNextView = id;
    }

    public static void setNextDialg(View_Id id)
    {
        if (instance != null) instance.mNextDialg = id;
    }

    /// <summary>Adds a function that makes screens which are not in the screen table. Several functions are asked in order.</summary>
    [Outside] public static void addViewLoader(ViewLoader loader) => m_onViewLoadDelegate.Add(loader);
    [Outside] public static void removeViewLoader(ViewLoader loader) => m_onViewLoadDelegate.Remove(loader);

    /// <summary>Closes everything that is open and opens a view. If there is no such view, nothing is closed and the result is null.</summary>
    public static BaseUI? loadView(View_Id id, uiParam? param = null)
    {
        setNextView(id);
        return loadView(param);
    }

    /// <summary>Closes everything that is open and opens the view that was chosen with <see cref="setNextView"/>.</summary>
    public static BaseUI? loadView(uiParam? param = null)
    {
        if (instance is not { } manager || manager.mNextView == View_Id.None || m_onViewLoadDelegate.Count == 0 && TemplateOf(manager.mNextView) == null) return null;
        manager.clearAllViews();
        if (manager.Open(manager.mNextView, BaseUI.viewType.viewType_view, param) is not { } view) return null;
        manager.mNextView = View_Id.None;
        return view;
    }

    /// <summary>Opens a dialog on top of the open screens. Null if there is no such dialog.</summary>
    public static BaseUI? LoadDialg(View_Id id, uiParam? param = null)
    {
        setNextDialg(id);
        return LoadDialg(param);
    }

    /// <summary>Opens the dialog that was chosen with <see cref="setNextDialg"/>, on top of the open screens.</summary>
    public static BaseUI? LoadDialg(uiParam? param = null)
    {
        if (instance is not { } manager || manager.Open(manager.mNextDialg, BaseUI.viewType.viewType_dialog, param) is not { } dialog) return null;
        manager.mNextDialg = View_Id.None;
        return dialog;
    }

    /// <summary>Fades from one view to the next, and loads the next one's pictures meanwhile. Then <c>back</c> is the view that <see cref="loadView(uiParam?)"/> opens after it.</summary>
    public static void loadViewWithFade(View_Id next, View_Id back, BaseUI current, float seconds, uiParam? param = null)
    {
        if (!hasView(next)) return;
        if (TemplateOf(next) is { } template) Prepare(template);
        if (current.fadeOut(seconds, Open) == null) Open();

        void Open()
        {
            loadView(next, param)?.fadeIn(seconds);
            setNextView(back);
        }
    }

    static void Prepare(ObjectTemplate template)
    {
        var screen = template.Root;
        World.Current.PreparePictures([.. screen.GetAllBelow<Image>().Select(static image => image.Sprite), .. screen.Get<BaseUI>()?.PicturesAhead ?? []]);
        World.Current.PrepareTemplates([.. screen.GetAllBelow<ScrollList>().Select(static list => list.mCellItem)]);
        if (screen.GetBelow<FigureGraphic>() != null) World.Current.PrepareFigures();
    }

    /// <summary>Makes all open screens anew, so that they show changed templates and texts. During a battle nothing happens, because its screen would lose the battle.</summary>
    public static void openAgain()
    {
        m_viewDatas = null;
        if (instance is not { } manager || manager.m_views.Exists(static screen => screen.m_uiId == View_Id.GameUI)) return;
        var open = manager.m_views.Select(static screen => (screen.m_uiId, screen.mViewType, screen.ParamSession)).ToArray();
        // If one of the templates is broken now, the old screens stay until it is mended.
        if (open.Any(static screen => TemplateOf(screen.m_uiId) == null)) return;
        manager.clearAllViews();
        foreach (var (id, type, param) in open)
            if (manager.Open(id, type, param) is { } screen) screen.IsBack = true;
    }

    BaseUI? Open(View_Id id, BaseUI.viewType type, uiParam? param)
    {
        setViewWillLoadDelegate?.Invoke(id);
        if (Make(id) is not { } made) return null;
        if (made.Get<BaseUI>() is not { } screen)
        {
            World.Current.Log.Error($"the template of view {id} has no screen on its outermost object");
            made.Destroy();
            return null;
        }
        screen.ParamSession = param;
        screen.setManager = this;
        screen.m_uiId = id;
        screen.mViewType = type;
        screen.requestFocus();
        m_views.Add(screen);
        return screen;
    }

    /// <summary>True when the game has this screen. Buttons ask for this, so the template itself is not read.</summary>
    public static bool hasView(View_Id id) => m_onViewLoadDelegate.Count > 0 || PathOf(id) is { } path && World.Current.Resources.Has(path);

    /// <summary>True when a screen can stand alone. Dialogs cannot: they need the input switch of the view below them.</summary>
    public static bool isFullView(View_Id id) => TemplateOf(id)?.Root.GetBelow<InputSwitch>() != null;

    static SceneObject? Make(View_Id id)
    {
        if (TemplateOf(id) is { } template)
        {
            // A screen that opens without a fade has its pictures loaded by all cores while it is made.
            Prepare(template);
            return World.Current.Create(template);
        }
        foreach (var loader in m_onViewLoadDelegate)
            if (loader(id) is { } made) return made;
        return null;
    }

    static ObjectTemplate? TemplateOf(View_Id id) => PathOf(id) is { } path ? World.Current.Resources.Template(path) : null;

    static string? PathOf(View_Id id)
    {
        if (m_viewDatas == null) GameXmlLoader.ParserViewData(m_viewDatas = new());
        if (!m_viewDatas.TryGetValue((int)id, out var row)) return null;
        // The table contains paths within the project. The part after the folder "Resources" is the one that the game needs.
        const string start = "Resources";
        var at = row.m_path.IndexOf(start, StringComparison.Ordinal);
        if (at < 0) return null;
        var path = row.m_path[(at + start.Length + 1)..];
        var dot = path.LastIndexOf('.');
        return dot < 0 ? path : path[..dot];
    }
}
