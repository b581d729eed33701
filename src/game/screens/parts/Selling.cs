/// <summary>How screens show prices, ask before the player pays, and tell him if he has too little.</summary>
static class Selling
{
    /// <summary>Seconds in which the player can read a price, and seconds in which he also notices that it is far higher than the one before.</summary>
    const float Glance = 0.5f, Surprise = 1;

    /// <summary>A price that has risen by more than this factor is a surprise.</summary>
    const int Steep = 2;

    /// <summary>When something was last sold, in seconds of real time.</summary>
    static double soldAt;

    /// <summary>What was last paid.</summary>
    static (RewardType Currency, int Price) paid;

    static void Reset() => (soldAt, paid) = (0, default);

    public static string IconOf(RewardType currency) => currency switch
    {
        RewardType.TYPE_MEDAL => "currency/gold-medal",
        RewardType.TYPE_PROMEDAL => "currency/awakening-medal",
        _ => "currency/silver-coin",
    };

    /// <summary>The colour of a price on wooden panels: red if the player cannot pay it.</summary>
    public static Colour ColourOf(RewardType currency, int price) => ColourOf(Treasury.CanPay(currency, price));

    /// <inheritdoc cref="ColourOf(RewardType, int)"/>
    public static Colour ColourOf(bool canPay) => canPay ? payable : tooDear;

    static readonly Colour payable = Colour.Parse("#F0E4C8"), tooDear = Colour.Parse("#F0806A");

    /// <summary>Asks the player before he pays, so that a wrong click does not cost him gold. If he cannot have the offer, he is told why.</summary>
    /// <param name="titleKey">The key of the title; empty for no title.</param>
    /// <param name="taken">Called when the player has paid and got what he bought.</param>
    public static void Ask(BaseUI screen, Offer offer, string titleKey, string words, Action? taken = null)
    {
        if (MayTake(screen, offer)) AskFirst(screen, offer, titleKey, words, taken);
    }

    /// <summary>Asks also a player who cannot have the offer, because the question tells him something that he should read. He is told why after he has agreed.</summary>
    /// <inheritdoc cref="Ask"/>
    public static void AskFirst(BaseUI screen, Offer offer, string titleKey, string words, Action? taken = null)
    {
        AudioManager.playAudio("click_button");
        if (MsgDialog.showDialog() is not { } question) return;
        question.title = titleKey;
        question.m_showMessage = words;
        question.m_dialogType = DialogType.ChooseChangePos;
        question.m_ClickYes = () =>
        {
            if (Take(screen, offer, isPriceRead: true)) taken?.Invoke();
        };
    }

    /// <summary>Asks the player only if the offer costs gold. Silver is spent at once, because every battle brings more of it.</summary>
    /// <param name="thing">The name of what is sold, for the question.</param>
    public static void AskForGold(BaseUI screen, Offer offer, string thing, Action? taken = null)
    {
        if (offer is { Currency: RewardType.TYPE_MEDAL, Price: > 0 }) Ask(screen, offer, "key_buy", Msg.getMsgByKey("key_payGoldAsk", thing, offer.Price), taken);
        else if (Take(screen, offer)) taken?.Invoke();
    }

    /// <summary>Asks whether a unit from a battle should stay with the player for good. The question says at which level it begins.</summary>
    public static void AskToKeep(BaseUI screen, Offer offer, PiecesConfig unit, Action taken) =>
        Ask(screen, offer, "key_Recruit", Msg.getMsgByKey("key_conscriptAsk", unit.mName, offer.Price, BattleEnd.LevelOfJoining), taken);

    /// <summary>Asks whether to heal troops, and names the price or says that it is free.</summary>
    public static void AskToHeal(BaseUI screen, Offer healing, Action healed)
    {
        var words = healing.Price > 0 ? Msg.getMsgByKey("key_recover_single_troop", healing.Price) : Msg.getMsgByKey("key_free_recover_troop");
        Ask(screen, healing, "key_RECOVER", words, () =>
        {
            AudioManager.playAudio("add_hp");
            healed();
        });
    }

    /// <summary>Sells the offer at once. If the player cannot have it, he is told why, and where he gets more silver or gold. True when he has bought it.</summary>
    /// <param name="isPriceRead">True when the player has answered a question about the price, so that it is no surprise.</param>
    public static bool Take(BaseUI screen, Offer offer, bool isPriceRead = false)
    {
        if (IsHasty(screen, offer, isPriceRead) || !MayTake(screen, offer) || !offer.Take()) return false;
        (soldAt, paid) = (World.Current.Clock.RealTime, (offer.Currency, offer.Price));
        return true;
    }

    /// <summary>
    /// True when the player presses again before he can have read the next price. The rest of a level may cost little and the next level many times as much, so
    /// then he needs a longer pause, and is told the price.
    /// </summary>
    static bool IsHasty(BaseUI screen, Offer offer, bool isPriceRead)
    {
        var input = World.Current.Input;
        var since = input.LastUsed - soldAt;
        if (input.IsAgain && since < Glance) return true;
        if (isPriceRead || Math.Max(input.Pause, since) >= Surprise || offer.Currency != paid.Currency || offer.Price <= Steep * paid.Price) return false;
        soldAt = World.Current.Clock.RealTime;
        AudioManager.playAudio("Click_negative");
        screen.Toast(Msg.getMsgByKey("key_costsMoreNow", NumberText.Grouped(offer.Price)));
        return true;
    }

    /// <summary>True when the player can have the offer. If not, he is told why, and where he gets more silver or gold.</summary>
    public static bool MayTake(BaseUI screen, Offer offer)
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
        // In the shop itself silver and gold have their own pages, so that page opens.
        if (screen is ui_shop shop) shop.keyPage((int)(currency == RewardType.TYPE_MONEY ? ShopPage.page_coin : ShopPage.page_medal));
        else if (currency != RewardType.TYPE_PROMEDAL && SmallShop.Help(screen, currency)) return;
        screen.Toast(LackOf(currency));
    }

    /// <summary>Says that the player has too little money, and where to get more.</summary>
    public static string LackOf(RewardType currency) => Msg.getMsgByKey(currency switch
    {
        RewardType.TYPE_PROMEDAL => "key_notEnoughProMedal",
        RewardType.TYPE_MONEY => "key_trs_moreMoney",
        _ => "key_trs_moreMedal",
    });
}
