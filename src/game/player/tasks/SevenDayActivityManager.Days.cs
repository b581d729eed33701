/// <summary>The days of the activity. They are counted when a new day begins, as the difference of two dates.</summary>
public static partial class SevenDayActivityManager
{
    /// <summary>When the days of the activity were last counted, and those of its second time.</summary>
    public static DateTime GetFirstTime { get; private set; }
    public static DateTime GetLastOpenExtraTime { get; private set; }

    /// <summary>Days since the beginning, and since the player opened it again; both from 0.</summary>
    public static int OpenDay { get; private set; }
    public static int ExtraDay { get; private set; }

    public static bool mIsReOpenSevenDayTask { get; private set; }

    /// <summary>The first time runs.</summary>
    public static bool enable() => OpenDay < ConstantData.mSevenDayTaskDayCount;

    public static bool IsExtraOpenSevenDayTask() => ExtraDay < ConstantData.mSevenDayTaskExtraDayCount;

    /// <summary>The second time runs.</summary>
    public static bool ExtraEnable() => mIsReOpenSevenDayTask && IsExtraOpenSevenDayTask();

    /// <summary>Only for whoever has left something undone.</summary>
    public static bool IsCanReOpenButNotOpen() => !enable() && !mIsReOpenSevenDayTask && Rows.Any(static row => !IsStep(row) && !isReceivedReward(row.mId));

    static bool Runs => enable() || ExtraEnable();

    static DateTime Today => Global.IsDateKnown ? Global.m_serverTime : World.Current.Clock.Now;

    /// <summary>Begins. What was done before counts on.</summary>
    public static void initData()
    {
        GetFirstTime = GetLastOpenExtraTime = Today;
        OpenDay = ExtraDay = 0;
    }

    public static void ResetExtraDayData()
    {
        (ExtraDay, mIsReOpenSevenDayTask) = (0, false);
        GetLastOpenExtraTime = Today;
    }

    /// <summary>The player opens it again: its days count from now.</summary>
    public static void Reopen()
    {
        if (!IsCanReOpenButNotOpen()) return;
        ResetExtraDayData();
        mIsReOpenSevenDayTask = true;
        caclHadCompletedTask();
    }

    /// <summary>Days that only a wrong clock has counted come back.</summary>
    internal static void BringBackFuture(DateTime today)
    {
        var wasOver = !enable();
        (GetFirstTime, OpenDay) = Without(GetFirstTime, OpenDay);
        (GetLastOpenExtraTime, ExtraDay) = Without(GetLastOpenExtraTime, ExtraDay);
        if (!wasOver || !enable()) return;
        // The first time goes on. Its end and the second time are still to come; what was paid stays marked.
        PlayerData.hadSDTRewardAll = 0;
        ResetExtraDayData();

        (DateTime, int) Without(DateTime counted, int days) => counted.Date > today ? (today, Math.Max(days - (counted.Date - today).Days, 0)) : (counted, days);
    }

    /// <summary>The first time goes on with this day, from 0.</summary>
    internal static void GoOnWith(int day) => OpenDay = day;

    /// <summary>A new day has begun. The date of the last one is still that of the player's file.</summary>
    public static void flushTime()
    {
        var today = Global.m_serverTime;
        if (PlayerData.m_lastGetDailySignTime == DateTime.MinValue) OpenDay = 0;
        else OpenDay += DaysSince(PlayerData.m_lastGetDailySignTime);
        GetFirstTime = today;
        if (!mIsReOpenSevenDayTask) return;
        ExtraDay += DaysSince(GetLastOpenExtraTime);
        GetLastOpenExtraTime = today;

        // A clock that was set back takes no day away.
        int DaysSince(DateTime last) => Math.Max((today.Date - last.Date).Days, 0);
    }
}
