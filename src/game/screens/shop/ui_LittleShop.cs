/// <summary>What helps a player who has too little silver or gold for something. It offers only what can be paid with what the game itself gives.</summary>
public sealed class ui_LittleShop : BaseUI
{
    const string Card = "Prefabs/Item/LittleshopItem";

    /// <summary>What is missing, as openers write it. The shop's lists count from 1.</summary>
    const int Silver = 0, Gold = 1;

    [Control("Canvas/Panel/bg")] SceneObject mRoot = null!;

    int lacking;

    /// <summary>Opens it if it has anything for whoever lacks this currency.</summary>
    public static bool Help(RewardType currency)
    {
        var lack = currency == RewardType.TYPE_MONEY ? Silver : Gold;
        return OffersFor(lack).Any() && UIManager.hasView(View_Id.ui_LittleShop) && showDialog(new uiParam().setValue("Lacktype", lack)) != null;
    }

    public static ui_LittleShop? showDialog(uiParam param, View_Id id = View_Id.ui_LittleShop) => UIManager.LoadDialg(id, param) as ui_LittleShop;

    static IEnumerable<ShopData> OffersFor(int lack) => GameConfigData.mShopData.Values.Where(entry =>
        entry.m_MiniStoreId == lack + 1 && entry.m_payType != PayType.TYPE_DOLLAR && (!entry.mIsDailyGift || entry.m_id == DailyGiftManager.Instance.GetTodayGiftId()));

    protected override void initView(uiParam? param)
    {
        lacking = param?.getValue("Lacktype", Silver) ?? Silver;
        mRoot.Get<CustomText>("txt_des").flushTextKey(lacking == Gold ? "key_lackMedal" : "key_lackMoney");
        InstanceShopItem();
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, BalanceChanged);
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(BalanceChanged);
        base.DestroyStep();
    }

    void BalanceChanged(string name, DataBundle? data) => InstanceShopItem();

    public void InstanceShopItem()
    {
        var list = mRoot.Find("Scroll/Content")!;
        list.DestroyChildren();
        foreach (var entry in OffersFor(lacking)) SetItemData(World.Current.Create(Card, list)!, entry);
    }

    void SetItemData(SceneObject card, ShopData entry)
    {
        var isSold = entry.m_limitBuy && (entry.mIsDailyGift ? !DailyGiftManager.Instance.CanBuyGift() : PlayerData.hasBoughtShopItem(entry.m_id));
        card.Get<Text>("txt_name").Content = entry.m_name;
        card.Get<Image>("img_icon").Sprite = "UI/common/shop_c/" + entry.m_icon;
        card.Find("img_hasbuy")!.Active = isSold;
        var buy = card.Get<PriceButton>("btn_buy");
        if (isSold) buy.Refuse(Msg.getMsgByKey("key_soldout"), "", static () => { });
        else buy.Offer("", CurrencyOf(entry), entry.Price, () => keyBuy(entry));
    }

    static RewardType CurrencyOf(ShopData entry) => entry.m_payType == PayType.TYPE_MONEY ? RewardType.TYPE_MONEY : RewardType.TYPE_MEDAL;

    public void keyBuy(ShopData entry)
    {
        if (entry.m_id is >= 100 and <= 104) Global.OnEventTDU($"buy_silver_{entry.m_id}", "param,1");
        var currency = CurrencyOf(entry);
        if (!Treasury.CanPay(currency, entry.Price))
        {
            AudioManager.playAudio("Click_negative");
            Toast(Msg.getMsgByKey(currency == RewardType.TYPE_MONEY ? "key_trs_moreMoney" : "key_trs_moreMedal"));
            return;
        }
        if (!Selling.Take(this, currency, entry.Price)) return;
        Report(entry, currency);
        RewardItemData[] rewards = [.. entry.m_rewardTypes.Select((type, i) => new RewardItemData(type, entry.m_rewardIds[i], entry.m_rewardNums[i]))];
        for (var i = 0; i < rewards.Length; i++) Global.addItemByData(rewards[i].m_rewardType, entry.m_rewardIds[i], rewards[i].m_rewardNum);
        AudioManager.playAudio("Click_buy");
        Treasury.Settle(currency);
        ui_itemGet.showDialog(rewards);
    }

    static void Report(ShopData entry, RewardType currency)
    {
        if (currency != RewardType.TYPE_MEDAL) return;
        TAEvents.CurrcencyChange("gold_change", $"ui_LittleShop（小商店）：购买{entry.m_name}::{entry.m_id}", entry.Price, PlayerData.Medal);
        TAEvents.ShopBuy("shop_buy", "", NumberText.Of(entry.m_id), entry.mRealPrice, 1, $"{entry.m_payType}", entry.mRealPrice);
        PlayerData.mClickBuySilverTimes++;
    }
}
