/// <summary>Awakening medals for gold: three a week, each dearer than the one before.</summary>
public static class MedalOffers
{
    /// <summary>The level from which on somebody thinks of his awakening.</summary>
    const int FromLevel = 20;

    /// <summary>Who has nobody to awaken yet is not sold medals for it. Troops count their levels from 0.</summary>
    public static bool AreOfUse => GeneralManager.Instance.getGeneralLsit().Any(static id => GeneralManager.Instance.getGeneralById(id)?.Level >= FromLevel)
        || SpecialTroopManager.Instance.getAllTroopList().Any(static troop => troop.getLevel() + 1 >= FromLevel);

    /// <param name="bought">How many the player has bought in this week.</param>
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

    /// <summary>Until the first price comes back.</summary>
    public static int DaysLeft => Global.IsDateKnown ? Math.Max(0, 7 - (Global.m_serverTime - PlayerData.lastRefreshBuyProMedalTime).Days) : 7;
}
