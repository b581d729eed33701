/// <summary>
/// Sells the entries of the shop on every screen. Silver is paid at once, gold after a question; for the most valuable packs the player's patron pays, and is
/// asked for it.
/// </summary>
static partial class Counter
{
    /// <summary>The first and last entry that sell silver for gold.</summary>
    const int FirstSilver = 100, LastSilver = 104;

    /// <summary>The screen of the battle that is being fought; null between battles, and on the page of results.</summary>
    public static GameUI? Battle => UIManager.hasDialog(View_Id.ui_settlement) ? null : UIManager.GetCurrView() as GameUI;

    /// <param name="bought">Called when silver or gold has been paid. For packs that the patron pays, the broadcast "buy_success" is sent instead.</param>
    /// <param name="granted">For packs that the patron pays: gives what else belongs to the purchase; see <see cref="PurchaseHelper.Pay"/>.</param>
    public static void Buy(BaseUI screen, ShopData entry, Action? bought = null, Action? granted = null)
    {
        if (entry.m_id is >= FirstSilver and <= LastSilver) Global.OnEventTDU($"buy_silver_{entry.m_id}", "param,1");
        // The month's medals are sold in two halves. A player who has bought the first one gets the second.
        if (entry.m_id == ShopEntries.MonthsMedals && PlayerData.hasBoughtShopItem(entry.m_id)) entry = GameConfigData.mShopData[ShopEntries.MonthsMedalsAgain];
        if (!ShopEntries.CanBuy(entry))
        {
            AudioManager.playAudio("click_button");
            return;
        }
        if (entry.m_payType == PayType.TYPE_DOLLAR)
        {
            AskPatron(entry, granted);
            return;
        }
        TAEvents.ButtonClick("buttton_click", $"商店，购买{entry.m_name}按钮");
        Selling.AskForGold(screen, ShopEntries.OfferOf(entry, screen.GetType().Name), entry.m_name, () =>
        {
            AudioManager.playAudio("Click_buy");
            // In a battle a short message is enough, so that the reward does not interrupt it.
            if (Battle is { } battle) battle.Toast(Msg.getMsgByKey("key_buySuccess"));
            else if (ShopEntries.RewardsOf(entry) is { Count: > 0 } rewards) ui_itemGet.showDialog(rewards);
            bought?.Invoke();
        });
    }

    /// <param name="granted">Gives what else belongs to the purchase; see <see cref="PurchaseHelper.Pay"/>.</param>
    public static void AskPatron(ShopData entry, Action? granted = null)
    {
        AudioManager.playAudio("Click_normal");
        if (++PlayerData.mClickPurchaseBtnTimes == 2) Global.onFireBaseEvent("f_tap_buy2");
        mobileMethd.Pauches(entry.m_id, entry.m_sku, entry.m_name, entry.Price, granted);
    }
}
