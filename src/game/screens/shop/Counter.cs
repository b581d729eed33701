/// <summary>Where every screen buys an entry of the shop, whatever pays for it: silver at once, gold after a question, and the patron is asked himself.</summary>
static partial class Counter
{
    /// <summary>Silver that is bought with gold.</summary>
    const int FirstSilver = 100, LastSilver = 104;

    /// <param name="bought">For silver and gold, which are granted here. Of the patron's gifts the broadcast "buy_success" tells.</param>
    /// <param name="granted">For what the patron pays: what else belongs to the purchase; see <see cref="PurchaseHelper.Pay"/>.</param>
    public static void Buy(BaseUI screen, ShopData entry, Action? bought = null, Action? granted = null)
    {
        if (entry.m_id is >= FirstSilver and <= LastSilver) Global.OnEventTDU($"buy_silver_{entry.m_id}", "param,1");
        // Whoever has had the medals of the month is sold their second half.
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
            // A battle is not held up by what everybody sees.
            if (UIManager.GetCurrView() is GameUI) screen.Toast(Msg.getMsgByKey("key_buySuccess"));
            else if (ShopEntries.RewardsOf(entry) is { Count: > 0 } rewards) ui_itemGet.showDialog(rewards);
            bought?.Invoke();
        });
    }

    /// <param name="granted">What else belongs to the purchase; see <see cref="PurchaseHelper.Pay"/>.</param>
    public static void AskPatron(ShopData entry, Action? granted = null)
    {
        AudioManager.playAudio("Click_normal");
        if (++PlayerData.mClickPurchaseBtnTimes == 2) Global.onFireBaseEvent("f_tap_buy2");
        mobileMethd.Pauches(entry.m_id, entry.m_sku, entry.m_name, entry.Price, granted);
    }
}
