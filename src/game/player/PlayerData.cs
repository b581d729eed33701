/// <summary>
/// The player's lasting state: one profile a folder. Each file has the fields of one concern and puts them back to their beginning.
/// Whoever changed something calls <see cref="saveToFile"/>; it costs no frame.
/// </summary>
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

    const int FirstPortrait = 101;

    /// <summary>The general whose portrait stands for the player.</summary>
    public static int mPlayerHeadIconId;

    /// <summary>The player has the fixed daily tasks that came later.</summary>
    public static bool isRefreshDailyTask;

    /// <summary>Seconds played. A frame is so short that a float would lose it after some days.</summary>
    public static double m_playTime;

    /// <summary>The beginning of dates that nothing has set yet.</summary>
    static readonly DateTime never = new(1970, 1, 1), longAgo = new(2000, 1, 1);

    static PlayerData() => Reset();

    static void Reset()
    {
        mUserSetingSystemLanguage = Global.invalid;
        m_musicVolume = m_soundVolume = 1;
        mIsShowClickEff = true;
        mIsAutoSkip = m_showGrid = mIsNewPlayer = isRefreshDailyTask = false;
        mPlayerHeadIconId = FirstPortrait;
        m_playTime = 0;
        ResetAccount();
        ResetChallenge();
        ResetEvents();
        ResetGifts();
        ResetLessons();
        ResetProgress();
        ResetAwakenings();
        ResetPurchases();
        ResetRating();
        ResetWheel();
        ResetSignIn();
        ResetStars();
        ResetStorage();
    }
}
