/// <summary>Reports the events that many screens share, with the names of their values.</summary>
public static class TAEvents
{
    public static void CurrcencyChange(string eventName, string reason, int change, int after) =>
        Track(eventName, ("change_reaon", reason), ("change_num", change), ("after_num", after));

    /// <param name="id">A number that all events about one story have in common.</param>
    public static void AdRequest(string eventName, string where, string id) => Track(eventName, ("ad_location", where), ("uuid", id));

    public static void ButtonClick(string eventName, string button) => Track(eventName, ("button_id", button));

    public static void GuidEvent(string eventName, string guide) => Track(eventName, ("guide_id", guide));

    /// <summary>
    /// The count is logged as text behind a prefix: "3" becomes "次数：3".
    /// </summary>
    public static void Popup(string eventName, string popup, string count) =>
        Track(eventName, ("popup_id", popup), ("poppup_count", "次数：" + count));

    /// <summary>
    /// Here order_id holds the product code, while rechange_finish puts the order number under that
    /// name, so this value does not link the two events.
    /// </summary>
    public static void PurchaseStart(string sku, string name, float price) =>
        Track("rechange_start", ("order_id", sku), ("pay_amount", price), ("currency_type", ""), ("payment_name", name), ("payment_type", ""));

    /// <summary>
    /// The cost item carries its own legend: pay type "2" is logged as "2(1是金币，2是真钱)".
    /// </summary>
    public static void ShopBuy(string eventName, string shop, string goods, int price, int count, string costItem, int cost) =>
        Track(eventName, ("shop_type", shop), ("goods_id", goods), ("goods_price", price), ("get_item_number", count),
            ("cost_item_id", costItem + "(1是金币，2是真钱)"), ("cost_item_number", cost));

    /// <summary>
    /// Names must differ within one call, because ToDictionary throws on a duplicate. TASDK adds
    /// these values last, so one named "player_level" would replace the player's own.
    /// </summary>
    static void Track(string eventName, params (string Name, object? Value)[] values) =>
        TASDK.Instance.Track(eventName, values.ToDictionary(static value => value.Name, static value => value.Value));
}
