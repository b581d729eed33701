/// <summary>Counts the troops that can be healed for nothing, by the weekly VIP pass and the monthly card. Those of the weekly pass are used first.</summary>
public static class FreeHealing
{
    static bool ByWeek => PlayerData.m_isVip && PlayerData.mTroopFreeRecoverNumByWeekly > 0;
    static bool ByMonth => PlayerData.isBuyMonthlyCard() && PlayerData.mTroopFreeRecoveryNumByMonthly > 0;

    public static int Left => (ByWeek ? PlayerData.mTroopFreeRecoverNumByWeekly : 0) + (ByMonth ? PlayerData.mTroopFreeRecoveryNumByMonthly : 0);

    public static bool IsThere => Left > 0;

    public static void Use()
    {
        if (ByWeek) PlayerData.mTroopFreeRecoverNumByWeekly--;
        else if (ByMonth) PlayerData.mTroopFreeRecoveryNumByMonthly--;
    }
}
