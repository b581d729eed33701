/// <summary>The small shop between battles, for players who have too little silver or gold. Silver is sold for gold; for gold the player's patron pays.</summary>
public sealed class ui_LittleShop : SmallShop
{
    const float CardRoom = 212, Edge = 64;

    protected override CustomText Words => mRoot.Get<CustomText>("txt_des");

    public static ui_LittleShop? showDialog(uiParam param, View_Id id = View_Id.ui_LittleShop) => UIManager.LoadDialg(id, param) as ui_LittleShop;

    protected override void initView(uiParam? param)
    {
        base.initView(param);
        if (WaitingRewards.All is [var first, ..] waiting) OfferWaiting(WordList.Names(waiting.Select(static reward => reward.Name)), () => UIManager.LoadDialg(first.Screen, first.Page));
    }

    /// <summary>Tells the player if there are rewards that he has not collected yet, because then he may not need to buy anything.</summary>
    /// <param name="open">Opens the page with the first of these rewards.</param>
    void OfferWaiting(string names, Action open)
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
            open();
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
        foreach (var entry in offers) AddWare(list, entry, () => keyBuy(entry));
    }

    public void keyBuy(ShopData entry) => Sell(entry);
}
