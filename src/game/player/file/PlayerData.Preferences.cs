using System.Globalization;

/// <summary>The values in the preferences: those that belong to this computer, and the progress from old versions of the game that had no file yet.</summary>
public static partial class PlayerData
{
    const string TakenOver = "campaignInFile";

    static void LoadPreferences(Preferences preferences)
    {
        m_musicVolume = preferences.Get("musicVolume", 1f);
        m_soundVolume = preferences.Get("soundVolume", 1f);
        // A volume of 0 means that sounds or music are off. When they are switched on again, they have the full volume.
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

    /// <summary>Takes over the progress from games before 3.0, which kept it in the preferences because they had no file. This happens only once.</summary>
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
        // The old entries stay in the preferences, for players who go back to an older version.
        saveToFile();
    }
}
