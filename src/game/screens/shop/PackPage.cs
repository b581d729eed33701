/// <summary>A pack of the shop that opens on its own page.</summary>
/// <param name="Entry">The number of the pack in the shop. Pages that always show one pack ignore it.</param>
/// <param name="Closed">Called when the page is closed.</param>
/// <param name="HasComeUp">True when the game has opened the page by itself, false when the player asked for it.</param>
/// <param name="Granted">Gives what else belongs to a purchase on this page; see <see cref="PurchaseHelper.Pay"/>.</param>
public sealed record PackPage(int Entry, Action? Closed = null, bool HasComeUp = false, Action? Granted = null)
{
    public static PackPage Of(uiParam? param) => uiParam.Read(param, static words => new PackPage(
        words.getValue("shopIdx", Global.invalid),
        words.getValue<Action?>("closeEvent", null) ?? Told(words.getValue<Action<bool>?>("closeCallback", null)),
        words.getValue("isTriggerPop", false)));

    /// <summary>Some callers want to know, when the page is closed, whether the pack of the day can still be bought.</summary>
    static Action? Told(Action<bool>? callback) => callback == null ? null : () => callback(DailyGiftManager.Instance.CanBuyGift());
}
