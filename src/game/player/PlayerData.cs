/// <summary>The player's lasting state.</summary>
public static partial class PlayerData
{
    /// <summary>The language that the player chose, by its number; -1 follows the desktop.</summary>
    public static int mUserSetingSystemLanguage;

    public static float m_musicVolume, m_soundVolume;

    /// <summary>Whether a tap leaves a ripple.</summary>
    public static bool mIsShowClickEff;

    /// <summary>Whether the others' moves are over at once when the player has ended his turn.</summary>
    public static bool mIsAutoSkip;

    /// <summary>Whether the tiles of a battle have an outline.</summary>
    public static bool m_showGrid;

    /// <summary>The player has not yet entered the game from the title screen.</summary>
    public static bool mIsNewPlayer;

    /// <summary>Today's reward for coming back was taken.</summary>
    public static bool m_isGetDailySignRew;

    /// <summary>The player went to rate the game, so nobody asks him again.</summary>
    public static bool m_hasClickCommentNow;

    /// <summary>Seconds played.</summary>
    public static float m_playTime;

    static PlayerData() => Reset();

    static void Reset()
    {
        mUserSetingSystemLanguage = Global.invalid;
        m_musicVolume = m_soundVolume = 1;
        mIsShowClickEff = true;
        mIsAutoSkip = m_showGrid = mIsNewPlayer = m_isGetDailySignRew = m_hasClickCommentNow = false;
        m_playTime = 0;
        ResetPurchases();
        ResetPromotions();
        ResetProgress();
        startNum.Clear();
    }
}
