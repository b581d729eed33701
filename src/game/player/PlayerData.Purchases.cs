/// <summary>What the player has to spend, and what he bought.</summary>
public static partial class PlayerData
{
    /// <summary>Silver coins, gold medals and awakening medals. Whoever spends looks first whether there is enough.</summary>
    public static int Money, Medal, ProMedal;

    /// <summary>The prices of everything bought, together; 0 for who never paid.</summary>
    public static int m_payCount;

    /// <summary>Shop entries below 64 that were bought, a bit each.</summary>
    public static long m_boughtShopItem;

    /// <summary>Shop entries that pay double the next time, for this run. Only callers outside name any.</summary>
    public static readonly List<int> mPurchaseDoubleItem = [];

    public static DateTime mLastPurchasTime;

    /// <summary>The gift for the first purchase can be taken, and was taken.</summary>
    public static bool IsCangetFirstChargeGift, IsGetFirstChargeReward;

    static void ResetPurchases()
    {
        Money = Medal = ProMedal = m_payCount = 0;
        m_boughtShopItem = 0;
        mPurchaseDoubleItem.Clear();
        mLastPurchasTime = never;
        IsCangetFirstChargeGift = IsGetFirstChargeReward = false;
    }

    public static bool hasBoughtShopItem(int id) => id is >= 0 and < 64 && (m_boughtShopItem >> id & 1) != 0;

    public static void addBoughtShopItem(int id)
    {
        if (id is >= 0 and < 64) m_boughtShopItem |= 1L << id;
    }

    [Outside] public static bool isDoubleShopItem(int id) => mPurchaseDoubleItem.Contains(id);

    [Outside] public static void removeDoubleItem(int id) => mPurchaseDoubleItem.Remove(id);

    [Outside] public static int getDoubleShopItemCount() => mPurchaseDoubleItem.Count;
}
