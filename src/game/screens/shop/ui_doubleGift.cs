/// <summary>Two packs that belong together, side by side. Each can be bought alone.</summary>
public sealed class ui_doubleGift : BaseUI
{
    const string Reward = "Prefabs/passes/pair_reward";

    [Control("Canvas/Panel/root")] SceneObject root = null!;

    /// <summary>
    /// Filled once by initView with the lower id first, so index 0 belongs to side0 and btn_buy1.
    /// It stays empty if one of the two packs is missing.
    /// </summary>
    readonly List<ShopData> pair = [];
    PackPage page = new(Global.invalid);

    [Outside] public static BaseUI? showDialog(uiParam param, View_Id id = View_Id.ui_doubleGift) => UIManager.LoadDialg(id, param);

    protected override void initView(uiParam? param)
    {
        page = PackPage.Of(param);
        // The caller names one pack, and its mSlaveID leads to the other. If either is not in the
        // shop's table, the page closes before it has drawn anything or added a listener.
        if (GameConfigData.mShopData.GetValueOrDefault(page.Entry) is not { } one || !GameConfigData.mShopData.TryGetValue(one.mSlaveID, out var other))
        {
            UIManager.DestoryView(this);
            return;
        }
        // Sort the two packs, so that each always stands on the same side.
        pair.AddRange(one.m_id < other.m_id ? [one, other] : [other, one]);
        // The texts belong to the lower id. For packs 20 and 21 the key is key_pair20, whichever
        // of them the caller passed.
        root.Get<Text>("title/Text").Content = Msg.getMsgByKey($"key_pair{pair[0].m_id}");
        root.Get<Text>("txt_words").Content = Msg.getMsgByKey($"key_pair{pair[0].m_id}Words");
        for (var i = 0; i < pair.Count; i++) ShowHalf(root.Find($"pack/side{i}")!, pair[i]);
        for (var i = 0; i < pair.Count; i++)
        {
            // A variable of its own for each round. If the click handler captured i instead, both
            // buttons would see its final value 2, which lies outside the list.
            var entry = pair[i];
            root.Get<Button>($"btn_buy{i + 1}").Click.Add(() => keyBuy(entry));
        }
        ShowPrices();
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, BuySuccess);
        BroadcastCenter.addListener(ConstantData.NEW_DAY, DayBegun);
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(BuySuccess);
        BroadcastCenter.removeAllListenersByActions(DayBegun);
        page.Closed?.Invoke();
        base.DestroyStep();
    }

    static void ShowHalf(SceneObject half, ShopData entry)
    {
        half.Get<Text>("txt_name").Content = entry.m_name;
        half.Get<Text>("txt_describe").Content = entry.m_des;
        Wares.Draw(half.Find("window/img_icon")!, entry);
        foreach (var reward in ShopEntries.RewardsOf(entry)) ShowReward(World.Current.Create(Reward, half.Find("rewards")!)!, reward);
    }

    /// <summary>
    /// m_rewardId selects the row of a general or troop, while other rewards show their amount. The
    /// "is var row" test does not filter anything; it only gives the row a name for use in that
    /// arm.
    /// </summary>
    static void ShowReward(SceneObject cell, RewardItemData reward)
    {
        (cell.Get<Image>("Icon").Sprite, cell.Get<Text>("Text").Content) = reward.m_rewardType switch
        {
            RewardType.TYPE_GENERAL => (GeneralCard.HeadOf(reward.m_rewardId), GameConfigData.mGeneralDatas[reward.m_rewardId].m_name),
            RewardType.TYPE_TROOP when GameConfigData.mPiecesConfig[reward.m_rewardId] is var row => (TroopCell.IconOf(row), row.mName),
            var type => (Selling.IconOf(type), NumberText.Grouped(reward.m_rewardNum)),
        };
        // Only generals and troops have details to open, so a cell with money gets no click
        // handler.
        if (!Wares.IsPerson(reward.m_rewardType)) return;
        if (reward.m_rewardType == RewardType.TYPE_TROOP) cell.Get<Image>("Icon").Colour = Colour.Parse("#5A4632");
        cell.Get<Button>()!.Click.Add(() => ui_troopgeneralDetail.TellOf(reward.m_rewardType, NumberText.Of(reward.m_rewardId)));
    }

    /// <summary>
    /// Runs at opening and after each purchase, since buying one half can change the purse and that
    /// half's button while the other stays on sale. The click handlers come from initView and are
    /// not added again here.
    /// </summary>
    void ShowPrices()
    {
        root.Get<Text>("patron/txt_holds").Content = NumberText.Grouped(PatronPurse.Holds);
        for (var i = 0; i < pair.Count; i++)
        {
            var button = root.Find($"btn_buy{i + 1}")!;
            if (ShopEntries.CanBuy(pair[i])) Counter.ShowPrice(button, pair[i]);
            else Counter.ShowWord(button, Msg.getMsgByKey("key_soldout"), "button-plain", isDull: true);
        }
    }

    void BuySuccess(string name, DataBundle? data) => ShowPrices();

    /// <summary>Closes the page at midnight if the packs are not sold any more.</summary>
    void DayBegun(string name, DataBundle? data)
    {
        // One expired half is enough to close the page for both. A half with 0 days left still
        // counts as on sale; only a negative number ends it.
        if (pair.Exists(static half => ShopEntries.DaysLeft(half) < 0)) UIManager.DestoryView(this);
    }

    void keyBuy(ShopData entry)
    {
        // Reported before the purchase starts, so it counts the attempt and not the sale, and only
        // for a page whose HasComeUp is set.
        if (page.HasComeUp) Global.OnEventTDU("buy_popup", "id," + entry.m_id);
        Counter.Buy(this, entry);
    }

    public void keyExit()
    {
        AudioManager.playAudio("click_off");
        UIManager.DestoryView(this);
    }
}
