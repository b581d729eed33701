namespace vorn.UI;

/// <summary>Makes the object of a screen, or none if it does not know the id.</summary>
public delegate SceneObject? ViewLoader(View_Id id);

public sealed partial class UIManager
{
    static Table<int, ViewData>? m_viewDatas;
    static readonly List<ViewLoader> m_onViewLoadDelegate = [];

    View_Id mNextView = View_Id.None, mNextDialg = View_Id.None;

    /// <summary>Hears of a screen before it is made.</summary>
    public static Action<View_Id>? setViewWillLoadDelegate { private get; set; }

    /// <summary>The view that the next <see cref="loadView(uiParam?)"/> opens.</summary>
    [Outside] public View_Id NextView => mNextView;

    public static void setNextView(View_Id id)
    {
        if (instance != null) instance.mNextView = id;
    }

    public static void setNextDialg(View_Id id)
    {
        if (instance != null) instance.mNextDialg = id;
    }

    /// <summary>Asked, in order, for screens that the screen table does not have.</summary>
    [Outside] public static void addViewLoader(ViewLoader loader) => m_onViewLoadDelegate.Add(loader);
    [Outside] public static void removeViewLoader(ViewLoader loader) => m_onViewLoadDelegate.Remove(loader);

    /// <summary>Closes everything that is open and opens a view. None, and nothing is closed, when there is no such view.</summary>
    public static BaseUI? loadView(View_Id id, uiParam? param = null)
    {
        setNextView(id);
        return loadView(param);
    }

    /// <summary>Opens the pending view.</summary>
    public static BaseUI? loadView(uiParam? param = null)
    {
        if (instance is not { } manager || manager.mNextView == View_Id.None || m_onViewLoadDelegate.Count == 0 && TemplateOf(manager.mNextView) == null) return null;
        manager.clearAllViews();
        if (manager.Open(manager.mNextView, BaseUI.viewType.viewType_view, param) is not { } view) return null;
        manager.mNextView = View_Id.None;
        return view;
    }

    /// <summary>Opens a dialog on top of what is open.</summary>
    public static BaseUI? LoadDialg(View_Id id, uiParam? param = null)
    {
        setNextDialg(id);
        return LoadDialg(param);
    }

    /// <summary>Opens the pending dialog.</summary>
    public static BaseUI? LoadDialg(uiParam? param = null)
    {
        if (instance is not { } manager || manager.Open(manager.mNextDialg, BaseUI.viewType.viewType_dialog, param) is not { } dialog) return null;
        manager.mNextDialg = View_Id.None;
        return dialog;
    }

    /// <summary>Fades from one view to the next, whose pictures are made ready meanwhile, and remembers the one to open after that.</summary>
    public static void loadViewWithFade(View_Id next, View_Id back, BaseUI current, float seconds, uiParam? param = null)
    {
        if (!hasView(next)) return;
        if (TemplateOf(next) is { } template) Prepare(template.Root);
        if (current.fadeOut(seconds, Open) == null) Open();
        // A second click while the screen fades would open the next one twice.
        if (current.getCanvas()?.Get<FadeGroup>() is { } fading) fading.Touch = false;

        void Open()
        {
            loadView(next, param)?.fadeIn(seconds);
            setNextView(back);
        }
    }

    static void Prepare(SceneObject screen)
    {
        World.Current.PreparePictures([.. screen.GetAllBelow<Image>().Select(static image => image.Sprite), .. screen.Get<BaseUI>()?.PicturesAhead ?? []]);
        World.Current.PrepareTemplates([.. screen.GetAllBelow<ScrollList>().Select(static list => list.mCellItem)]);
        if (screen.GetBelow<FigureGraphic>() != null) World.Current.PrepareFigures();
    }

    /// <summary>Makes the open screens anew, with their templates and texts as they are now. The screen over a battle stays: it would forget the battle.</summary>
    public static void openAgain()
    {
        m_viewDatas = null;
        if (instance is not { } manager || manager.m_views.Exists(static screen => screen.m_uiId == View_Id.GameUI)) return;
        var open = manager.m_views.Select(static screen => (screen.m_uiId, screen.mViewType, screen.ParamSession)).ToArray();
        // One whose template is broken now stays until it is mended.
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

    /// <summary>Whether the game has this screen. Buttons ask, so its template is not read for it.</summary>
    public static bool hasView(View_Id id) => m_onViewLoadDelegate.Count > 0 || PathOf(id) is { } path && World.Current.Resources.Has(path);

    /// <summary>Whether a screen is made to stand alone: dialogs leave input to the view below them.</summary>
    public static bool isFullView(View_Id id) => TemplateOf(id)?.Root.GetBelow<InputSwitch>() != null;

    static SceneObject? Make(View_Id id)
    {
        if (TemplateOf(id) is { } template) return World.Current.Create(template);
        foreach (var loader in m_onViewLoadDelegate)
            if (loader(id) is { } made) return made;
        return null;
    }

    static ObjectTemplate? TemplateOf(View_Id id) => PathOf(id) is { } path ? World.Current.Resources.Template(path) : null;

    static string? PathOf(View_Id id)
    {
        if (m_viewDatas == null) GameXmlLoader.ParserViewData(m_viewDatas = new());
        if (!m_viewDatas.TryGetValue((int)id, out var row)) return null;
        // The table keeps the path within the project, as its editors see it.
        const string start = "Resources";
        var at = row.m_path.IndexOf(start, StringComparison.Ordinal);
        if (at < 0) return null;
        var path = row.m_path[(at + start.Length + 1)..];
        var dot = path.LastIndexOf('.');
        return dot < 0 ? path : path[..dot];
    }
}
