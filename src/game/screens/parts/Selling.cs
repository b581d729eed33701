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

    /// <summary>Nobody pays by a slip of the hand: asks whoever has enough, and tells others what they lack.</summary>
    /// <param name="titleKey">Empty without a title.</param>
    public static void Ask(BaseUI screen, RewardType currency, int price, string titleKey, string words, Action pay)
    {
        if (!Treasury.CanPay(currency, price))
        {
            TellLack(screen, currency);
            return;
        }
        AudioManager.playAudio("click_button");
        if (MsgDialog.showDialog() is not { } question) return;
        question.title = titleKey;
        question.m_showMessage = words;
        question.m_dialogType = DialogType.ChooseChangePos;
        question.m_ClickYes = pay;
    }

    /// <summary>Takes the price. Whoever has too little keeps it and is shown where more comes from.</summary>
    /// <returns>Whether it was paid. Then the caller gives what was bought and calls <see cref="Treasury.Settle"/>.</returns>
    public static bool Take(BaseUI screen, RewardType currency, int price)
    {
        if (Treasury.Take(currency, price)) return true;
        TellLack(screen, currency);
        return false;
    }

    public static void TellLack(BaseUI screen, RewardType currency)
    {
        AudioManager.playAudio("click_button");
        if (currency == RewardType.TYPE_PROMEDAL || !ui_LittleShop.Help(currency)) screen.Toast(LackOf(currency));
    }

    /// <summary>That there is too little, and where more comes from.</summary>
    public static string LackOf(RewardType currency) => Msg.getMsgByKey(currency switch
    {
        RewardType.TYPE_PROMEDAL => "key_notEnoughProMedal",
        RewardType.TYPE_MONEY => "key_trs_moreMoney",
        _ => "key_trs_moreMedal",
    });
}
