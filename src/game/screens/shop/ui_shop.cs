/// <summary>The shop: its tabs on the left, the entries of the open tab, and how much money the player and his patron have.</summary>
public sealed partial class ui_shop : BaseUI
{
    const float FadeSeconds = 0.3f;

    static readonly Colour shopPageNoSelectedColor = Colour.Parse("#FFE4B0"), shopPageSelectedColor = Colour.Parse("#2A1F17");

    [Control("Canvas/Panel/root/leftPanel/selectPanel/Content")] SceneObject pages = null!;
    [Control("Canvas/Panel/root/rightPanel/Content")] SceneObject content = null!;
    [Control("Canvas/Panel/root/ui_topComp")] ui_topComp bar = null!;
    [Control("Canvas/Panel/root/patron/purse/Text")] Text purse = null!;
    [Control("Canvas/Panel/root/merchant/speech/Text")] Text speech = null!;

    /// <summary>The numbers of the entries on each tab, in their order.</summary>
    readonly Dictionary<ShopPage, List<int>> m_pageDataDic = [];

    /// <summary>
    /// Holds no tab until the first keyPage. That call is therefore not taken for a click on the
    /// open tab, and it has no earlier tab to unmark.
    /// </summary>
    int curSelectPageIdx = Global.invalid;
    Action? closeCallback;

    /// <summary>The places in which the wares lie, and the heaps of money.</summary>
    public override IEnumerable<string> PicturesAhead => ["picture/shelf", "picture/shelf.sea", "picture/camp", "hoard-silver"];

    public static BaseUI? showView(uiParam? param = null, View_Id id = View_Id.ui_shop)
    {
        Global.OnEventTDU("tap_shop", "param,1");
        return UIManager.loadView(id);
    }

    [Outside] public static BaseUI? showDialog(uiParam? param = null, View_Id id = View_Id.ui_shop)
    {
        Global.OnEventTDU("tap_shop", "param,1");
        return UIManager.LoadDialg(id, param);
    }

