/// <summary>What the player has to spend, and what he bought.</summary>
public static partial class PlayerData
{
    public const int MonthlyCardDays = 30;

    /// <summary>Silver coins, gold medals and awakening medals.</summary>
    public static int Money, Medal, ProMedal;

    /// <summary>Shop entries below 64 that were bought, a bit each.</summary>
    public static long m_boughtShopItem;

    /// <summary>The weekly VIP runs.</summary>
    public static bool m_isVip;

    /// <summary>The day of the monthly card, from 0; -1 without one.</summary>
    public static int CurMonthlyCardSignDay;

    static void ResetPurchases()
    {
        Money = Medal = ProMedal = 0;
        m_boughtShopItem = 0;
        m_isVip = false;
        CurMonthlyCardSignDay = Global.invalid;
    }

    public static bool isBuyMonthlyCard() => CurMonthlyCardSignDay is >= 0 and <= MonthlyCardDays;

    public static bool hasBoughtShopItem(int id) => id is >= 0 and < 64 && (m_boughtShopItem >> id & 1) != 0;
}
