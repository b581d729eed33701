using System.Globalization;

/// <summary>What of the player's state lives in the preferences: what belongs to this machine, and, from before there was a file, what he had won.</summary>
public static partial class PlayerData
{
    const string TakenOver = "campaignInFile";

    static void LoadPreferences(Preferences preferences)
    {
        m_musicVolume = preferences.Get("musicVolume", 1f);
        m_soundVolume = preferences.Get("soundVolume", 1f);
        // A volume of 0 switches the channel off; switched on again it is heard.
        AudioManager.m_musicEnable = m_musicVolume > 0;
        AudioManager.m_soundEnable = m_soundVolume > 0;
        AudioManager.m_musicVolume = m_musicVolume > 0 ? m_musicVolume : 1;
        AudioManager.m_soundVolume = m_soundVolume > 0 ? m_soundVolume : 1;
        m_hasRateToday = preferences.Get("rateToday") != 0;
        m_winNum = preferences.Get("winNum");
        m_rateLater = preferences.Get("rateLater") != 0;
        m_hasClickCommentNow = preferences.Get("m_hasClickCommentNow") != 0;
        m_hasClickNeverCom = preferences.Get("m_hasClickNeverCom") != 0;
        m_hasShopEvaluate = preferences.Get("m_hasShopEvaluate") != 0;
        DateTime.TryParse(preferences.Get("preWatchAdTime", ""), CultureInfo.InvariantCulture, out m_preWatchAdTime);
    }

    /// <summary>Games before 3.0 had no file. What they kept moves into it once.</summary>
    static void TakeOverPreferences(Preferences preferences)
    {
        if (!preferences.Has("mIsNewPlayer") || preferences.Has(TakenOver)) return;
        mIsNewPlayer = preferences.Get("mIsNewPlayer", 1) != 0;
        mIsAutoSkip = preferences.Get("mIsAutoSkip") != 0;
        m_showGrid = preferences.Get("m_showGrid") != 0;
        mIsShowClickEff = preferences.Get("mIsShowClickEff", 1) != 0;
        Money = Math.Max(preferences.Get("Money"), 0);
        Medal = Math.Max(preferences.Get("Medal"), 0);
        for (var chapter = 0; chapter < Chapters; chapter++)
        {
            m_curOpenLevelIdx[chapter] = Math.Max(preferences.Get($"m_curOpenLevelIdx{chapter}"), 0);
            mChapterUnlockState[chapter] |= preferences.Get($"mChapterUnlockState{chapter}") != 0;
        }
        foreach (var level in GameConfigData.mLevelDatas.Values.SelectMany(static levels => levels))
            if (preferences.Get($"startNum{level.mId}") is not 0 and var stars) startNum[level.mId] = stars & StarBits;
        BringIntoRange();
        refreshChapter();
        MapSign.Forget();
        ResetTeachedPoint();
        ArmyMarks.Forget();
        // The old entries stay: whoever goes back to an older game finds them.
        saveToFile();
    }
}
