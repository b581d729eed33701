/// <summary>The gifts for stars, as a road on which each number of stars brings three gifts. The second and the third row of gifts must be unlocked with a pass.</summary>
public sealed class ui_starGift : BaseUI
{
    const string Column = "Prefabs/Item/starGiftItem", Milestone = "Prefabs/passes/milestone";
    /// <summary>
    /// The width of the content, the scroll position, the milestones and the filled part of the bar
    /// are all reckoned from this one number. It has to agree with the width that a column takes up
    /// in the layout.
    /// </summary>
    const float ColumnWidth = 134;

    static readonly Colour dark = Colour.Parse("#2A1F17"), light = Colour.Parse("#F0E4C8");
    /// <summary>
    /// The place in this array is the row of gifts, which WorthOf compares with the number of the
    /// WarPassType. The order must therefore follow that enum.
    /// </summary>
    static readonly string[] sums = ["citizen_r", "consul_r", "dictator_r"];

    [Control("Canvas/Panel/root")] SceneObject mRoot = null!;
    [Control("Canvas/Panel/root/centreContent/ScrollView")] ScrollView view = null!;
    [Control("Canvas/Panel/root/centreContent/ScrollView/Viewport/Content")] SceneObject mItemContent = null!;
    [Control("Canvas/Panel/root/bar")] SceneObject mStarBar = null!;

    /// <summary>The number of stars that each step of the road needs.</summary>
    readonly List<int> mConfigStarNumLs = [];

    PackPage page = new(Global.invalid);

    [Outside] public static BaseUI? showDialog(uiParam? param = null, View_Id id = View_Id.ui_starGift) => UIManager.LoadDialg(id, param);

