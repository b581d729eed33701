namespace vorn;

/// <summary>Changes the player's state when a new day, week or month has begun.</summary>
public static partial class Global
{
    /// <summary>Refreshes everything that depends on the date. Called as soon as today's date is known.</summary>
    public static void DailyRewardInit()
    {
        if (!IsDateKnown)
        {
            World.Current.Log.Error("Unable to obtain network time");
            return;
        }
        RefreshSpringEvent();
        PlayerData.BringBackFuture(m_serverTime.Date);
        var isNew = m_serverTime.Date > PlayerData.m_lastGetDailySignTime.Date;
        if (isNew) dealAcrossDay();
        ChallengeModeManager.RefreshChallengeModeDataByOneWeek();
        PlayerData.ReSetProMedalGift();
        PlayerData.ResetPurchaseCount();
        DailyGiftManager.Instance.RefreshDailyGift();
        PlayerData.flushSevenDaySpin();
        if (isNew) BroadcastCenter.BoradCast(ConstantData.NEW_DAY);
    }

    /// <summary>Gives the player what a new day brings, such as new daily tasks and free healings.</summary>
    public static void dealAcrossDay()
    {
        PlayerData.NextSignInDay();
        ForgetRating();
        PlayerData.mAdsCount = 0;
        PlayerData.ForgetVisits();
        PlayerData.RefreshFreeHealings();
        // These managers count the days since the date that was stored last, so the new date is stored only after them.
        SevenDayActivityManager.flushTime();
        ClockSetBack.CountOn(m_serverTime.Date);
        DailyTaskManager.Instance.flushTime();
        PlayerData.ForgetPacksOfLastSeason(PlayerData.m_lastGetDailySignTime, m_serverTime);
        PlayerData.m_lastGetDailySignTime = m_serverTime;
        PlayerData.WatchAdsCanGetEggCount = PlayerData.WinCanGetEggCount = 0;
        if (!IsEasterActivityOver) PlayerData.IsShowEasterActivityGift = true;
        PlayerData.saveToFile();
    }

    /// <summary>Lets the game ask again today for a rating, unless the player has already gone to rate it.</summary>
    static void ForgetRating()
    {
        var preferences = World.Current.Preferences;
        (PlayerData.m_hasRateToday, PlayerData.m_rateLater, PlayerData.m_winNum) = (false, false, 0);
        foreach (var key in (ReadOnlySpan<string>)["rateToday", "winNum", "rateLater"]) preferences.Set(key, 0);
        if (PlayerData.m_hasClickCommentNow) return;
        foreach (var key in (ReadOnlySpan<string>)["todayHadPopCom", "todayFlushLevelForPopCom", "todayWinNumForCom"]) preferences.Set(key, 0);
        preferences.Set("hasNotClickCommentNowDay", preferences.Get("hasNotClickCommentNowDay") + 1);
    }
}
