/// <summary>The player's money, and what he has bought.</summary>
public static partial class PlayerData
{
    /// <summary>The player's silver coins, gold medals and awakening medals. Only <see cref="Treasury"/> changes them.</summary>
    public static int Money, Medal, ProMedal;

    /// <summary>The prices of everything that the player has bought, added together; 0 if he has never paid.</summary>
    public static int m_payCount;

    /// <summary>The entries of the shop that the player has bought, one bit for each id below 64.</summary>
    public static long m_boughtShopItem;

    /// <summary>Entries of the shop that give double the next time, in this run only. Only callers outside add any.</summary>
    public static readonly List<int> mPurchaseDoubleItem = [];

    public static DateTime mLastPurchasTime;

    /// <summary>True when the player can take the gift for his first purchase, and when he has taken it.</summary>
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
