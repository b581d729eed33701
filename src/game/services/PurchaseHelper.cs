using vorn.popup;

/// <summary>
/// Purchases for which the patron pays. The payment and everything that it brings are saved in one step, so that the player never loses one of them.
/// </summary>
public static partial class PurchaseHelper
{
    /// <summary>The id of the shop entry that was last to be bought, and its product code. Before the first purchase they are -1 and empty.</summary>
    [Outside] public static int mCurRequestId { get; private set; } = Global.invalid;
    [Outside] public static string mCurRequestSku { get; private set; } = "";

    /// <summary>The number of the last successful payment.</summary>
    public static string mOrderId { get; private set; } = "";

    /// <summary>True while the player has not yet decided about a payment. A second press of the button is ignored.</summary>
    static bool isAsking;

    static void Reset() => (mCurRequestId, mCurRequestSku, mOrderId, isAsking) = (Global.invalid, "", "", false);

    /// <param name="granted">Gives the player what belongs to this purchase besides the entry, such as marking a pack as bought. It is saved together with the rest.</param>
    public static void Pay(int shopId, string sku, Action? granted = null)
    {
        // The player's choice counts only for this purchase. For another one he chooses again.
        var chosen = Global.mOptionalGiftRewardIndex;
        Global.mOptionalGiftRewardIndex = Global.invalid;
        if (isAsking || !GameConfigData.mShopData.TryGetValue(shopId, out var entry) || !ShopEntries.CanBuy(entry)) return;
        // A purchase that needs a choice is not paid before the player has chosen.
        if (shopId == ShopEntries.OptionalTroop && chosen == Global.invalid) return;
        (mCurRequestId, mCurRequestSku, isAsking) = (shopId, sku, true);
        World.Current.Host.Payment.Buy(new(shopId, sku, NameOf(entry, chosen), entry.Price, chosen), answer =>
        {
            isAsking = false;
            // The player may have waited until the next day before he decided. The shop then sells something else.
            if (!answer.Success || !ShopEntries.CanBuy(entry)) return;
            mOrderId = answer.OrderId;
            pauchesSuccess(answer.Request.Entry, answer.Request.Choice, granted);
        });
    }

    /// <summary>Gives the player what he has bought after a successful payment, and reports the purchase.</summary>
    /// <param name="chosen">For an entry that lets the player choose: the index of the chosen reward. -1 for all others.</param>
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

    /// <summary>The name of what is bought. For the optional troop it is the name of the chosen troop.</summary>
    public static string NameOf(ShopData entry, int chosen) =>
        entry.m_id == ShopEntries.OptionalTroop && Brings(entry, chosen) is [var troop] ? GameConfigData.mPiecesConfig[troop.m_rewardId].mName : entry.m_name;

    /// <summary>What the player gets as soon as an entry is paid.</summary>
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
                // The day of the purchase is the first day of the card.
                PlayerData.CurMonthlyCardSignDay = 1;
                PlayerData.mTroopFreeRecoveryNumByMonthly = (byte)Global.GetScatterParamWhole(ScatterParamType.svip_recovery);
                PlayerData.m_BuyMonthlyCardTime = PlayerData.m_LastReceiveMonthlyCardRewardTime = World.Current.Clock.Now;
                break;
        }
        if (entry.mIsDailyGift) DailyGiftManager.Instance.BuyGift();
        return ShopEntries.Give(rewards);
    }

    /// <summary>Adds a payment to those of the spring event. Certain sums bring a reward, each only once.</summary>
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
        BroadcastCenter.BoradCast(ConstantData.REFRESH_ROULETTEREWARD);
        BroadcastCenter.BoradCast(ConstantData.SHOWTIPS);
        AudioManager.playAudio("Click_buy");
    }

    static void Broadcast(string name, string key, int value)
    {
        var values = DataBundle.getDefaultBundle().setValue(key, value);
        BroadcastCenter.BoradCast(name, values);
    }
}
