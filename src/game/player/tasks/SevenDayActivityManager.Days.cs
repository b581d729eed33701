/// <summary>The days of the seven-day activity. Each new day adds the difference between two dates.</summary>
public static partial class SevenDayActivityManager
{
    /// <summary>When the days of the activity were last counted. <see cref="GetLastOpenExtraTime"/> is the date for its second time.</summary>
    public static DateTime GetFirstTime { get; private set; }
    public static DateTime GetLastOpenExtraTime { get; private set; }

    /// <summary>The number of days since the activity began, from 0. <see cref="ExtraDay"/> counts them since the player opened it a second time.</summary>
    public static int OpenDay { get; private set; }
    public static int ExtraDay { get; private set; }

    public static bool mIsReOpenSevenDayTask { get; private set; }

    /// <summary>True while the activity runs for the first time.</summary>
    public static bool enable() => OpenDay < ConstantData.mSevenDayTaskDayCount;

    public static bool IsExtraOpenSevenDayTask() => ExtraDay < ConstantData.mSevenDayTaskExtraDayCount;

    /// <summary>True while the activity runs for the second time.</summary>
    public static bool ExtraEnable() => mIsReOpenSevenDayTask && IsExtraOpenSevenDayTask();

    /// <summary>True when the player can open the activity a second time. That is only possible if he has left some tasks undone.</summary>
    public static bool IsCanReOpenButNotOpen() => !enable() && !mIsReOpenSevenDayTask && Rows.Any(static row => !IsStep(row) && !isReceivedReward(row.mId));

    static bool Runs => enable() || ExtraEnable();

    static DateTime Today => Global.IsDateKnown ? Global.m_serverTime : World.Current.Clock.Now;

    /// <summary>Begins the activity. What the player did before still counts for its tasks.</summary>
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

    /// <summary>Opens the activity a second time. Its days count from now.</summary>
    public static void Reopen()
    {
        if (!IsCanReOpenButNotOpen()) return;
        ResetExtraDayData();
        mIsReOpenSevenDayTask = true;
        caclHadCompletedTask();
    }

    /// <summary>Takes back days that were only counted because the clock was wrong.</summary>
    internal static void BringBackFuture(DateTime today)
    {
        var wasOver = !enable();
        (GetFirstTime, OpenDay) = Without(GetFirstTime, OpenDay);
        (GetLastOpenExtraTime, ExtraDay) = Without(GetLastOpenExtraTime, ExtraDay);
        if (!wasOver || !enable()) return;
        // The first time of the activity goes on, so its end and the second time are still to come. Rewards that were given stay marked.
        PlayerData.hadSDTRewardAll = 0;
        ResetExtraDayData();

        (DateTime, int) Without(DateTime counted, int days) => counted.Date > today ? (today, Math.Max(days - (counted.Date - today).Days, 0)) : (counted, days);
    }

    /// <summary>Continues the first time of the activity with this day, counted from 0.</summary>
    internal static void GoOnWith(int day) => OpenDay = day;

    /// <summary>Counts the days of the activity when a new day begins. The player's file must still have the date of the last day.</summary>
    public static void flushTime()
    {
        var today = Global.m_serverTime;
        if (PlayerData.m_lastGetDailySignTime == DateTime.MinValue) OpenDay = 0;
        else OpenDay += DaysSince(PlayerData.m_lastGetDailySignTime);
        GetFirstTime = today;
        if (!mIsReOpenSevenDayTask) return;
        ExtraDay += DaysSince(GetLastOpenExtraTime);
        GetLastOpenExtraTime = today;

        // A clock that was set back must not take days away.
        int DaysSince(DateTime last) => Math.Max((today.Date - last.Date).Days, 0);
    }
}
