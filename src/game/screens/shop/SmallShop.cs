/// <summary>A few wares for whoever has too little silver or gold: silver costs gold, and gold comes from the patron's purse.</summary>
public abstract class SmallShop : BaseUI
{
    /// <summary>What is missing, as openers write it. The shop's lists count from 1.</summary>
    protected const int Silver = 0, Gold = 1;

    [Control("Canvas/Panel/bg")] protected SceneObject mRoot = null!;

    protected int lacking;

    /// <summary>Opens the one that is near, if it has anything for whoever lacks this currency.</summary>
    public static bool Help(RewardType currency)
    {
        var lack = currency == RewardType.TYPE_MONEY ? Silver : Gold;
        var param = new uiParam().setValue("Lacktype", lack);
        // Beside a battlefield stands the sutler with his cart.
        return OffersFor(lack).Any() && (UIManager.GetCurrView() is GameUI ? ui_GameMinishop.showDialog(param) : ui_LittleShop.showDialog(param)) != null;
    }

    protected static IEnumerable<ShopData> OffersFor(int lack) => GameConfigData.mShopData.Values.Where(entry => entry.m_MiniStoreId == lack + 1 && ShopEntries.IsOffered(entry));

    /// <summary>What is missing is told here.</summary>
    protected abstract CustomText Words { get; }

    public abstract void InstanceShopItem();

    protected override void initView(uiParam? param)
    {
        lacking = param?.getValue("Lacktype", Silver) ?? Silver;
        Words.flushTextKey(lacking == Gold ? "key_lackMedal" : "key_lackMoney");
        InstanceShopItem();
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, BalanceChanged);
        BroadcastCenter.addListener(ConstantData.NEW_DAY, BalanceChanged);
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(BalanceChanged);
        base.DestroyStep();
    }

    void BalanceChanged(string name, DataBundle? data) => InstanceShopItem();
}
