/// <summary>The account under which the player's file is kept elsewhere, and what only his file carries on.</summary>
public static partial class PlayerData
{
    const string NoAccount = "default";

    public static string accountId = NoAccount;

    /// <summary>Whether the army has ever been kept under an account.</summary>
    public static bool HasAccount => accountId is not ("" or NoAccount);

    /// <summary>Callers outside may keep two accounts here for this run.</summary>
    [Outside] public static string? accountId_old, accountId_new;

    public static bool isLoginWithGooglePlay;
    public static int backUpPopupCount;

    /// <summary>1 once the last reward of the seven-day activity was taken.</summary>
    public static int hadSDTRewardAll;

    /// <summary>Registered under his real name, where the law wants it.</summary>
    public static int mIsHadSmrz;

    /// <summary>The packs for new players are gone for good; before that they go at this time. See <see cref="NewPlayerPacks"/>.</summary>
    public static bool IsShowStarGiftIcon;
    public static string SevenDaystime = "";

    // Nobody asks for these any more. They stay in the file for those who go back to an older game.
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
