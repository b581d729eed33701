/// <summary>Troops that the weekly VIP and the monthly card heal for nothing. The weekly ones are used first.</summary>
public static class FreeHealing
{
    static bool ByWeek => PlayerData.m_isVip && PlayerData.mTroopFreeRecoverNumByWeekly > 0;
    static bool ByMonth => PlayerData.isBuyMonthlyCard() && PlayerData.mTroopFreeRecoveryNumByMonthly > 0;

    public static bool IsThere => ByWeek || ByMonth;

    public static void Use()
    {
        if (ByWeek) PlayerData.mTroopFreeRecoverNumByWeekly--;
        else if (ByMonth) PlayerData.mTroopFreeRecoveryNumByMonthly--;
    }
}
