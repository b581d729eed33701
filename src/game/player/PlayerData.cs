/// <summary>The player's lasting state.</summary>
public static partial class PlayerData
{
    /// <summary>The language that the player chose, by its number; -1 follows the desktop.</summary>
    public static int mUserSetingSystemLanguage;

    public static float m_musicVolume, m_soundVolume;

    /// <summary>Whether a tap leaves a ripple.</summary>
    public static bool mIsShowClickEff;

    /// <summary>Whether the player's turn ends by itself when none of his units can act.</summary>
    public static bool mIsAutoSkip;

    /// <summary>The player has not yet entered the game from the title screen.</summary>
    public static bool mIsNewPlayer;

    /// <summary>Seconds played.</summary>
    public static float m_playTime;

    static PlayerData() => Reset();

    static void Reset()
    {
        mUserSetingSystemLanguage = Global.invalid;
        m_musicVolume = m_soundVolume = 1;
        mIsShowClickEff = true;
        mIsAutoSkip = mIsNewPlayer = false;
        m_playTime = 0;
        ResetPromotions();
        ResetProgress();
    }
}
