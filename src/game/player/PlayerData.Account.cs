/// <summary>The account under which the player's file is kept on a server, and old values that are only kept in the file.</summary>
public static partial class PlayerData
{
    const string NoAccount = "default";

    public static string accountId = NoAccount;

    /// <summary>True when the army was ever stored under an account.</summary>
    public static bool HasAccount => accountId is not ("" or NoAccount);

    /// <summary>Two accounts that callers outside may store here for this run. The game itself does not use them.</summary>
    [Outside] public static string? accountId_old, accountId_new;

    public static bool isLoginWithGooglePlay;
    public static int backUpPopupCount;

    /// <summary>1 when the player has taken the last reward of the seven-day activity; otherwise 0.</summary>
    public static int hadSDTRewardAll;

    /// <summary>1 when the player is registered under his real name, which some countries demand; otherwise 0.</summary>
    public static int mIsHadSmrz;

    /// <summary>True when the packs for new players are no longer offered. Until then <see cref="SevenDaystime"/> is the time at which they end. See <see cref="NewPlayerPacks"/>.</summary>
    public static bool IsShowStarGiftIcon;
    public static string SevenDaystime = "";

    // Values that the game no longer uses. They stay in the file for players who go back to an older version.
    public static string FirstInGameTime = "";
    public static bool m_isfirstClickAdd, IsGet25Reward, IsGet50Reward, IsGet75Reward, IsGetTotalBigReward, ExecuteOnce, m_getDailyTaskDisCard;
    public static int Idtype, getSevenDayTimes;

    static void ResetAccount()
    {
        accountId = NoAccount;
        accountId_old = accountId_new = null;
        isLoginWithGooglePlay = false;
        backUpPopupCount = 3;
        hadSDTRewardAll = mIsHadSmrz = 0;
        IsShowStarGiftIcon = false;
        SevenDaystime = FirstInGameTime = "";
        m_isfirstClickAdd = IsGet25Reward = IsGet50Reward = IsGet75Reward = IsGetTotalBigReward = ExecuteOnce = m_getDailyTaskDisCard = false;
        Idtype = getSevenDayTimes = 0;
    }
}
