/// <summary>The page of the sciences, which improve the player's units for good. It has a tab for each class of troops, with a tree for each kind of unit.</summary>
public sealed partial class UI_TechnologyPanel : BaseUI
{
    const float FadeSeconds = 0.3f;

    [Control("Canvas/Panel/ui_topComp")] ui_topComp top = null!;
    [Control("Canvas/Panel/leftPanel")] SceneObject mLeftPanel = null!;
    [Control("Canvas/Panel/MainPanel")] SceneObject mTechPanel = null!;
    [Control("Canvas/Panel/InfoPanel")] ScienceSheet mInfoPanel = null!;

    [Exposed(GuideManager.Shown)] SceneObject Values => mInfoPanel.Object.Find("values")!;

    /// <summary>The sciences of each tab, in the order of their table.</summary>
    readonly List<ScienceData>[] pages = [.. Enumerable.Range(0, (int)pageType.type_max).Select(static page =>
        GameConfigData.mScienceData.Values.Where(science => science.mPageId == (pageType)page).ToList())];

    int mCurPageIdx;
    int mCurSelectTechId = Global.invalid;

    /// <summary>Called when the page is closed.</summary>
    Action? closeEvent;

    IEnumerable<ScienceTree> Trees => mTechPanel.Children.Select(static tree => tree.Get<ScienceTree>()!);

    ScienceTree.Cell? CellOf(int id) => Trees.SelectMany(static tree => tree.Cells).FirstOrDefault(cell => cell.Id == id);

    [Outside] public static BaseUI? showView(View_Id id = View_Id.UI_TechnologyPanel) => UIManager.loadView(id);
    [Outside] public static BaseUI? showDialog(View_Id id = View_Id.UI_TechnologyPanel) => UIManager.LoadDialg(id);

    protected override void initView(uiParam? param)
    {
        closeEvent += param?.getValue<Action?>("closeCallback", null);
        top.setTextTitle(Msg.getMsgByKey("key_title_science"));
        top.mBtnQuit.Click.Add(keyReturn);
        SetExitFunc(keyReturn);
        mInfoPanel.Chosen = Select;
        for (var i = 0; i < pages.Length; i++)
        {
            var (page, tab) = (i, mLeftPanel.Child(i));
            tab.Get<Image>("Icon").Sprite = TroopCell.Classes[page].Icon;
            tab.Get<Text>("Text").Content = Msg.getMsgByKey(TroopCell.Classes[page].TextKey);
            tab.Get<Button>()!.Click.Add(() => Open(page));
            tab.Active = pages[page].Count > 0;
        }
        LayPageOut(NextOpen(pages.SelectMany(static page => page)) is { } next ? (int)next.mPageId : 0);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, Changed);
        BroadcastCenter.addListener(ConstantData.REFRESH_PROMEDAL, Changed);
        SlideIn.From(mLeftPanel, new(-150, 0));
        SlideIn.From(mInfoPanel.Object, new(150, 0));
        SlideIn.From(mTechPanel, new(0, 50));
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(Changed);
        base.DestroyStep();
    }

    /// <summary>Shows the page anew after a purchase, because other sciences may be available now.</summary>
    void Changed(string name, DataBundle? data) => ShowAgain();

    void Open(int page)
    {
        AudioManager.playAudio("click_button");
        LayPageOut(page);
    }

    /// <summary>Shows a tab and marks the science that the player will want to see first.</summary>
    void LayPageOut(int page)
    {
        mCurPageIdx = page;
        var (sciences, trees) = (pages[page], mTechPanel.Children);
        var kinds = sciences.Select(static science => science.m_piecesType).Distinct().ToArray();
        for (var i = 0; i < trees.Count; i++)
        {
            trees[i].Active = i < kinds.Length;
            if (i < kinds.Length) trees[i].Get<ScienceTree>()!.Grow(kinds[i], [.. sciences.Where(science => science.m_piecesType == kinds[i])], Choose);
        }
        Select((NextOpen(sciences) ?? sciences[0]).m_id);
    }

    /// <summary>
    /// The science in which the player can still learn something; null if there is none. First comes what he can have now, then what only costs too much, and last
    /// what must wait for other sciences or for his own level.
    /// </summary>
    /// <param name="tree">The kind of unit whose tree is preferred; null if none is.</param>
    static ScienceData? NextOpen(IEnumerable<ScienceData> sciences, pieces_type? tree = null) =>
        (from science in sciences
         where getTechUnlockStateWitId(science.m_id) != unLockState.unLockState_unlocked
         let offer = ScienceOffers.Study(science)
         orderby offer.CanTake descending, offer.WhyNot() == null descending, science.m_piecesType == tree descending, science.m_id
         select science).FirstOrDefault();

    void Choose(int id)
    {
        AudioManager.playAudio("click_button");
        Select(id);
    }

    void Select(int id)
    {
        mCurSelectTechId = id;
        ShowAgain();
    }

    void ShowAgain()
    {
        for (var page = 0; page < pages.Length; page++)
        {
            var tab = mLeftPanel.Child(page);
            tab.Find("Chosen")!.Active = page == mCurPageIdx;
            tab.Get<Text>("Known").Content = $"{pages[page].Sum(ScienceManager.StepsKnown)} / {pages[page].Sum(ScienceManager.StepsOf)}";
        }
        foreach (var tree in Trees.Where(static tree => tree.Object.Active)) tree.Show(mCurSelectTechId);
        var science = GameConfigData.mScienceData[mCurSelectTechId];
        mInfoPanel.Show(science);
        ShowUnlockButton(science);
    }

    protected override void FrameStep()
    {
        if (!HearsKeys) return;
        var input = World.Current.Input;
        if (input.KeyDown(Key.Up)) Step(0, 1);
        else if (input.KeyDown(Key.Down)) Step(0, -1);
        else if (input.KeyDown(Key.Left)) Step(-1, 0);
        else if (input.KeyDown(Key.Right)) Step(1, 0);
        else if (input.KeyDown(Key.PageUp)) Open((mCurPageIdx + pages.Length - 1) % pages.Length);
        else if (input.KeyDown(Key.PageDown)) Open((mCurPageIdx + 1) % pages.Length);
    }

    /// <summary>Marks the nearest science in this direction, also in the tree beside it. It is for the arrow keys.</summary>
    void Step(int right, int up)
    {
        (int Id, Vector2 At)[] cells =
        [
            .. from shown in Trees.Where(static tree => tree.Object.Active).Index()
               from cell in shown.Item.Cells
               select (cell.Id, cell.Place + new Vector2(shown.Index * ScienceTree.Width, 0)),
        ];
        var here = Array.Find(cells, cell => cell.Id == mCurSelectTechId).At;
        var next =
            from cell in cells
            let way = cell.At - here
            let along = way.X * right + way.Y * up
            let beside = MathF.Abs(way.X * up) + MathF.Abs(way.Y * right)
            where along > 1
            orderby along + 2 * beside
            select cell.Id;
        if (next.FirstOrDefault() is not 0 and var id) Choose(id);
    }

    public void keyReturn()
    {
        AudioManager.playAudio("click_off");
        FirstGuide.Science.Tell("gui_3_10", isPassed: true);
        closeEvent?.Invoke();
        UIManager.loadViewWithFade(View_Id.bigMap, View_Id.UI_TechnologyPanel, this, FadeSeconds);
    }
}
