/// <summary>A pack of the shop that is looked at on a page of its own.</summary>
/// <param name="Entry">Its entry. Pages of a single pack know theirs.</param>
/// <param name="Closed">Done when the page is gone.</param>
/// <param name="HasComeUp">By itself: nobody asked for it.</param>
/// <param name="Granted">What else belongs to a purchase on the page; see <see cref="PurchaseHelper.Pay"/>.</param>
public sealed record PackPage(int Entry, Action? Closed = null, bool HasComeUp = false, Action? Granted = null)
{
    public static PackPage Of(uiParam? param) => uiParam.Read(param, static words => new PackPage(
        words.getValue("shopIdx", Global.invalid),
        words.getValue<Action?>("closeEvent", null) ?? Told(words.getValue<Action<bool>?>("closeCallback", null)),
        words.getValue("isTriggerPop", false)));

    /// <summary>Openers of the pack of the day ask whether it can still be bought.</summary>
    static Action? Told(Action<bool>? callback) => callback == null ? null : () => callback(DailyGiftManager.Instance.CanBuyGift());
}
