public static partial class PlayerData
{
    /// <summary>Takes up the player's state at the start of a run.</summary>
    public static void loadFromFile()
    {
        var preferences = World.Current.Preferences;
        m_musicVolume = preferences.Get("musicVolume", 1f);
        m_soundVolume = preferences.Get("soundVolume", 1f);
        mIsAutoSkip = preferences.Get("mIsAutoSkip", 0) != 0;
        m_showGrid = preferences.Get("m_showGrid", 0) != 0;
        mIsShowClickEff = preferences.Get("mIsShowClickEff", 1) != 0;
        // With nothing stored, the fallback of 1 makes the player count as new; PassFirstStart
        // later clears this and saves.
        mIsNewPlayer = preferences.Get("mIsNewPlayer", 1) != 0;
        m_hasClickCommentNow = preferences.Get("m_hasClickCommentNow", 0) != 0;
        LoadProgress(preferences);
        // A volume of 0 switches the channel off; switched on again it is heard.
        AudioManager.m_musicEnable = m_musicVolume > 0;
        AudioManager.m_soundEnable = m_soundVolume > 0;
        AudioManager.m_musicVolume = m_musicVolume > 0 ? m_musicVolume : 1;
        AudioManager.m_soundVolume = m_soundVolume > 0 ? m_soundVolume : 1;
    }

    /// <summary>Stores the player's state: his settings, and what he won. The campaign brings a file of its own.</summary>
    public static void saveToFile()
    {
        var preferences = World.Current.Preferences;
        preferences.Set("mIsAutoSkip", mIsAutoSkip ? 1 : 0);
        preferences.Set("m_showGrid", m_showGrid ? 1 : 0);
        preferences.Set("mIsShowClickEff", mIsShowClickEff ? 1 : 0);
        preferences.Set("mIsNewPlayer", mIsNewPlayer ? 1 : 0);
        StoreProgress(preferences);
        preferences.Save();
    }

    /// <summary>
    /// Merges stored progress into the state in memory. The keys must match those in StoreProgress,
    /// and chapters in them count from 0, so the first chapter's index is under
    /// "m_curOpenLevelIdx0".
    /// </summary>
    static void LoadProgress(Preferences preferences)
    {
        // A negative stored amount becomes 0.
        Money = Math.Max(preferences.Get("Money"), 0);
        Medal = Math.Max(preferences.Get("Medal"), 0);
        for (var chapter = 0; chapter < Chapters; chapter++)
        {
            m_curOpenLevelIdx[chapter] = Math.Max(preferences.Get($"m_curOpenLevelIdx{chapter}"), 0);
            // The |= only ever unlocks: a chapter already open in memory, such as the first one
            // after ResetProgress, stays open when 0 is stored.
            mChapterUnlockState[chapter] |= preferences.Get($"mChapterUnlockState{chapter}") != 0;
        }
        // Stars are looked up by the ids in the level tables, so a stored id that is missing there
        // is not loaded. The mask keeps the lowest mMaxStarNum bits, one for each star: with a
        // maximum of 3 it is 7, and a stored 13 (binary 1101) becomes 5.
        foreach (var level in GameConfigData.mLevelDatas.Values.SelectMany(static levels => levels))
            if (preferences.Get($"startNum{level.mId}") is not 0 and var stars) startNum[level.mId] = stars & (1 << Global.mMaxStarNum) - 1;
    }

    /// <summary>
    /// Only sets values; saveToFile calls Save afterwards, once for settings and progress together.
    /// </summary>
    static void StoreProgress(Preferences preferences)
    {
        preferences.Set("Money", Money);
        preferences.Set("Medal", Medal);
        for (var chapter = 0; chapter < Chapters; chapter++)
        {
            // Writes only indexes above 0, and below only unlocked chapters.
            if (m_curOpenLevelIdx[chapter] > 0) preferences.Set($"m_curOpenLevelIdx{chapter}", m_curOpenLevelIdx[chapter]);
            if (mChapterUnlockState[chapter]) preferences.Set($"mChapterUnlockState{chapter}", 1);
        }
        foreach (var (level, stars) in startNum) preferences.Set($"startNum{level}", stars);
    }
}
