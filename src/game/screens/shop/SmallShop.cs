/// <summary>A small shop that opens when the player has too little silver or gold. Silver is sold for gold; for gold the player's patron pays.</summary>
public abstract class SmallShop : BaseUI
{
    const string Ware = "Prefabs/passes/cart_ware";

    /// <summary>The currency of which the player has too little, as callers pass it. The shop's table counts from 1.</summary>
    protected const int Silver = 0, Gold = 1;

    [Control("Canvas/Panel/bg")] protected SceneObject mRoot = null!;

    protected int lacking;

    /// <summary>The currency of the small shop that has made way for this one, and comes back when the player has bought something; -1 if there was none.</summary>
    int before = Global.invalid;

    /// <summary>Opens the small shop that fits the present screen. False if it has nothing for this currency.</summary>
    /// <param name="screen">The screen on which the player has too little. A small shop closes, so that they do not lie on each other.</param>
    public static bool Help(BaseUI screen, RewardType currency)
    {
        var lack = currency == RewardType.TYPE_MONEY ? Silver : Gold;
        if (!OffersFor(lack).Any() || Open(lack) is not { } opened) return false;
        if (screen is not SmallShop poor) return true;
        opened.before = poor.lacking;
        UIManager.DestoryView(poor);
        return true;
    }

    /// <summary>Opens a trader's cart during a battle, and elsewhere the usual small shop.</summary>
    static SmallShop? Open(int lack)
    {
        var param = new uiParam().setValue("Lacktype", lack);
        return (Counter.Battle != null ? ui_GameMinishop.showDialog(param) : ui_LittleShop.showDialog(param)) as SmallShop;
    }

    /// <summary>The entries that bring the missing currency; none for -1. The pack of the day is among them if it contains some.</summary>
    protected static IEnumerable<ShopData> OffersFor(int lack) => GameConfigData.mShopData.Values.Where(entry => lack >= 0 && ShopEntries.IsOffered(entry)
        && (entry.mIsDailyGift ? entry.m_rewardTypes.Contains(CurrencyOf(lack)) && ShopEntries.CanBuy(entry) : entry.m_MiniStoreId == lack + 1));

    protected static RewardType CurrencyOf(int lack) => lack == Gold ? RewardType.TYPE_MEDAL : RewardType.TYPE_MONEY;

    /// <summary>Shows the money with which the player pays here: his gold or his patron's purse.</summary>
    protected void ShowPurse()
    {
        mRoot.Get<Image>("purse/Icon").Sprite = lacking == Gold ? "currency/purse" : Selling.IconOf(RewardType.TYPE_MEDAL);
        mRoot.Get<Text>("purse/Text").Content = NumberText.Grouped(lacking == Gold ? PatronPurse.Holds : PlayerData.Medal);
    }

    /// <summary>Adds an entry with its price. A pack of the day leads to its own page, which shows everything in it.</summary>
    protected void AddWare(SceneObject list, ShopData entry, Action buy)
    {
        const int ofPack = 17;
        var (ware, rewards) = (World.Current.Create(Ware, list)!, ShopEntries.RewardsOf(entry));
        // Of a pack with several things, only the missing currency is shown.
        var shown = rewards.First(reward => reward.m_rewardType == CurrencyOf(lacking));
        if (lacking == Gold) ware.Get<Image>("sp_light").Sprite = "picture/shelf.sea";
        ware.Get<Image>("img_icon").Sprite = Wares.HeapOf(shown.m_rewardType, shown.m_rewardNum);
        var name = ware.Get<Text>("txt_name");
        if (rewards.Count == 1) name.Content = NumberText.Grouped(shown.m_rewardNum);
        else (name.Content, name.Size, name.Lines) = (entry.m_name, ofPack, 2);
        var (button, isSold) = (ware.Find("btn_buy")!, !ShopEntries.CanBuy(entry));
        ware.Find("img_hasbuy")!.Active = isSold;
        if (isSold) Counter.ShowWord(button, Msg.getMsgByKey("key_soldout"), "button-plain", isDull: true);
        else if (entry.mIsDailyGift) Counter.ShowWord(button, Msg.getMsgByKey("key_Activate"), Counter.Green, isDull: false);
        else Counter.ShowPrice(button, entry);
        if (!isSold) button.Get<Button>()!.Click.Add(entry.mIsDailyGift ? () => Counter.Open(entry) : buy);
    }

    /// <summary>The text that says which currency is missing.</summary>
    protected abstract CustomText Words { get; }

    public abstract void InstanceShopItem();

    protected override void initView(uiParam? param)
    {
        lacking = param?.getValue("Lacktype", Global.invalid) ?? Global.invalid;
        Words.flushTextKey(lacking == Gold ? "key_lackMedal" : "key_lackMoney");
        InstanceShopItem();
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, BalanceChanged);
        BroadcastCenter.addListener(ConstantData.NEW_DAY, BalanceChanged);
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, Bought);
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(BalanceChanged);
        BroadcastCenter.removeAllListenersByActions(Bought);
        base.DestroyStep();
    }

    /// <summary>Sells the entry and closes the shop, so that the player can go on with what he wanted to do.</summary>
    protected void Sell(ShopData entry) => Counter.Buy(this, entry, () => UIManager.DestoryView(this));

    void Bought(string name, DataBundle? data)
    {
        UIManager.DestoryView(this);
        if (before != Global.invalid) Open(before);
    }

    void BalanceChanged(string name, DataBundle? data) => InstanceShopItem();
}
