/// <summary>The small shop during a battle: a trader's cart with a few things to buy. The battle stays visible.</summary>
public sealed class ui_GameMinishop : SmallShop
{
    protected override CustomText Words => mRoot.Get<CustomText>("speech/txt_des");

    public static BaseUI? showDialog(uiParam param, View_Id id = View_Id.ui_GameMinishop) => UIManager.LoadDialg(id, param);

    public override void InstanceShopItem()
    {
        ShowPurse();
        var wares = mRoot.Find("img_bg")!;
        wares.DestroyChildren();
        foreach (var entry in OffersFor(lacking).Where(static entry => !entry.mIsDailyGift)) AddWare(wares, entry, () => KeyBuy(entry));
    }

    public void KeyBuy(ShopData entry) => Sell(entry);

    public void KeyExit()
    {
        AudioManager.playAudio("click_off");
        UIManager.DestoryView(this);
    }
}
