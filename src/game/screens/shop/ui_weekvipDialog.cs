/// <summary>The weekly pass and the monthly card, side by side: what each of them pays every morning, and for how many days.</summary>
public sealed class ui_weekvipDialog : BaseUI
{
    const string Morning = "Prefabs/passes/morning", Heal = "command/heal";
    const float MorningSize = 56;

    static readonly Colour paid = Colour.Parse("#6B5A45");

    [Control("Canvas/Panel/root")] SceneObject root = null!;

    PackPage page = new(Global.invalid);

    public static BaseUI? showDialog(uiParam param, View_Id id = View_Id.ui_weekvipDialog) => UIManager.LoadDialg(id, param);

    protected override void initView(uiParam? param)
    {
        page = PackPage.Of(param);
        root.Get<Button>("btn_buy").Click.Add(() => keyBuy(ShopEntries.WeeklyVip));
        root.Get<Button>("btn_buy_svip").Click.Add(() => keyBuy(ShopEntries.MonthlyCard));
        Show();
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, BuySuccess);
        BroadcastCenter.addListener(ConstantData.NEW_DAY, DayBegun);
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(BuySuccess);
        BroadcastCenter.removeAllListenersByActions(DayBegun);
        base.DestroyStep();
    }

    void BuySuccess(string name, DataBundle? data)
    {
        page.Closed?.Invoke();
        UIManager.DestoryView(this);
    }

    /// <summary>Updates the page at midnight, because a pass that has run out can be bought again.</summary>
    void DayBegun(string name, DataBundle? data) => Show();

    void Show()
    {
        root.Get<Text>("patron/txt_holds").Content = NumberText.Grouped(PatronPurse.Holds);
        ShowPass("week", "btn_buy", ShopEntries.WeeklyVip, "key_sevenMornings", Global.m_TotalVipDay, columns: 4, PlayerData.m_isVip ? PlayerData.m_VipDayCount : -1,
            ScatterParamType.vip_recovery, atOnce: ShopEntries.WeeksFirstPay);
        ShowPass("month", "btn_buy_svip", ShopEntries.MonthlyCard, "key_thirtyMornings", PlayerData.MonthlyCardDays, columns: 6, PlayerData.isBuyMonthlyCard() ? PlayerData.CurMonthlyCardSignDay : -1,
            ScatterParamType.svip_recovery, atOnce: 0);
    }

    /// <param name="gone">The number of days that have been paid; -1 if the pass is not active.</param>
    /// <param name="atOnce">Gold that is paid at once on the day of the purchase.</param>
    void ShowPass(string name, string buy, int id, string lasts, int days, int columns, int gone, ScatterParamType heals, int atOnce)
    {
        var (sheet, entry) = (root.Find(name)!, GameConfigData.mShopData[id]);
        var each = ShopEntries.RewardsOf(entry);
        RewardItemData[] all = [.. each.Select(reward => reward with { m_rewardNum = reward.m_rewardNum * days + (reward.m_rewardType == RewardType.TYPE_MEDAL ? atOnce : 0) })];
        sheet.Get<Text>("txt_name").Content = entry.m_name;
        sheet.Get<Text>("txt_days").Content = Msg.getMsgByKey(lasts);
        Counter.ShowRewards(sheet.Find("gains/values")!, each);
        Counter.ShowRewards(sheet.Find("sum/values")!, all);
        if (atOnce > 0)
        {
            // The sum contains the gold that is paid at once, so say so. Otherwise it would not fit the daily amount.
            var words = sheet.Get<CustomText>("sum/txt_name");
            words.m_autoFlush = false;
            words.Text.Content = Msg.getMsgByKey("key_passSumAtOnce", atOnce);
        }
        Counter.ShowRewards(sheet.Find("heals/values")!, [new(RewardType.TYPE_MONEY, Global.invalid, Global.GetScatterParamWhole(heals))]);
        var heart = sheet.Get<Image>("heals/values/reward(Clone)/Icon");
        (heart.Sprite, heart.Colour) = (Heal, Colour.Parse("#B4492F"));
        Wares.Draw(sheet.Find("img_icon")!, all);
        ShowMornings(sheet.Find("img_icon/days")!, days, columns, gone);
        var button = root.Find(buy)!;
        if (gone >= 0) Counter.ShowWord(button, Msg.getMsgByKey("key_daysLeft", days - gone), "button-plain", isDull: true);
        else Counter.ShowPrice(button, entry);
    }

    /// <summary>Draws a sun for each day of the pass. The suns of paid days have set.</summary>
    static void ShowMornings(SceneObject place, int days, int columns, int gone)
    {
        place.DestroyChildren();
        var (size, rows) = (place.Box!.Size, (days + columns - 1) / columns);
        var step = Math.Min(size.X / columns, size.Y / rows);
        for (var day = 0; day < days; day++)
        {
            var (row, inRow) = (day / columns, Math.Min(columns, days - day / columns * columns));
            var morning = World.Current.Create(Morning, place)!;
            morning.Place.LocalScale = new(step * 0.94f / MorningSize, step * 0.94f / MorningSize, 1);
            morning.Box!.Position = new((day % columns - (inRow - 1) / 2f) * step, ((rows - 1) / 2f - row) * step);
            if (day < gone) morning.Get<Image>("Sun").Colour = paid;
        }
    }

    void keyBuy(int entry)
    {
        if (page.HasComeUp) Global.OnEventTDU("buy_popup", "id," + entry);
        Counter.Buy(this, GameConfigData.mShopData[entry], granted: page.Granted);
    }

    public void keyExit()
    {
        AudioManager.playAudio("click_off");
        UIManager.DestoryView(this);
    }
}