    protected override void initView(uiParam? param)
    {
        page = PackPage.Of(param);
        // Gifts of several rows share a number of stars, so Distinct leaves one step for each
        // column. The rising order matters: the searches for the next step and the filling of the
        // bar rely on it, and the place of a step is also the place of its column.
        mConfigStarNumLs.AddRange(GameConfigData.mStarGiftConfig.Values.Select(static gift => gift.mNeedStarNum).Distinct().Order());
        ShowStars();
        initShowBuyBtn();
        // The columns must exist before the two calls below: refreshAllRewardItem looks them up by
        // their place, and initStarProcess hangs the bar on the first one.
        foreach (var _ in mConfigStarNumLs) World.Current.Create(Column, mItemContent);
        mItemContent.Box!.Width = mConfigStarNumLs.Count * ColumnWidth;
        refreshAllRewardItem();
        initStarProcess();
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, refreshBuyBtn);
    }

    protected override IEnumerator<Wait> initViewFinish()
    {
        // Scroll to the first gift that the player can take, or else to the next one that he can reach.
        var waits = mConfigStarNumLs.FindIndex(static stars => GameConfigData.mStarGiftConfig.Values.Any(gift => gift.mNeedStarNum == stars && StarGifts.CanTake(gift)));
        var next = mConfigStarNumLs.FindIndex(static stars => stars > PlayerData.getStarNum());
        // A gift that is ready decides the place. Otherwise the road starts two columns before the
        // next step: next = 5 gives 3, and next = 1 gives -1, which becomes 0. When each step is
        // reached and nothing waits, Count points past the end and the clamp below turns it into
        // the last position.
        var here = Math.Max(0, waits >= 0 ? waits : next >= 0 ? next - 2 : mConfigStarNumLs.Count);
        var room = view.Object.Box!.Width;
        // The content moves left, hence the minus. With 10 columns it is 1340 wide; in a view of
        // 800, column 8 would need 1072 but is held at 540, so that no empty space shows at the
        // end. The inner Max keeps the upper limit at 0 when the content is narrower than the
        // view, as Math.Clamp throws if its limits are reversed.
        mItemContent.Box!.Position = mItemContent.Box.Position with { X = -Math.Clamp(here * ColumnWidth, 0, Math.Max(0, mItemContent.Box.Width - room)) };
        return base.initViewFinish();
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(refreshBuyBtn);
        BroadcastCenter.BoradCast(ConstantData.REFRESHNOVICEPLAYERTASK);
        base.DestroyStep();
    }

    void ShowStars()
    {
        var stars = PlayerData.getStarNum();
        // Find returns 0 when no step lies above the player's stars, so the test next > 0 below
        // means that there is still a step to reach. With 12 stars and a next step of 20, the text
        // names 8.
        var next = mConfigStarNumLs.Find(step => step > stars);
        mRoot.Get<Text>("leftContent/totalStarBg/starText").Content = NumberText.Of(stars);
        mRoot.Get<Text>("leftContent/totalStarBg/txt_next").Content = next > 0 ? Msg.getMsgByKey("key_nextGift", next - stars) : Msg.getMsgByKey("key_allGifts");
        mRoot.Get<Text>("rightContent/totalTextBg/starText").Content = Msg.getMsgByKey("key_totalReward");
        for (var row = 0; row < sums.Length; row++)
            mRoot.Get<Text>($"rightContent/{sums[row]}/medal").Content = NumberText.Grouped(WorthOf(row));
    }

    /// <summary>The value of all gifts in a row, in gold.</summary>
    static int WorthOf(int row) => GameConfigData.mStarGiftConfig.Values.Where(gift => (int)gift.mWarPassType == row).Sum(static gift => gift.mConvertMedal);

    /// <summary>Shows the buttons that unlock the second and the third row of gifts.</summary>
    void initShowBuyBtn()
    {
        for (var pass = 0; pass < 2; pass++)
        {
            // The two passes must have consecutive ids in the shop table, starting at
            // ShopEntries.StarGift. The same offset picks the button, buyBtn0 or buyBtn1.
            var entry = GameConfigData.mShopData[ShopEntries.StarGift + pass];
            var button = mRoot.Find($"bottomContent/buyBtn{pass}")!;
            button.Active = !PlayerData.hasBoughtShopItem(entry.m_id);
            // This only decides the colours of the button. The click goes to Counter.Buy in either
            // case.
            var canPay = PatronPurse.Holds >= entry.Price;
            button.Get<Text>("Text").Content = NumberText.Grouped(entry.Price);
            button.Get<Text>("Text").Colour = Selling.ColourOf(canPay);
            button.Get<Image>()!.Sprite = canPay ? Counter.Green : "button-plain";
            // The method runs again after each purchase. Without clearing, the handlers would pile
            // up and one click would start several purchases.
            button.Get<Button>()!.Click.Clear();
            button.Get<Button>()!.Click.Add(() =>
            {
                if (page.HasComeUp) Global.OnEventTDU("buy_popup", "id," + entry.m_id);
                Counter.Buy(this, entry);
            });
        }
    }

    void refreshBuyBtn(string name, DataBundle? data)
    {
        initShowBuyBtn();
        // A pass that was just bought can open a whole row, so the locks and masks of the gifts
        // have to be drawn again too.
        refreshAllRewardItem();
    }

    void refreshAllRewardItem()
    {
        for (var i = 0; i < mConfigStarNumLs.Count; i++) setItem(mItemContent.Child(i), mConfigStarNumLs[i]);
    }

    void setItem(SceneObject column, int stars)
    {
        for (var row = 0; row < (int)WarPassType.max; row++)
        {
            var cell = column.Find($"bg/itemLayer{row}")!;
            // A step need not have a gift in each row. Where none is found the cell is hidden, and
            // if the table held two for the same step and row, only the first would be shown.
            var gift = GameConfigData.mStarGiftConfig.Values.FirstOrDefault(gift => gift.mNeedStarNum == stars && (int)gift.mWarPassType == row);
            cell.Active = gift != null;
            if (gift != null) ShowGift(cell.Find("ItemBtn")!, gift);
        }
    }

    void ShowGift(SceneObject button, StarGiftConfig gift)
    {
        var (isTaken, canTake, isOpen) = (StarGifts.IsTaken(gift), StarGifts.CanTake(gift), StarGifts.IsOpen(gift.mWarPassType));
        var (isGeneral, isTroop) = (gift.mRewardType == RewardType.TYPE_GENERAL, gift.mRewardType == RewardType.TYPE_TROOP);
        button.Find("open")!.Active = isTaken || canTake;
        // A gift that can be taken is open and unmasked, with the effect on. A taken one is open
        // but masked, and any other is only masked. The lock depends on the pass alone, so a gift
        // in an unlocked row that still needs more stars is masked without a lock.
        button.Find("mask")!.Active = isTaken || !canTake;
        button.Find("lock")!.Active = !isOpen;
        button.Find("recieved")!.Active = isTaken;
        button.Find("eff")!.Active = canTake;
        button.Find("genralMask")!.Active = isGeneral;
        button.Find("troopMask")!.Active = isTroop;
        button.Find("band")!.Active = isGeneral || isTroop;
        button.Find("moneyIcon")!.Active = !isGeneral && !isTroop;
        var name = button.Get<Text>("itemName");
        name.Colour = (isTaken || canTake) && !isGeneral && !isTroop ? dark : light;
        if (isGeneral && GameConfigData.mGeneralDatas[int.Parse(gift.mRewardId, System.Globalization.CultureInfo.InvariantCulture)] is var general)
        {
            // The pattern "is var general" matches whatever the lookup gives and serves only to
            // name the row, so the kind of reward alone picks the branch. The id is stored as text
            // and must be a whole number here, or int.Parse throws.
            name.Content = general.m_name;
            button.Get<Image>("genralMask/generalIcon").Sprite = general.m_icon;
            button.Get<Text>("genralMask/Level/Text").Content = NumberText.Of(GeneralManager.Instance.LevelOf(general.m_idx));
        }
        else if (isTroop && GameConfigData.mPiecesConfig[new RewardItemData(gift.mRewardType, gift.mRewardId, 1).m_rewardId] is var troop)
        {
            name.Content = troop.mName;
            TroopCell.Pose(button.Get<FigureGraphic>("troopMask/troopIcon"), troop, "troop3");
        }
        else
        {
            name.Content = NumberText.Grouped(gift.mRewardNum);
            button.Get<Image>("moneyIcon").Sprite = Selling.IconOf(gift.mRewardType);
        }
        // Gifts are drawn again after a purchase or a claim, so the old handler must go before the
        // new one is added. Otherwise one tap would call Tapped several times.
        button.Get<Button>()!.Click.Clear();
        button.Get<Button>()!.Click.Add(() => Tapped(gift));
    }

    /// <summary>
    /// Called when the player clicks a gift. If he can take it, he gets all gifts that are ready. A general or troop that he cannot have yet is described
    /// instead.
    /// </summary>
    void Tapped(StarGiftConfig gift)
    {
        if (StarGifts.CanTake(gift))
        {
            AudioManager.playAudio("get_item");
            // Take is tried on each gift of the table, and OfType drops the null results. The
            // array is built at once, so the gifts are taken before the redraw below reads their
            // state.
            RewardItemData[] given = [.. GameConfigData.mStarGiftConfig.Values.Select(StarGifts.Take).OfType<RewardItemData>()];
            refreshAllRewardItem();
            ui_itemGet.Claimed(given, ("key_giftsClaimed", given.Length));
        }
        else if (Wares.IsPerson(gift.mRewardType)) ui_troopgeneralDetail.TellOf(gift.mRewardType, gift.mRewardId);
    }

    void initStarProcess()
    {
        // As a child of the first column, the bar scrolls along with the road.
        mStarBar.SetParent(mItemContent.Child(0), keepLocal: true);
        mStarBar.Box!.Width = mConfigStarNumLs.Count * ColumnWidth;
        var (back, have) = (mStarBar.Find("barBg")!, PlayerData.getStarNum());
        foreach (var (i, stars) in mConfigStarNumLs.Index())
        {
            var star = World.Current.Create(Milestone, back)!;
            star.Name = $"star{i}";
            // The milestone stands in the middle of its column: at 67 for the first and at 201 for
            // the second. setStarProcess reckons with the same places.
            star.Box!.Position = star.Box.Position with { X = (i + 0.5f) * ColumnWidth };
            star.Get<Text>("Text").Content = NumberText.Of(stars);
            if (have < stars) star.Get<Image>()!.Sprite = "menu/star.empty";
        }
        setStarProcess(have);
    }

    /// <summary>Fills the road up to the player's stars. All steps are equally long, however many stars lie between them.</summary>
    void setStarProcess(int stars)
    {
        var (way, before) = (0f, 0);
        foreach (var (i, step) in mConfigStarNumLs.Index())
        {
            // The first milestone is only half a column from the start, the later ones a full
            // column from the one before.
            var length = i == 0 ? ColumnWidth / 2 : ColumnWidth;
            // With steps at 10 and 30 and 20 stars, the first part adds 67 and the second half of
            // 134, which makes 134. The clamp gives 1 for steps already passed and 0 for those
            // beyond the next. The divisor is above zero because the steps rise without repeats,
            // provided that the first one is more than 0.
            way += length * Math.Clamp((stars - before) / (float)(step - before), 0, 1);
            before = step;
        }
        // Half a column is left after the last milestone, and ten further stars fill it: 4 stars
        // beyond the last step add 26.8. Together the parts come to Count * ColumnWidth, the full
        // width of the bar.
        if (stars > before) way += ColumnWidth / 2 * Math.Min(1, (stars - before) / 10f);
        mStarBar.Find("barBg/barValueImg")!.Box!.Width = way;
    }

    public void keyExit()
    {
        AudioManager.playAudio("click_off");
        UIManager.DestoryView(this);
    }
}
