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
        mIsNewPlayer = preferences.Get("mIsNewPlayer", 1) != 0;
        m_hasClickCommentNow = preferences.Get("m_hasClickCommentNow", 0) != 0;
        // A volume of 0 switches the channel off; switched on again it is heard.
        AudioManager.m_musicEnable = m_musicVolume > 0;
        AudioManager.m_soundEnable = m_soundVolume > 0;
        AudioManager.m_musicVolume = m_musicVolume > 0 ? m_musicVolume : 1;
        AudioManager.m_soundVolume = m_soundVolume > 0 ? m_soundVolume : 1;
    }

    /// <summary>Stores the player's state. So far that is his settings; the campaign brings a file of its own.</summary>
    public static void saveToFile()
    {
        var preferences = World.Current.Preferences;
        preferences.Set("mIsAutoSkip", mIsAutoSkip ? 1 : 0);
        preferences.Set("m_showGrid", m_showGrid ? 1 : 0);
        preferences.Set("mIsShowClickEff", mIsShowClickEff ? 1 : 0);
        preferences.Set("mIsNewPlayer", mIsNewPlayer ? 1 : 0);
        preferences.Save();
    }
}
