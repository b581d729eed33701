/// <summary>
/// The panel with everything that a building can recruit or a unit can build, with prices and values. If not all kinds fit side by side, they are spread over
/// tabs, one for each class.
/// </summary>
public sealed partial class BuildView : Component
{
    public enum page { page_bubing, page_cavalry, page_archer, page_siege, page_build, max }

    const float Dull = 0.4f, Faint = 0.3f;

    /// <summary>The class of troops on each tab. Ships have no tab: they are built where troops go to sea.</summary>
    static readonly pieces_type[] classes =
        [pieces_type.pieces_type_infantry, pieces_type.pieces_type_mountedUnit, pieces_type.pieces_type_rangedUnit, pieces_type.pieces_type_siegeMachine, pieces_type.pieces_type_building];

    readonly List<page> mEnablePage = [];
    readonly List<SceneObject> m_listCell = [];
    readonly List<Button> m_tabs = [];

    IReadOnlyList<int> m_buildPiecesIdxs = [];
    HashSet<int> mUnlockPieces = [];
    PiecesLogic? mProducter;
    SceneObject? m_curSelectedCell;
    int m_tabIndex;

    /// <summary>The template of a cell in the list. It is copied for each kind.</summary>
    public string m_cellPrefab = "";

    public BoardLogic boardLogic { private get; set; } = null!;
    public GameUI mGamUI { private get; set; } = null!;

    [Control("")] DropPanel panel = null!;

    public DropPanel Panel => panel;

    /// <param name="kinds">The numbers of the kinds that are offered, in the order in which they are shown.</param>
    /// <param name="producer">The building that recruits, or the unit that builds.</param>
    public void setEnableIdxs(IReadOnlyList<int> kinds, PiecesLogic? producer) => (m_buildPiecesIdxs, mProducter) = (kinds, producer);

    protected override void WakeStep()
    {
        for (var i = 0; i < (int)page.max; i++)
        {
            var tab = Object.Get<Button>($"bg/tabs/tab_{i}");
            m_tabs.Add(tab);
            tab.Click.Add(() => keySelectedTab(tab.Object));
        }
        Object.Get<Button>("bg/btn_recuit").Click.Add(keyBuild);
    }

    protected override void EnableStep()
    {
        mUnlockPieces = [.. ScienceManager.getUnlockPieceIdList()];
        mEnablePage.Clear();
        foreach (var id in m_buildPiecesIdxs)
            if (PageOf(id) is { } found && !mEnablePage.Contains(found)) mEnablePage.Add(found);
        var builds = mEnablePage.Contains(page.page_build);
        areAllShown = FitSideBySide(m_buildPiecesIdxs.Count(static id => PageOf(id) != null));
        Object.Find("bg/tabs")!.Active = !areAllShown;
        Object.Find("bg/whose")!.Active = areAllShown;
        Object.Get<Text>("bg/whose").Content = builds || mProducter == null ? Msg.getMsgByKey("key_Build") : mProducter.ShownName;
        for (var i = 0; i < m_tabs.Count; i++)
        {
            m_tabs[i].Object.Active = builds == ((page)i == page.page_build);
            m_tabs[i].Interactable = mEnablePage.Contains((page)i);
            m_tabs[i].Object.Find("bg_lock")!.Active = !m_tabs[i].Interactable;
            Light(i, false);
        }
        Object.Get<CustomText>("bg/btn_recuit/Text").flushTextKey(builds ? "key_Build" : "key_Produce");
        Object.Find("bg/btn_recuit")!.Active = !IsPlaceTaken;
        Object.Find("bg/taken")!.Active = IsPlaceTaken;
        if (mEnablePage.Count > 0) keySelectedTab(m_tabs[(int)(builds ? page.page_build : mEnablePage[0])].Object);
        AudioManager.playAudio("ui_msg");
    }

    /// <summary>True when all units fit side by side, so that the list needs no tabs.</summary>
    bool areAllShown;

    bool FitSideBySide(int kinds)
    {
        const float gap = 8;
        var (list, cell) = (Object.Find("bg/List")!.Box!, World.Current.Create(m_cellPrefab, Object)!);
        var needed = kinds * (cell.Box!.Width + gap) - gap;
        cell.Destroy();
        return needed <= list.Width;
    }

    static page? PageOf(int id)
    {
        var found = Array.FindIndex(classes, type => GameConfigData.isPieceTypeOf(type, GameConfigData.mPiecesConfig[id]));
        return found < 0 ? null : (page)found;
    }

    public void keySelectedTab(SceneObject tapped)
    {
        AudioManager.playAudio("click_button");
        Light(m_tabIndex, false);
        foreach (var cell in m_listCell) cell.Destroy();
        m_listCell.Clear();
        m_curSelectedCell = null;
        m_tabIndex = m_tabs.FindIndex(tab => tab.Object == tapped);
        Light(m_tabIndex, true);
        foreach (var id in m_buildPiecesIdxs.Where(id => PageOf(id) is { } found && (areAllShown || found == (page)m_tabIndex)).OrderBy(PageOf)) m_listCell.Add(MakeCell(id));
        if (m_listCell.Count > 0) keyCell(m_listCell[0]);
        // If the chosen kind is locked, the list says so and chooses the first kind that can be had.
        if (m_curSelectedCell == null && m_listCell.Find(cell => !IsLocked(cell.Get<cellData>()!.m_pinessIdx)) is { } next) Choose(next);
        Object.Find("bg/panel_unitWords")!.Active = Object.Get<Button>("bg/btn_recuit").Interactable = m_curSelectedCell != null;
    }

    /// <summary>True when the player has not yet researched this kind. Buildings are never locked.</summary>
    bool IsLocked(int id) => !mUnlockPieces.Contains(id) && PageOf(id) != page.page_build;

    void Light(int tab, bool on) => m_tabs[tab].Object.Get<Image>("Icon").Colour = Colour.White with { A = on ? 1 : Dull };

    public void keyExit() => panel.Close();

    void Refuse(string key) => mGamUI.ShowToast(Object, Msg.getMsgByKey(key), Colour.White, "UI/common/box_c/box_bg01", 20);
}

/// <summary>Remembers which kind of unit or building a cell of the list shows.</summary>
public sealed class cellData : Component
{
    public int m_pinessIdx;
}
