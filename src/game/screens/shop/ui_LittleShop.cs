/// <summary>What helps a player who has too little silver or gold for something: silver for gold, and gold from his patron's purse.</summary>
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
        var param = new uiParam().setValue("Lacktype", lack);
        // Beside a battlefield stands the sutler with his cart.
        return OffersFor(lack).Any() && (UIManager.GetCurrView() is GameUI ? ui_GameMinishop.showDialog(param) : showDialog(param)) != null;
    }

    public static ui_LittleShop? showDialog(uiParam param, View_Id id = View_Id.ui_LittleShop) => UIManager.LoadDialg(id, param) as ui_LittleShop;

    internal static IEnumerable<ShopData> OffersFor(int lack) => GameConfigData.mShopData.Values.Where(entry => entry.m_MiniStoreId == lack + 1 && ShopEntries.IsOffered(entry));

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
        var isSold = !ShopEntries.CanBuy(entry);
        card.Get<Text>("txt_name").Content = entry.m_name;
        card.Get<Image>("img_icon").Sprite = Wares.HeapOf(entry.m_rewardTypes[0], entry.m_rewardNums[0]);
        if (lacking == Gold) card.Get<Image>("sp_light").Sprite = "picture/shelf.sea";
        card.Find("img_hasbuy")!.Active = isSold;
        var buy = card.Get<PriceButton>("btn_buy");
        if (isSold) buy.Refuse(Msg.getMsgByKey("key_soldout"), "", static () => { });
        else if (entry.m_payType == PayType.TYPE_DOLLAR) buy.OfferFromPurse("", entry.Price, () => keyBuy(entry));
        else buy.Offer("", ShopEntries.OfferOf(entry, nameof(ui_LittleShop)), () => keyBuy(entry));
    }

    public void keyBuy(ShopData entry) => Counter.Buy(this, entry);
}
