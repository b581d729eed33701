using vorn.popup;

/// <summary>
/// Purchases from the patron's purse. The payment and everything that it brings are one step, saved once: whoever is interrupted has his money or the thing.
/// </summary>
public static partial class PurchaseHelper
{
    /// <summary>The shop entry that was asked for last, and its product code; -1 and empty before.</summary>
    [Outside] public static int mCurRequestId { get; private set; } = Global.invalid;
    [Outside] public static string mCurRequestSku { get; private set; } = "";

    /// <summary>The number of the last payment that went through.</summary>
    public static string mOrderId { get; private set; } = "";

    /// <summary>The payment has not been decided yet. A second press was meant for the first.</summary>
    static bool isAsking;

    static void Reset() => (mCurRequestId, mCurRequestSku, mOrderId, isAsking) = (Global.invalid, "", "", false);

    /// <param name="granted">What else belongs to this purchase, such as the mark of the pack that it was. It is done and saved together with the rest.</param>
    public static void Pay(int shopId, string sku, Action? granted = null)
    {
        // What the player chose goes with his request; another one chooses anew.
        var chosen = Global.mOptionalGiftRewardIndex;
        Global.mOptionalGiftRewardIndex = Global.invalid;
        if (isAsking || !GameConfigData.mShopData.TryGetValue(shopId, out var entry) || !ShopEntries.CanBuy(entry)) return;
        // Nobody pays for a choice that he has not made.
        if (shopId == ShopEntries.OptionalTroop && chosen == Global.invalid) return;
        (mCurRequestId, mCurRequestSku, isAsking) = (shopId, sku, true);
        World.Current.Host.Payment.Buy(new(shopId, sku, NameOf(entry, chosen), entry.Price, chosen), answer =>
        {
            isAsking = false;
            // He may have thought it over until the next day, which sells something else.
            if (!answer.Success || !ShopEntries.CanBuy(entry)) return;
            mOrderId = answer.OrderId;
            pauchesSuccess(answer.Request.Entry, answer.Request.Choice, granted);
        });
    }

    /// <summary>The payment went through: grants what was bought, and tells everybody.</summary>
    /// <param name="chosen">Of an entry that lets the player choose, which of its rewards.</param>
    public static void pauchesSuccess(int shopId, int chosen = Global.invalid, Action? granted = null)
    {
        if (!GameConfigData.mShopData.TryGetValue(shopId, out var entry)) return;
        var (isFirst, isFirstPayment) = (!PlayerData.IsCangetFirstChargeGift, PlayerData.m_payCount == 0);
        var rewards = Grant(entry, chosen);
        PlayerData.IsCangetFirstChargeGift = true;
        PlayerData.addBoughtShopItem(shopId);
        PlayerData.mLastPurchasTime = World.Current.Clock.Now;
        PlayerData.m_payCount += entry.Price;
        CountForSpring(entry.Price);
        DailyTaskManager.Instance.addPurchaseTypeValue();
        NovicePlayerTaskManager.BuyAnyShopItem();
        granted?.Invoke();
        PlayerData.saveToFile();
        Tell(entry);
        Report(entry, isFirst, isFirstPayment);
        if (rewards.Count > 0) ui_itemGet.showDialog(rewards);
        var values = DataBundle.getDefaultBundle().setValue("amount", entry.Price);
        PopupManager.onTrigger(popup_trigger.popup_trigger_transaction, values);
        values.recovery();
    }

    /// <summary>Whoever has chosen a troop is asked about this one.</summary>
    public static string NameOf(ShopData entry, int chosen) =>
        entry.m_id == ShopEntries.OptionalTroop && Brings(entry, chosen) is [var troop] ? GameConfigData.mPiecesConfig[troop.m_rewardId].mName : entry.m_name;

    /// <summary>What the player has as soon as it is paid.</summary>
    public static IReadOnlyList<RewardItemData> Brings(ShopData entry, int chosen) => entry.m_id switch
    {
        ShopEntries.OptionalTroop => [.. ShopEntries.RewardsOf(entry).Skip(chosen).Take(chosen >= 0 ? 1 : 0)],
        ShopEntries.WeeklyVip => [new(RewardType.TYPE_MEDAL, Global.invalid, ShopEntries.WeeksFirstPay)],
        _ => ShopEntries.RewardsOf(entry),
    };

    static IReadOnlyList<RewardItemData> Grant(ShopData entry, int chosen)
    {
        var rewards = Brings(entry, chosen);
        switch (entry.m_id)
        {
            case ShopEntries.WeeklyVip:
                (PlayerData.m_isVip, PlayerData.m_VipDayCount, PlayerData.m_preWeekVipGetTime) = (true, 0, World.Current.Clock.Now);
                PlayerData.mTroopFreeRecoverNumByWeekly = (byte)Global.GetScatterParamWhole(ScatterParamType.vip_recovery);
                break;
            case ShopEntries.MonthlyCard:
                // Today is its first day.
                PlayerData.CurMonthlyCardSignDay = 1;
                PlayerData.mTroopFreeRecoveryNumByMonthly = (byte)Global.GetScatterParamWhole(ScatterParamType.svip_recovery);
                PlayerData.m_BuyMonthlyCardTime = PlayerData.m_LastReceiveMonthlyCardRewardTime = World.Current.Clock.Now;
                break;
        }
        if (entry.mIsDailyGift) DailyGiftManager.Instance.BuyGift();
        return ShopEntries.Give(rewards);
    }

    /// <summary>Payments during the spring event reach steps, each once.</summary>
    static void CountForSpring(int price)
    {
        PlayerData.m_EasterActivityPayCount += price;
        Reach(0, 198, ref PlayerData.IsPayMoneyEnoughtLevel1);
        Reach(1, 998, ref PlayerData.IsPayMoneyEnoughtLevel2);
        Reach(2, 1998, ref PlayerData.IsPayMoneyEnoughtLevel3);
        Reach(3, 4998, ref PlayerData.IsPayMoneyEnoughtLevel4);
        Reach(4, 9998, ref PlayerData.IsPayMoneyEnoughtLevel5);

        static void Reach(int step, int above, ref bool isReached)
        {
            if (isReached || PlayerData.m_EasterActivityPayCount <= above) return;
            isReached = PlayerData.IsShowEasterReddot = true;
            PlayerData.LeiChongRewardState[step] = 0;
        }
    }

    static void Tell(ShopData entry)
    {
        Broadcast(ConstantData.BUY_SUCCESS, "shopid", entry.m_id);
        Broadcast(ConstantData.REFRESH_FIRSTCHARGEDOT, "isget", 2);
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REDDOT);
        BroadcastCenter.BoradCast(ConstantData.REFRESH_ACTIVITY_REDDOT);
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        AudioManager.playAudio("Click_buy");
    }

    static void Broadcast(string name, string key, int value)
    {
        var values = DataBundle.getDefaultBundle().setValue(key, value);
        BroadcastCenter.BoradCast(name, values);
    }
}
