/// <summary>The reward for coming back each day, the weekly VIP and the monthly card.</summary>
public static partial class PlayerData
{
    public const int MonthlyCardDays = 30;

    /// <summary>Days of a round of signing in.</summary>
    const int SignInDays = 15;

    /// <summary>The group of rewards: 0 in the first round, 1 in all others.</summary>
    public static int m_dailySignNum;

    /// <summary>The day within the round, from 0.</summary>
    public static int m_curDailySignDay;

    /// <summary>Today's reward for coming back was taken.</summary>
    public static bool m_isGetDailySignRew;

    /// <summary>The date of the last change of day.</summary>
    public static DateTime m_lastGetDailySignTime;

    /// <summary>The weekly VIP runs; its rewarded days, and when the last one was.</summary>
    public static bool m_isVip;
    public static int m_VipDayCount;
    public static DateTime m_preWeekVipGetTime;

    /// <summary>How many days the monthly card has paid, the first when it was bought; -1 without one, 31 after it ran out.</summary>
    public static int CurMonthlyCardSignDay;

    /// <summary>When the card was bought, and when it last paid.</summary>
    public static DateTime m_BuyMonthlyCardTime, m_LastReceiveMonthlyCardRewardTime;

    /// <summary>Troops that may still recover for nothing, by the card and by the weekly VIP.</summary>
    public static byte mTroopFreeRecoveryNumByMonthly, mTroopFreeRecoverNumByWeekly;

    static void ResetSignIn()
    {
        m_dailySignNum = m_curDailySignDay = m_VipDayCount = 0;
        m_isGetDailySignRew = m_isVip = false;
        m_lastGetDailySignTime = DateTime.MinValue;
        m_preWeekVipGetTime = longAgo;
        CurMonthlyCardSignDay = Global.invalid;
        m_BuyMonthlyCardTime = m_LastReceiveMonthlyCardRewardTime = never;
        mTroopFreeRecoveryNumByMonthly = mTroopFreeRecoverNumByWeekly = 0;
    }

    /// <summary>Begins a round of signing in.</summary>
    public static void initDailySign()
    {
        m_isGetDailySignRew = false;
        m_curDailySignDay = 0;
    }

    /// <summary>Only a day whose reward was taken leads on to the next.</summary>
    internal static void NextSignInDay()
    {
        if (!m_isGetDailySignRew) return;
        m_isGetDailySignRew = false;
        if (++m_curDailySignDay < SignInDays) return;
        m_dailySignNum = 1;
        initDailySign();
    }

    /// <summary>The reward that waits is that of the next day: today counts as taken. Who never took any has nothing to lose by it, and keeps the first.</summary>
    static void KeepVisitForTomorrow()
    {
        if (m_isGetDailySignRew || (m_dailySignNum, m_curDailySignDay) == (0, 0)) return;
        m_isGetDailySignRew = true;
        m_curDailySignDay = (m_curDailySignDay + SignInDays - 1) % SignInDays;
    }

    public static bool isBuyMonthlyCard() => CurMonthlyCardSignDay is >= 0 and <= MonthlyCardDays;

    /// <summary>Whether the card pays today. Asked on the day after its last one, it runs out.</summary>
    public static bool monthlyCardReceiveAble()
    {
        var today = World.Current.Clock.Now;
        // A clock that was set back pays nothing twice.
        var last = m_LastReceiveMonthlyCardRewardTime;
        var wasPaidToday = today.Date <= last.Date || (today.Day, today.Month) == (last.Day, last.Month);
        if (!isBuyMonthlyCard() || wasPaidToday) return false;
        if (CurMonthlyCardSignDay != MonthlyCardDays) return true;
        CurMonthlyCardSignDay = MonthlyCardDays + 1;
        return false;
    }

    /// <summary>Card and VIP bring their free recoveries anew each day.</summary>
    internal static void RefreshFreeHealings()
    {
        if (monthlyCardReceiveAble()) mTroopFreeRecoveryNumByMonthly = (byte)Global.GetScatterParamWhole(ScatterParamType.svip_recovery);
        if (m_isVip) mTroopFreeRecoverNumByWeekly = (byte)Global.GetScatterParamWhole(ScatterParamType.vip_recovery);
    }
}
