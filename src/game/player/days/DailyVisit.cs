/// <summary>The daily reward for coming back. It has fifteen days, and each follows when the last one was taken, so a day without a visit loses nothing.</summary>
public static class DailyVisit
{
    /// <summary>How many battles of chapter 1 the player must have won before there are daily rewards.</summary>
    public const int LeastBattles = 4;

    public static bool IsOpen => PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) >= LeastBattles;

    /// <summary>The rewards for the fifteen days of this round.</summary>
    public static IReadOnlyList<DailyRewardItemData> Round => GameConfigData.mDailyReward[PlayerData.m_dailySignNum].m_itemList;

    public static DailyRewardItemData Today => Round[PlayerData.m_curDailySignDay];

    public static bool IsTaken(int day) => day < PlayerData.m_curDailySignDay || day == PlayerData.m_curDailySignDay && PlayerData.m_isGetDailySignRew;

    /// <summary>Gives the player today's reward, but only once.</summary>
    /// <returns>The reward that was given; empty when the player had taken it before.</returns>
    public static IReadOnlyList<RewardItemData> Claim()
    {
        if (PlayerData.m_isGetDailySignRew) return [];
        PlayerData.m_isGetDailySignRew = true;
        var given = ShopEntries.Give([new(Today.m_rewardType, Today.m_rewardId, Today.m_rewardNum)]);
        PlayerData.saveToFile();
        return given;
    }
}
