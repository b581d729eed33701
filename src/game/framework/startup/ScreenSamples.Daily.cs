static partial class ScreenSamples
{
    /// <summary>Sets a sample day for the screen with the daily reward.</summary>
    static uiParam DayOf(string form)
    {
        // "Later" is a player further on in the month, on day 14 instead of 6. Each form except
        // "Due" counts today's reward as already taken.
        var isLater = form == "Later";
        (PlayerData.m_curDailySignDay, PlayerData.m_dailySignNum, PlayerData.m_isGetDailySignRew) = (isLater ? 14 : 6, isLater ? 1 : 0, form != "Due");
        PlayerData.IsGetRouletteReward = isLater;
        // The wheel of fortune comes late in the campaign, so this sample player must have won those chapters.
        if (form == "Wheel") PlayerData.finishLevel(FortuneWheel.WonBefore, Global.getMissionCountInChapter(FortuneWheel.WonBefore));
        (PlayerData.SpinRouletteCount, PlayerData.CanSpinRoulettleCount) = (3, 1);
        PlayerData.RouletteNumList.Clear();
        PlayerData.RouletteNumList.AddRange([7, 6, 9]);
        PlayerData.LastSpinRouletteTime = PlayerData.FirstSpinRouletteTime = World.Current.Clock.Now.AddDays(-1);
        // flushTime has to run while the last sign-in still lies 3 days back, or 30 for "Later".
        // Only then does the date become today, so the call must stay between the two assignments.
        PlayerData.m_lastGetDailySignTime = World.Current.Clock.Now.Date.AddDays(isLater ? -30 : -3);
        SevenDayActivityManager.flushTime();
        PlayerData.m_lastGetDailySignTime = World.Current.Clock.Now.Date;
        var tasks = DailyTaskManager.Instance;
        tasks.addPassLevelTypeValue();
        tasks.addPassLevelTypeValue();
        tasks.addKillTypeValue(pieces_type.pieces_type_sowrdman, 10);
        if (isLater) SevenDayActivityManager.Reopen();
        // The form also picks the page that opens. "Due", "Visits" and "Later" have no page of
        // their own and share the daily one.
        return uiParam.Of(new PaymasterVisit(form switch
        {
            "Tasks" => ActivityType.dailyTaskType,
            "Week" => ActivityType.sevenDayType,
            "Wheel" => ActivityType.rouletteType,
            _ => ActivityType.dailyType,
        }));
    }
}
