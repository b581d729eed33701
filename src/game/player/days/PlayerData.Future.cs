/// <summary>Corrects dates in the future, which remain after a clock was wrong for a while.</summary>
public static partial class PlayerData
{
    /// <summary>
    /// Moves every date in the future to today, as if today's reward had been taken: nothing pays twice, and the player does not have to wait for a wrong date.
    /// A new date on which something depends has to be added here.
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
        // The file would otherwise have the wrong dates again tomorrow, and the player would lose that day, too.
        if (wasAhead) saveToFile();

        bool IsAhead(ref DateTime date)
        {
            if (date.Date <= today) return false;
            date = today;
            return wasAhead = true;
        }
    }
}
