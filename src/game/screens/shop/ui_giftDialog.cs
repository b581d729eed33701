/// <summary>The page of a pack, with its picture, its contents and its price. The gift for the first purchase is shown here, too, and is free.</summary>
public sealed class ui_giftDialog : BaseUI
{
    const string Content = "Prefabs/shop/content", Primary = "button-primary";

    [Control("Canvas/Panel/root")] SceneObject m_root = null!;
    [Control("Canvas/Panel/root/General")] GeneralSheet general = null!;
    [Control("Canvas/Panel/root/troopPanel")] TroopSheet troop = null!;
    [Control("Canvas/Panel/root/contents")] SceneObject contents = null!;
    [Control("Canvas/Panel/root/sheet/Egg")] libao_EdictOfMilan egg = null!;

    PackPage page = new(Global.invalid);
    /// <summary>
    /// The pack on show. It is null only until initView finds it, or for good if the table has no
    /// such entry. In that case the page closes before buttons and listeners are set up, which is
    /// why the handlers can use entry without a check.
    /// </summary>
    ShopData? entry;

    bool mIsFirstChargeGift => entry?.m_id == ShopEntries.AfterFirstPurchase;

    [Outside] public static BaseUI? showDialog(uiParam param, View_Id id = View_Id.ui_giftDialog) => UIManager.LoadDialg(id, param);

