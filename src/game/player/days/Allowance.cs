/// <summary>Pays the player what the weekly VIP pass and the monthly card bring each day.</summary>
public static class Allowance
{
    static DateTime Now => World.Current.Clock.Now;

    static bool IsVipDue => PlayerData.m_isVip && Now.Date > PlayerData.m_preWeekVipGetTime.Date;

    /// <summary>Pays for the weekly VIP pass and for the monthly card, each at most once a day.</summary>
    /// <returns>All rewards that the player has got; empty when nothing was due.</returns>
    public static IReadOnlyList<RewardItemData> Claim()
    {
        List<RewardItemData> given = [];
        if (IsVipDue)
        {
            given.AddRange(RewardsOf(ShopEntries.WeeklyVip));
            PlayerData.m_preWeekVipGetTime = Now;
            if (++PlayerData.m_VipDayCount >= Global.m_TotalVipDay) (PlayerData.m_isVip, PlayerData.m_VipDayCount) = (false, 0);
        }
        if (PlayerData.monthlyCardReceiveAble()) given.AddRange(PayCard());
        if (given.Count == 0) return given;
        ShopEntries.Give(given);
        PlayerData.saveToFile();
        return given;
    }

    /// <summary>Pays for the monthly card alone, when the player takes its reward on the card's own page.</summary>
    public static IReadOnlyList<RewardItemData> ClaimCard()
    {
        if (!PlayerData.monthlyCardReceiveAble()) return [];
        var given = PayCard();
        ShopEntries.Give(given);
        PlayerData.saveToFile();
        return given;
    }

    static IReadOnlyList<RewardItemData> PayCard()
    {
        PlayerData.CurMonthlyCardSignDay++;
        PlayerData.m_LastReceiveMonthlyCardRewardTime = Now;
        return RewardsOf(ShopEntries.MonthlyCard);
    }

    static IReadOnlyList<RewardItemData> RewardsOf(int entry) => ShopEntries.RewardsOf(GameConfigData.mShopData[entry]);
}
