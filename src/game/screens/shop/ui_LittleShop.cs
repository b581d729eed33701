/// <summary>What helps a player who has too little silver or gold for something: silver for gold, and gold from his patron's purse.</summary>
public sealed class ui_LittleShop : SmallShop
{
    const string Card = "Prefabs/Item/LittleshopItem";
    const float CardRoom = 212, Edge = 64;

    protected override CustomText Words => mRoot.Get<CustomText>("txt_des");

    public static ui_LittleShop? showDialog(uiParam param, View_Id id = View_Id.ui_LittleShop) => UIManager.LoadDialg(id, param) as ui_LittleShop;

    public override void InstanceShopItem()
    {
        ShowPurse();
        var list = mRoot.Find("Scroll/Content")!;
        list.DestroyChildren();
        var offers = OffersFor(lacking).ToArray();
        mRoot.Box!.Width = Math.Max(mRoot.Box.Width, Edge + offers.Length * CardRoom);
        foreach (var entry in offers) SetItemData(World.Current.Create(Card, list)!, entry);
    }

    void SetItemData(SceneObject card, ShopData entry)
    {
        var isSold = !ShopEntries.CanBuy(entry);
        card.Get<Text>("txt_name").Content = entry.m_name;
        // A pack of several things shows that which is missing.
        var shown = ShopEntries.RewardsOf(entry).First(reward => reward.m_rewardType == CurrencyOf(lacking));
        card.Get<Image>("img_icon").Sprite = Wares.HeapOf(shown.m_rewardType, shown.m_rewardNum);
        if (lacking == Gold) card.Get<Image>("sp_light").Sprite = "picture/shelf.sea";
        card.Find("img_hasbuy")!.Active = isSold;
        var buy = card.Get<PriceButton>("btn_buy");
        if (isSold) buy.Refuse(Msg.getMsgByKey("key_soldout"), "", static () => { });
        else if (entry.mIsDailyGift) buy.Offer(Msg.getMsgByKey("key_Activate"), RewardType.TYPE_MEDAL, 0, () => Counter.Open(entry));
        else if (entry.m_payType == PayType.TYPE_DOLLAR) buy.OfferFromPurse("", entry.Price, () => keyBuy(entry));
        else buy.Offer("", ShopEntries.OfferOf(entry, nameof(ui_LittleShop)), () => keyBuy(entry));
    }

    /// <summary>Whoever has what he lacked goes on with what he wanted.</summary>
    public void keyBuy(ShopData entry) => Counter.Buy(this, entry, () => UIManager.DestoryView(this));
}
