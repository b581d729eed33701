/// <summary>What helps a player who has too little silver or gold for something: silver for gold, and gold from his patron's purse.</summary>
public sealed class ui_LittleShop : SmallShop
{
    const string Card = "Prefabs/Item/LittleshopItem";
    const float CardRoom = 212, Edge = 64;

    protected override CustomText Words => mRoot.Get<CustomText>("txt_des");

    public static ui_LittleShop? showDialog(uiParam param, View_Id id = View_Id.ui_LittleShop) => UIManager.LoadDialg(id, param) as ui_LittleShop;

    protected override void initView(uiParam? param)
    {
        base.initView(param);
        if (WaitingRewards.All is [var first, ..] waiting) OfferWaiting(WordList.Names(waiting.Select(static reward => reward.Name)), first.Screen);
    }

    /// <summary>The merchant is honest: whoever has a reward waiting need not buy anything.</summary>
    void OfferWaiting(string names, View_Id screen)
    {
        const float gap = 12;
        var (words, look) = (mRoot.Find("speech/txt_says")!, mRoot.Get<Button>("speech/btn_look"));
        words.Get<CustomText>()!.m_autoFlush = false;
        words.Get<Text>()!.Content = Msg.getMsgByKey("key_rewardsWait", names);
        words.Box!.SizeDelta -= new Vector2(look.Object.Box!.Width + gap, 0);
        words.Box.Position -= new Vector2((look.Object.Box.Width + gap) / 2, 0);
        look.Object.Active = true;
        look.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            UIManager.LoadDialg(screen);
            UIManager.DestoryView(this);
        });
    }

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