    protected override void initView(uiParam? param)
    {
        closeCallback = param?.getValue<Action?>("closeCallback", null);
        bar.setTextTitle(Msg.getMsgByKey("key_shop"));
        (bar.keyMoney, bar.keyMedal) = (() => keyPage((int)ShopPage.page_coin), () => keyPage((int)ShopPage.page_medal));
        bar.mBtnQuit.Click.Add(keyExit);
        SetExitFunc(keyExit);
        Global.isShowCoin = true;
        // The lists must be filled before keyPage below, because DrawPage takes the entries of the
        // tab from them.
        FillPages();
        for (var i = 0; i < pages.ChildCount; i++)
        {
            // A copy for each handler. With the loop variable itself, a click on any tab would ask
            // for the page number pages.ChildCount.
            var page = i;
            pages.Child(i).Get<Button>()!.Click.Add(() =>
            {
                AudioManager.playAudio("click_button");
                keyPage(page);
            });
        }
        // Without parameters or without a pageIdx the shop opens on tab 0. A number outside the
        // range is turned down by keyPage, and then no tab is marked.
        keyPage(param?.getValue("pageIdx", 0) ?? 0);
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, BuySuccess);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, BalanceChanged);
        BroadcastCenter.addListener(ConstantData.NEW_DAY, BalanceChanged);
    }

    protected override void DestroyStep()
    {
        Global.isShowCoin = false;
        BroadcastCenter.removeAllListenersByActions(BuySuccess);
        BroadcastCenter.removeAllListenersByActions(BalanceChanged);
        base.DestroyStep();
    }

    void FillPages()
    {
        m_pageDataDic.Clear();
        foreach (var entry in GameConfigData.mShopData.Values)
            foreach (var page in entry.m_pageIdxs)
            {
                // A negative page number puts the entry on no tab. An entry that lists pages 0 and
                // 3 is added to both.
                if (page < 0) continue;
                if (!m_pageDataDic.TryGetValue((ShopPage)page, out var entries)) m_pageDataDic.Add((ShopPage)page, entries = []);
                // An entry whose camp is Global.invalid is for players of every country, the
                // others only for those of the selected one. The list was created in the step
                // before, so a tab whose entries all fail this test has an empty list.
                if ((int)entry.m_camp is Global.invalid || entry.m_camp == Global.m_curSelectCountry) entries.Add(entry.m_id);
            }
    }

    /// <summary>The entries of a tab. Those that are sold out stand last.</summary>
    IEnumerable<ShopData> EntriesOf(ShopPage page) =>
        from id in m_pageDataDic.GetValueOrDefault(page) ?? []
        let entry = GameConfigData.mShopData[id]
        where !IsHidden(entry)
        orderby GiftLimitBuy(entry), entry.GetSort(page)
        select entry;

    public static bool GiftLimitBuy(ShopData entry) => ShopEntries.IsSoldOut(entry);

    /// <summary>True when an entry is not sold at this time, or has nothing left for this player.</summary>
    static bool IsHidden(ShopData entry) => !ShopEntries.IsOffered(entry)
        || entry.m_id == ShopEntries.OptionalTroop && GiftLimitBuy(entry)
        || entry.m_payType == PayType.TYPE_NONE && !Counter.HasPage(entry);

    public void keyPage(int page, bool showAnim = true)
    {
        // A click on the open tab does nothing, so its scroll position is kept. page_restore is
        // the first number that is no longer a tab here.
        if (page == curSelectPageIdx || page < 0 || page >= (int)ShopPage.page_restore) return;
        // The old tab must be unmarked first, because the next line overwrites its number while it
        // marks the new one.
        if (curSelectPageIdx != Global.invalid) Mark(curSelectPageIdx, isChosen: false);
        Mark(curSelectPageIdx = page, isChosen: true);
        // Tab 0 has a greeting for each day of the week, from key_merchantDay0 on Sunday to
        // key_merchantDay6 on Saturday. Another tab has a single one, such as key_merchant3 for
        // tab 3.
        speech.Content = Msg.getMsgByKey(page == 0 ? $"key_merchantDay{(int)World.Current.Clock.Now.DayOfWeek}" : $"key_merchant{page}");
        DrawPage();
        // Scrolls back to the start only when the tab changes. The redraws after a purchase, a
        // change of money or a new day call DrawPage alone and leave the position as it is.
        content.Box!.Position = content.Box.Position with { X = 0 };
    }

    void Mark(int page, bool isChosen)
    {
        var sign = pages.Child(page);
        var colour = isChosen ? shopPageSelectedColor : shopPageNoSelectedColor;
        sign.Find("img_icon")!.Active = isChosen;
        sign.Get<Text>("Text").Colour = colour;
        sign.Get<Image>("Icon").Colour = colour;
    }

    void DrawPage()
    {
        purse.Content = NumberText.Grouped(PatronPurse.Holds);
        // These texts belong to the wares that are destroyed next, and FrameStep writes to them
        // for as long as they are listed. setItemData fills the list again for the new wares.
        freshtimetxt.Clear();
        content.DestroyChildren();
        content.Get<Row>()!.Spacing = (ShopPage)curSelectPageIdx is ShopPage.page_medal or ShopPage.page_coin ? 20 : 15;
        foreach (var entry in EntriesOf((ShopPage)curSelectPageIdx)) setItemData(entry);
    }

    void BuySuccess(string name, DataBundle? data)
    {
        FillPages();
        // Sold-out entries need no bookkeeping: EntriesOf asks again at each drawing, so an entry
        // that was just used up moves to the end or disappears.
        DrawPage();
        Toast(Msg.getMsgByKey("key_buySuccess"));
    }

    void BalanceChanged(string name, DataBundle? data) => DrawPage();

    /// <summary>Closes the shop and goes back to where the player came from: the map, or the screen below.</summary>
    void keyExit()
    {
        AudioManager.playAudio("click_off");
        // Opened as a view, the shop has no screen below it to return to, so it fades to the map.
        // Opened as a dialog, it only removes itself, and closeCallback is called on that path
        // alone.
        if (mViewType == viewType.viewType_view)
        {
            UIManager.loadViewWithFade(View_Id.bigMap, View_Id.ui_troop, this, FadeSeconds);
            return;
        }
        void Close()
        {
            closeCallback?.Invoke();
            UIManager.DestoryView(this);
        }
        // Close normally runs as the callback of the fade. When fadeOut returns null it is called
        // here instead, so that the dialog still goes away.
        if (fadeOut(FadeSeconds, Close) == null) Close();
    }
}
