using System.Globalization;

/// <summary>Reports events that show how players come to the game and how far they get: purchases, the first look at the map, first victories.</summary>
public static class SDKSendEventManager
{
    /// <summary>How the order numbers of a store with real money begin. Those of the patron's payments do not.</summary>
    const string StoreOrder = "GPA";

    public static void AFPurchaseEvent(ShopData sd, string orderId) => Revenue("af_purchase", sd, orderId);
    public static void AFRevenueEvent(ShopData sd, string orderId) => Revenue("af_revenue", sd, orderId);

    public static void FBMobilePurchaseEvent(ShopData sd, string orderId)
    {
        if (IsRealMoney(sd, orderId)) FaceBookUtils.FaceBookInstance.LogEvent("fb_mobile_purchase", sd.mRealPrice / 100f, $"fb_content_id,{sd.m_sku};fb_currency,USD");
    }

    [Outside] public static void FBPurchaseEvent(ShopData sd)
    {
        if (sd.m_payType == PayType.TYPE_DOLLAR) FaceBookUtils.FaceBookInstance.LogPurchase(sd.mRealPrice / 100f, sd.m_sku);
    }

    public static void AFLoginEvent() => Send("af_login", ("af_achievement_id", "1"));

    public static void AFLevelAchievedEvent(string afEvents, string param) => Send(afEvents, ("af_level", param));

    static bool IsRealMoney(ShopData entry, string order) =>
        entry.m_payType == PayType.TYPE_DOLLAR && order.Length > StoreOrder.Length && order.StartsWith(StoreOrder, StringComparison.Ordinal);

    static void Revenue(string name, ShopData entry, string order)
    {
        if (!IsRealMoney(entry, order)) return;
        var price = (entry.mRealPrice / 100f).ToString("0.00", CultureInfo.InvariantCulture);
        Send(name, ("af_currency", "USD"), ("af_revenue", price), ("af_quantity", "1"), ("af_content_id", entry.m_sku), ("af_tick", order));
    }

    static void Send(string name, params (string Name, string Value)[] values) =>
        World.Current.Host.Events.Event(name, values.ToDictionary(static value => value.Name, static value => (object?)value.Value));
}