    protected override void initView(uiParam? param)
    {
        page = PackPage.Of(param);
        entry = GameConfigData.mShopData.GetValueOrDefault(page.Entry);
        if (entry == null)
        {
            UIManager.DestoryView(this);
            return;
        }
        m_root.Get<Text>("giftSmallTitleImg/Text").Content = entry.m_name;
        m_root.Get<Text>("sheet/txt_describe").Content = entry.m_des;
        Wares.Draw(m_root.Find("sheet/img_icon")!, entry);
        // Called for each pack, because the egg hides itself if the entry has none or it was
        // opened before.
        egg.Show(entry.m_id);
        ShowContents(ShopEntries.RewardsOf(entry));
        ShowPrice();
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, buySuccess);
        BroadcastCenter.addListener(ConstantData.NEW_DAY, DayBegun);
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(buySuccess);
        BroadcastCenter.removeAllListenersByActions(DayBegun);
        // A page that had no pack to show was never open, so nobody waits for its end.
        if (entry != null) page.Closed?.Invoke();
        base.DestroyStep();
    }

    /// <summary>Shows what the pack contains. If it is only a general or a troop, all its values and skills are shown.</summary>
    void ShowContents(IReadOnlyList<RewardItemData> rewards)
    {
        // Null if the pack has no reward or several. Both comparisons below are then false, so
        // both sheets are hidden and the list of contents appears.
        var alone = rewards.Count == 1 ? rewards[0] : null;
        general.Object.Active = alone?.m_rewardType == RewardType.TYPE_GENERAL;
        troop.Object.Active = alone?.m_rewardType == RewardType.TYPE_TROOP;
        contents.Active = !general.Object.Active && !troop.Object.Active;
        m_root.Find("txt_level")!.Active = troop.Object.Active;
        m_root.Get<Text>("txt_level").Content = Prospect.WordsFor(Prospect.LevelOfTroops);
        if (general.Object.Active) general.Show(alone!.m_rewardId, withProspect: true);
        else if (troop.Object.Active) troop.Show(GameConfigData.mPiecesConfig[alone!.m_rewardId], Prospect.Level - 1);
        else foreach (var reward in rewards) ShowReward(reward);
        // Has to follow the description set in initView, because for the month's medals it
        // replaces that text.
        ShowMonth();
    }

    void ShowMonth()
    {
        // Both entries of the month's medals show the same count, which depends only on the first
        // one: 2 purchases left while MonthsMedals is not bought, 1 afterwards. Other packs keep
        // their own description.
        if (entry!.m_id is ShopEntries.MonthsMedals or ShopEntries.MonthsMedalsAgain) m_root.Get<Text>("sheet/txt_describe").Content =
            $"{Msg.getMsgByKey("key_lefttimesthismonth", PlayerData.hasBoughtShopItem(ShopEntries.MonthsMedals) ? 1 : 2)}\n{Msg.getMsgByKey("key_resetafter", Global.GetLeftDaysInThisMonth())}";
    }

    void ShowReward(RewardItemData reward)
    {
        // Lines are added and never cleared, so ShowContents may run only once for a page.
        // DayBegun therefore repeats just ShowMonth and ShowPrice.
        var line = World.Current.Create(Content, contents.Find("rewards")!)!;
        // The order of the arms matters: the last one takes whatever is neither general nor troop
        // and treats it as money with an amount. The "is var" tests always succeed and only name a
        // value.
        var (icon, words, use) = reward.m_rewardType switch
        {
            RewardType.TYPE_GENERAL when reward.m_rewardId is var id =>
                (GeneralCard.HeadOf(id), GameConfigData.mGeneralDatas[id].m_name, Msg.getMsgByKey("key_joinsAtLevel", GeneralManager.Instance.LevelOf(id))),
            RewardType.TYPE_TROOP when GameConfigData.mPiecesConfig[reward.m_rewardId] is var row => (TroopCell.IconOf(row), row.mName, ""),
            var type => (Selling.IconOf(type), NumberText.Grouped(reward.m_rewardNum), Msg.getMsgByKey(UseOf(type))),
        };
        line.Get<Image>("Icon").Sprite = icon;
        line.Get<Text>("Text").Content = words;
        line.Get<Text>("txt_use").Content = use;
        if (Wares.IsPerson(reward.m_rewardType)) line.Get<Button>()!.Click.Add(() => ui_troopgeneralDetail.TellOf(reward.m_rewardType, NumberText.Of(reward.m_rewardId)));
    }

    /// <summary>The key of the text that says what this currency is good for.</summary>
    static string UseOf(RewardType money) => money switch
    {
        RewardType.TYPE_MEDAL => "key_useGold",
        RewardType.TYPE_PROMEDAL => "key_useAwakening",
        _ => "key_useSilver",
    };

    /// <summary>
    /// Sets the button to one of three states: the free gift, sold out, or a price. It runs again
    /// on a new day, so it must leave nothing over from the state before.
    /// </summary>
    void ShowPrice()
    {
        var button = m_root.Find("btn_buy")!;
        m_root.Get<Text>("patron/txt_holds").Content = NumberText.Grouped(PatronPurse.Holds);
        m_root.Find("patron")!.Active = !mIsFirstChargeGift;
        // Without this, a second call would add keyBuy again and one click would start two
        // purchases. It also leaves a pack that is sold out without a handler.
        button.Get<Button>()!.Click.Clear();
        if (mIsFirstChargeGift)
        {
            // Only the word differs between a gift that is ready and one that is not yet earned.
            // The handler is the same and checks the condition again when clicked.
            Counter.ShowWord(button, Msg.getMsgByKey(PlayerData.IsCangetFirstChargeGift ? "key_GetTask" : "key_Obtain"), Primary, isDull: false);
            button.Get<Button>()!.Click.Add(keyGetFirstChargeGift);
        }
        else if (!ShopEntries.CanBuy(entry!)) Counter.ShowWord(button, Msg.getMsgByKey("key_soldout"), "button-plain", isDull: true);
        else
        {
            Counter.ShowPrice(button, entry!);
            button.Get<Button>()!.Click.Add(keyBuy);
        }
    }

    /// <summary>
    /// Does not close the page itself. That happens in buySuccess, so the page stays open if no
    /// purchase comes about.
    /// </summary>
    public void keyBuy()
    {
        if (page.HasComeUp) Global.OnEventTDU("buy_popup", "id," + entry!.m_id);
        Counter.Buy(this, entry!);
    }

    /// <summary>Gives the gift for the first purchase, once. Players who have not bought anything yet are led to the shop.</summary>
    public void keyGetFirstChargeGift()
    {
        AudioManager.playAudio("click_button");
        if (!PlayerData.IsCangetFirstChargeGift)
        {
            // With the map as current view the shop is opened from here; elsewhere the page just
            // closes and shows what lies beneath it.
            if (UIManager.GetCurrView() is bigMap) ui_shop.showView();
            else UIManager.DestoryView(this);
            return;
        }
        // If TakeThanks returns null or an empty list, no reward page appears, but this page
        // closes all the same.
        if (ShopEntries.TakeThanks() is { Count: > 0 } rewards) ui_itemGet.showDialog(rewards);
        UIManager.DestoryView(this);
    }

    public void keyExit()
    {
        AudioManager.playAudio("click_off");
        UIManager.DestoryView(this);
    }

    /// <summary>
    /// Closes after whatever purchase is reported, as the name and data of the broadcast are not
    /// compared with this entry.
    /// </summary>
    void buySuccess(string name, DataBundle? data) => UIManager.DestoryView(this);

    /// <summary>Updates the page at midnight. The pack may not be sold any more, and in a new month its medals can be bought again.</summary>
    void DayBegun(string name, DataBundle? data)
    {
        // Checked first, so that an expired pack is not drawn again. On its last day DaysLeft is 0
        // and the page stays.
        if (ShopEntries.DaysLeft(entry!) < 0)
        {
            UIManager.DestoryView(this);
            return;
        }
        ShowMonth();
        ShowPrice();
    }
}
