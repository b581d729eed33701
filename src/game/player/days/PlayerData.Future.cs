/// <summary>Dates that lie ahead, after a clock that was wrong for a while.</summary>
public static partial class PlayerData
{
    /// <summary>
    /// Each becomes today's, as if the day had been claimed: nothing pays twice, and nobody waits until the day that his clock once showed.
    /// Whoever adds a date that something waits for adds it here.
    /// </summary>
    internal static void BringBackFuture(DateTime today)
    {
        var wasAhead = false;
        if (m_lastGetDailySignTime.Date > today) ClockSetBack.Remember();
        if (IsAhead(ref m_lastGetDailySignTime)) KeepVisitForTomorrow();
        IsAhead(ref m_preWeekVipGetTime);
        IsAhead(ref m_LastReceiveMonthlyCardRewardTime);
        IsAhead(ref LastSpinRouletteTime);
        IsAhead(ref mLastReSetProMedalGiftTime);
        IsAhead(ref lastRefreshBuyProMedalTime);
        IsAhead(ref m_preWatchAdTime);
        DailyGiftManager.Instance.BringBackFuture(today);
        SevenDayActivityManager.BringBackFuture(today);
        NewPlayerPacks.BringBackFuture(today);
        // In the file they would still lie ahead tomorrow, and take that day, too.
        if (wasAhead) saveToFile();

        bool IsAhead(ref DateTime date)
        {
            if (date.Date <= today) return false;
            date = today;
            return wasAhead = true;
        }
    }
}
