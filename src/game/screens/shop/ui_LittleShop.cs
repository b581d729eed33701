/// <summary>What helps a player who has too little silver or gold for something: silver for gold, and gold from his patron's purse.</summary>
public sealed class ui_LittleShop : SmallShop
{
    const string Card = "Prefabs/Item/LittleshopItem";

    protected override CustomText Words => mRoot.Get<CustomText>("txt_des");

    public static ui_LittleShop? showDialog(uiParam param, View_Id id = View_Id.ui_LittleShop) => UIManager.LoadDialg(id, param) as ui_LittleShop;

    public override void InstanceShopItem()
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

    /// <summary>Whoever has what he lacked goes on with what he wanted.</summary>
    public void keyBuy(ShopData entry) => Counter.Buy(this, entry, () => UIManager.DestoryView(this));
}
