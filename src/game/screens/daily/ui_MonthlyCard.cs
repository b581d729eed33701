/// <summary>The monthly card, drawn as a calendar with thirty holes. A peg stands in the hole of the last day that was paid.</summary>
public sealed class ui_MonthlyCard : BaseUI
{
    const int Columns = 6;

    /// <summary>Where the first hole is, measured from the picture's upper left corner, and the distance to the next one.</summary>
    const float FirstX = 54, FirstY = 104, GapX = 80, GapY = 70;

    [Control("Canvas/Panel/bg")] SceneObject mRoot = null!;
    [Control("Canvas/Panel/bg/btn_receive")] Button mReceive = null!;
    [Control("Canvas/Panel/bg/btn_buy")] Button mBuy = null!;

    static ShopData Card => GameConfigData.mShopData[ShopEntries.MonthlyCard];

    public static ui_MonthlyCard? showDialog(View_Id id = View_Id.ui_MonthlyCard) => UIManager.LoadDialg(id) as ui_MonthlyCard;
    [Outside] public static ui_MonthlyCard? showView(View_Id id = View_Id.ui_MonthlyCard) => UIManager.loadView(id) as ui_MonthlyCard;

    protected override void initView(uiParam? param)
    {
        mRoot.Get<Text>("title/Text").Content = Card.m_name;
        ShowGains();
        flushBtns();
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, pauchesSuccess);
        BroadcastCenter.addListener(ConstantData.NEW_DAY, pauchesSuccess);
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(pauchesSuccess);
        base.DestroyStep();
    }

    /// <summary>Shows the buttons anew, because the card was bought or a new day has begun.</summary>
    void pauchesSuccess(string name, DataBundle? data) => flushBtns();

    static int Amount(RewardType type) => ShopEntries.RewardsOf(Card).Where(reward => reward.m_rewardType == type).Sum(static reward => reward.m_rewardNum);

    void ShowGains()
    {
        var red = Colour.Parse("#8A3421");
        (string Icon, Colour Colour, string Words)[] gains =
        [
            ("currency/silver-coin", Colour.White, Msg.getMsgByKey("key_cardSilver", Amount(RewardType.TYPE_MONEY))),
            ("currency/gold-medal", Colour.White, Msg.getMsgByKey("key_cardGold", Amount(RewardType.TYPE_MEDAL))),
            ("value/hit-points", red, Msg.getMsgByKey("key_cardHealing", Global.GetScatterParamWhole(ScatterParamType.svip_recovery))),
            ("skill/owl", red, Msg.getMsgByKey("key_cardStories")),
            ("place/tower", red, Msg.getMsgByKey("key_cardChallenge")),
        ];
        foreach (var (icon, colour, words) in gains)
        {
            var line = World.Current.Create("Prefabs/daily/gain", mRoot.Find("sheet/gains"))!;
            (line.Get<Image>("Icon").Sprite, line.Get<Image>("Icon").Colour) = (icon, colour);
            line.Get<Text>("Text").Content = words;
        }
    }

    /// <summary>Shows whether the card can be bought or pays today, and how many days are left.</summary>
    public void flushBtns()
    {
        // Ask for today's pay first: on the day after the last one, this call ends the monthly card.
        var pays = PlayerData.monthlyCardReceiveAble();
        var runs = PlayerData.isBuyMonthlyCard();
        mBuy.Object.Active = !runs;
        Counter.ShowPrice(mBuy.Object, Card);
        mReceive.Object.Active = runs;
        mReceive.Interactable = pays;
        mReceive.Object.Get<CustomText>("txt_num").flushTextKey(pays ? "key_seven_day_get" : "key_already_receive");
        mRoot.Get<Text>("patron/txt_purse").Content = runs ? Msg.getMsgByKey("key_cardRegards") : Msg.getMsgByKey("key_cardPurse", NumberText.Grouped(PatronPurse.Holds));
        mRoot.Get<Text>("sheet/txt_left").Content = runs
            ? Msg.getMsgByKey("key_daysLeft", PlayerData.MonthlyCardDays - PlayerData.CurMonthlyCardSignDay)
            : Msg.getMsgByKey("key_cardSum", OfAllDays(RewardType.TYPE_MONEY), OfAllDays(RewardType.TYPE_MEDAL));
        ShowDays(runs ? PlayerData.CurMonthlyCardSignDay : 0);

        static string OfAllDays(RewardType type) => NumberText.Grouped(PlayerData.MonthlyCardDays * Amount(type));
    }

    void ShowDays(int paid)
    {
        var days = mRoot.Find("icon/days")!;
        for (var day = 0; day < PlayerData.MonthlyCardDays; day++)
        {
            var hole = day < days.ChildCount ? days.Child(day) : World.Current.Create("Prefabs/daily/hole", days)!;
            hole.Box!.Position = new(FirstX + day % Columns * GapX, -FirstY - day / Columns * GapY);
            hole.Get<Text>("Text").Content = NumberText.Roman(day + 1);
            hole.Find("peg")!.Active = day < paid;
            hole.Get<Image>("peg").Sprite = day == paid - 1 ? "peg.today" : "peg";
        }
    }

    public void keyBuy() => Counter.AskPatron(Card);

    public void keyReceive()
    {
        AudioManager.playAudio("Click_normal");
        var given = Allowance.ClaimCard();
        flushBtns();
        if (given.Count == 0) return;
        ui_itemGet.Claimed(given);
    }
}
