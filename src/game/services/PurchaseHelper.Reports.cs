/// <summary>Reports a purchase to the event log.</summary>
public static partial class PurchaseHelper
{
    /// <summary>
    /// Runs after the rewards are given and saved. Both flags must be read before that, as
    /// pauchesSuccess does, because it then sets the values from which they are derived.
    /// </summary>
    static void Report(ShopData entry, bool isFirst, bool isFirstPayment)
    {
        if (entry.m_id is not (ShopEntries.WeeklyVip or ShopEntries.OptionalTroop) && !entry.mIsDailyGift)
        {
            // Zip stops at the shorter list, so a type without an id is passed over. An entry with
            // two generals gives two events.
            foreach (var (type, id) in entry.m_rewardTypes.Zip(entry.m_rewardIds))
                if (type == RewardType.TYPE_GENERAL) Global.OnEventTDU("gen_buy", "id," + id);
            TAEvents.ShopBuy("shop_buy", entry.m_name + ":0", NumberText.Of(entry.m_id), entry.mRealPrice, 1, $"{(int)entry.m_payType}", entry.mRealPrice);
        }
        if (isFirstPayment) Global.OnEventTDU("firstpay_level", "highLevel," + PlayerData.getHighOpenLevel());
        if (entry.m_id == ShopEntries.EventGenerals && Global.mIsFromActivityToGeneral) Global.OnEventTDU("event_general_buy", "generalId,307");
        if (PushEvent(entry.m_id) is { } push) Global.onFireBaseEvent(push);
        Global.OnEventTDU("buy_succ", "shopId," + entry.m_id);
        Global.OnEventTDU("buy_phone", "param,1");
        // These three check the order themselves and send only for dollar entries whose order
        // number starts with "GPA". A number from PatronPayment starts with digits, so it sends
        // nothing here, while the event below is still tracked.
        SDKSendEventManager.AFPurchaseEvent(entry, mOrderId);
        SDKSendEventManager.AFRevenueEvent(entry, mOrderId);
        SDKSendEventManager.FBMobilePurchaseEvent(entry, mOrderId);
        TASDK.Instance.Track("rechange_finish", new Dictionary<string, object?>
        {
            ["order_id"] = mOrderId, ["pay_amount"] = entry.Price, ["currency_type"] = "", ["payment_type"] = "", ["paymnet_name"] = entry.m_name,
            ["payment_num"] = 1, ["payment_channel"] = "", ["is_success"] = true, ["is_first"] = isFirst,
        });
    }

    /// <summary>
    /// Null means that the entry has no event of this kind, and Report then skips the call.
    /// </summary>
    static string? PushEvent(int entry) => entry switch
    {
        ShopEntries.Recruit or ShopEntries.Veteran => "f_buy_newgift",
        ShopEntries.OptionalTroop => "f_buy_troop",
        105 => "f_buy_coins200",
        106 => "f_buy_coins950",
        107 => "shopItem_107",
        _ => null,
    };
}
