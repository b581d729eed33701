/// <summary>
/// The player's lasting state. Each file of this class has the fields for one subject, and a method that resets them.
/// Code that changes something calls <see cref="saveToFile"/>. The game does not wait for the disk.
/// </summary>
public static partial class PlayerData
{
    /// <summary>The number of the language that the player has chosen; -1 for the language of the desktop.</summary>
    public static int mUserSetingSystemLanguage;

    public static float m_musicVolume, m_soundVolume;

    /// <summary>True when each tap leaves a ripple on the screen.</summary>
    public static bool mIsShowClickEff;

    /// <summary>True when the turns of other players are skipped, so that only their result is seen.</summary>
    public static bool mIsAutoSkip;

    /// <summary>True when the tiles of a battle have an outline.</summary>
    public static bool m_showGrid;

    /// <summary>True until the player first enters the game from the title screen.</summary>
    public static bool mIsNewPlayer;

    const int FirstPortrait = 101;

    /// <summary>The id of the general whose portrait stands for the player.</summary>
    public static int mPlayerHeadIconId;

    /// <summary>True when the player has the fixed daily tasks that a later version of the game added.</summary>
    public static bool isRefreshDailyTask;

    /// <summary>The seconds that the player has played. After some days a float could no longer add the short time of a frame.</summary>
    public static double m_playTime;

    /// <summary>Dates that stand for "not set yet".</summary>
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
