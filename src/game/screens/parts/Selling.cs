/// <summary>How screens show prices, ask before somebody pays, and tell who has too little.</summary>
static class Selling
{
    public static string IconOf(RewardType currency) => currency switch
    {
        RewardType.TYPE_MEDAL => "currency/gold-medal",
        RewardType.TYPE_PROMEDAL => "currency/awakening-medal",
        _ => "currency/silver-coin",
    };

    /// <summary>Of a price on walnut: red when it is too dear.</summary>
    public static Colour ColourOf(RewardType currency, int price) => Treasury.CanPay(currency, price) ? payable : tooDear;

    static readonly Colour payable = Colour.Parse("#F0E4C8"), tooDear = Colour.Parse("#F0806A");

    /// <summary>Nobody pays gold by a slip of the hand: asks whoever can have it, and tells others why not.</summary>
    /// <param name="titleKey">Empty without a title.</param>
    /// <param name="taken">Goes on when it is paid and given.</param>
    public static void Ask(BaseUI screen, Offer offer, string titleKey, string words, Action? taken = null)
    {
        if (!MayTake(screen, offer)) return;
        AudioManager.playAudio("click_button");
        if (MsgDialog.showDialog() is not { } question) return;
        question.title = titleKey;
        question.m_showMessage = words;
        question.m_dialogType = DialogType.ChooseChangePos;
        question.m_ClickYes = () =>
        {
            if (Take(screen, offer)) taken?.Invoke();
        };
    }

    /// <summary>Asks only when it costs gold: silver comes back with every battle.</summary>
    /// <param name="thing">What it is, for the question.</param>
    public static void AskForGold(BaseUI screen, Offer offer, string thing, Action? taken = null)
    {
        if (offer is { Currency: RewardType.TYPE_MEDAL, Price: > 0 }) Ask(screen, offer, "key_buy", Msg.getMsgByKey("key_payGoldAsk", thing, offer.Price), taken);
        else if (Take(screen, offer)) taken?.Invoke();
    }

    /// <summary>Takes it at once. Whoever cannot have it is told why, and where more silver and gold come from.</summary>
    public static bool Take(BaseUI screen, Offer offer) => MayTake(screen, offer) && offer.Take();

    static bool MayTake(BaseUI screen, Offer offer)
    {
        if (offer.WhyNot() is { } reason)
        {
            AudioManager.playAudio("Click_negative");
            screen.Toast(Msg.getMsgByKey(reason));
            return false;
        }
        if (offer.Lack is not { } lack) return true;
        TellLack(screen, lack);
        return false;
    }

    public static void TellLack(BaseUI screen, RewardType currency)
    {
        AudioManager.playAudio("Click_negative");
        // In the shop it lies on a page of its own.
        if (screen is ui_shop shop) shop.keyPage((int)(currency == RewardType.TYPE_MONEY ? ShopPage.page_coin : ShopPage.page_medal));
        else if (currency != RewardType.TYPE_PROMEDAL && SmallShop.Help(currency)) return;
        screen.Toast(LackOf(currency));
    }

    /// <summary>That there is too little, and where more comes from.</summary>
    public static string LackOf(RewardType currency) => Msg.getMsgByKey(currency switch
    {
        RewardType.TYPE_PROMEDAL => "key_notEnoughProMedal",
        RewardType.TYPE_MONEY => "key_trs_moreMoney",
        _ => "key_trs_moreMedal",
    });
}
