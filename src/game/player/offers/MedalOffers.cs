/// <summary>Sells awakening medals for gold: three in a week, each at a higher price than the one before.</summary>
public static class MedalOffers
{
    /// <summary>The level from which on a general or a troop will soon need an awakening.</summary>
    const int FromLevel = 20;

    /// <summary>True when the player has somebody who will soon need awakening. Before that, no medals are offered. Levels of troops count from 0.</summary>
    public static bool AreOfUse => GeneralManager.Instance.getGeneralLsit().Any(static id => GeneralManager.Instance.getGeneralById(id)?.Level >= FromLevel)
        || SpecialTroopManager.Instance.getAllTroopList().Any(static troop => troop.getLevel() + 1 >= FromLevel);

    /// <param name="bought">The number of medals that the player has bought this week.</param>
    public static int PriceOf(int bought) =>
        Global.GetScatterParamWhole(ScatterParamType.first_promotion_price) + bought * Global.GetScatterParamWhole(ScatterParamType.promotion_additional_price);

    public static Offer Next()
    {
        var count = Math.Min(PlayerData.purchaseCount, PlayerData.purchaseProMedalCount - 1);
        return new(static () =>
        {
            PlayerData.purchaseCount++;
            Treasury.Give(RewardType.TYPE_PROMEDAL, 1);
        }, RewardType.TYPE_MEDAL, PriceOf(count))
        {
            Reason = "ui_buyProMedal:购买觉醒之证",
            WhyNot = static () => PlayerData.purchaseCount < PlayerData.purchaseProMedalCount ? null : "key_soldout",
        };
    }

    /// <summary>The number of days until the price begins anew.</summary>
    public static int DaysLeft => Global.IsDateKnown ? Math.Max(0, 7 - (Global.m_serverTime - PlayerData.lastRefreshBuyProMedalTime).Days) : 7;
}
