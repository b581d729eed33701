/// <summary>The reward for coming back: fifteen days that follow each other as they are taken. A day on which nobody comes is not lost.</summary>
public static class DailyVisit
{
    /// <summary>The battles of chapter 1 that a player has won before he is paid.</summary>
    public const int LeastBattles = 4;

    public static bool IsOpen => PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) >= LeastBattles;

    /// <summary>The fifteen days of this round.</summary>
    public static IReadOnlyList<DailyRewardItemData> Round => GameConfigData.mDailyReward[PlayerData.m_dailySignNum].m_itemList;

    public static DailyRewardItemData Today => Round[PlayerData.m_curDailySignDay];

    public static bool IsTaken(int day) => day < PlayerData.m_curDailySignDay || day == PlayerData.m_curDailySignDay && PlayerData.m_isGetDailySignRew;

    /// <summary>Pays today's reward, once.</summary>
    /// <returns>What was given; nothing when it has been taken.</returns>
    public static IReadOnlyList<RewardItemData> Claim()
    {
        if (PlayerData.m_isGetDailySignRew) return [];
        PlayerData.m_isGetDailySignRew = true;
        var given = ShopEntries.Give([new(Today.m_rewardType, Today.m_rewardId, Today.m_rewardNum)]);
        PlayerData.saveToFile();
        return given;
    }
}
