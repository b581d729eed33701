/// <summary>The state of the daily reward, of the weekly VIP pass and of the monthly card.</summary>
public static partial class PlayerData
{
    public const int MonthlyCardDays = 30;

    /// <summary>The number of days in one round of daily rewards.</summary>
    const int SignInDays = 15;

    /// <summary>The group of daily rewards: 0 in the player's first round, 1 in all others.</summary>
    public static int m_dailySignNum;

    /// <summary>The player's day within the round of daily rewards, from 0.</summary>
    public static int m_curDailySignDay;

    /// <summary>True when the player has taken today's daily reward.</summary>
    public static bool m_isGetDailySignRew;

    /// <summary>The date on which the player's last new day began.</summary>
    public static DateTime m_lastGetDailySignTime;

    /// <summary>True while the weekly VIP pass runs. The next two fields are the number of days that it has paid, and when it last paid.</summary>
    public static bool m_isVip;
    public static int m_VipDayCount;
    public static DateTime m_preWeekVipGetTime;

    /// <summary>For how many days the monthly card has paid, with the day of its purchase. -1: the player has no card; 31: it has run out.</summary>
    public static int CurMonthlyCardSignDay;

    /// <summary>When the player bought the monthly card, and when it last paid.</summary>
    public static DateTime m_BuyMonthlyCardTime, m_LastReceiveMonthlyCardRewardTime;

    /// <summary>How many troops can still recover for nothing today, by the monthly card and by the weekly VIP pass.</summary>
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

    /// <summary>Begins a new round of daily rewards.</summary>
    public static void initDailySign()
    {
        m_isGetDailySignRew = false;
        m_curDailySignDay = 0;
    }

    /// <summary>Moves on to the next daily reward, but only if the player has taken the last one.</summary>
    internal static void NextSignInDay()
    {
        if (!m_isGetDailySignRew) return;
        m_isGetDailySignRew = false;
        if (++m_curDailySignDay < SignInDays) return;
        m_dailySignNum = 1;
        initDailySign();
    }

    /// <summary>Keeps the waiting daily reward for tomorrow by counting today's as taken, after the clock was wrong. A player who has never taken one keeps the first for today.</summary>
    static void KeepVisitForTomorrow()
    {
        if (m_isGetDailySignRew || (m_dailySignNum, m_curDailySignDay) == (0, 0)) return;
        m_isGetDailySignRew = true;
        m_curDailySignDay = (m_curDailySignDay + SignInDays - 1) % SignInDays;
    }

    public static bool isBuyMonthlyCard() => CurMonthlyCardSignDay is >= 0 and <= MonthlyCardDays;

    /// <summary>True when the monthly card pays today. Called on the day after its last one, this also ends the card.</summary>
    public static bool monthlyCardReceiveAble()
    {
        var today = World.Current.Clock.Now;
        // If the clock was set back, the card must not pay a second time.
        var last = m_LastReceiveMonthlyCardRewardTime;
        var wasPaidToday = today.Date <= last.Date || (today.Day, today.Month) == (last.Day, last.Month);
        if (!isBuyMonthlyCard() || wasPaidToday) return false;
        if (CurMonthlyCardSignDay != MonthlyCardDays) return true;
        CurMonthlyCardSignDay = MonthlyCardDays + 1;
        return false;
    }

    /// <summary>Gives the player the free recoveries for a new day, by the monthly card and the weekly VIP pass.</summary>
    internal static void RefreshFreeHealings()
    {
        // The card may have paid already, if a server told the date only after the map had opened. The first question also ends the card after its last day.
        if (monthlyCardReceiveAble() || isBuyMonthlyCard()) mTroopFreeRecoveryNumByMonthly = (byte)Global.GetScatterParamWhole(ScatterParamType.svip_recovery);
        if (m_isVip) mTroopFreeRecoverNumByWeekly = (byte)Global.GetScatterParamWhole(ScatterParamType.vip_recovery);
    }
}
