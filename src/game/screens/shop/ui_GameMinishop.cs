/// <summary>The sutler's cart beside the battlefield: a few wares for whoever has run short. The battle stays in sight.</summary>
public sealed class ui_GameMinishop : SmallShop
{
    const string Ware = "Prefabs/passes/cart_ware", Laurel = "UI/common/shop_c/shop_btn_01";

    protected override CustomText Words => mRoot.Get<CustomText>("speech/txt_des");

    public static BaseUI? showDialog(uiParam param, View_Id id = View_Id.ui_GameMinishop) => UIManager.LoadDialg(id, param);

    public override void InstanceShopItem()
    {
        ShowPurse();
        var wares = mRoot.Find("img_bg")!;
        wares.DestroyChildren();
        foreach (var entry in OffersFor(lacking).Where(static entry => !entry.mIsDailyGift)) SetItemData(World.Current.Create(Ware, wares)!, entry);
    }

    void SetItemData(SceneObject ware, ShopData entry)
    {
        var (type, count) = (entry.m_rewardTypes[0], entry.m_rewardNums[0]);
        ware.Get<Image>("sp_light").Sprite = type == RewardType.TYPE_MEDAL ? "picture/shelf.sea" : "picture/shelf";
        ware.Get<Image>("img_icon").Sprite = Wares.HeapOf(type, count);
        ware.Get<Text>("txt_name").Content = NumberText.Grouped(count);
        Counter.ShowPrice(ware.Find("btn_buy")!, entry, Laurel);
        ware.Get<Button>("btn_buy").Click.Add(() => KeyBuy(entry));
    }

    public void KeyBuy(ShopData entry) => Counter.Buy(this, entry);

    public void KeyExit()
    {
        AudioManager.playAudio("click_off");
        UIManager.DestoryView(this);
    }
}
