/// <summary>The rules of the weekly challenge that lie outside its battles.</summary>
public static class ChallengeModeManager
{
    const int NeededInChapterThree = 9;

    public static bool IsOpen => PlayerData.getOpenLevel(game_ChapterState.game_ChapterThree) > NeededInChapterThree;

    /// <summary>The chapter that is open now: the tables hold no other.</summary>
    public static chapterData GetCurOpenChallengeChapter() => GameConfigData.mChallengeChapterData.Values[0];

    /// <summary>How much silver a week of challenges brings at most to a player of this level.</summary>
    public static int GetMoneyLimitByLevel() => Limit?.mSilverCoins ?? 0;

    /// <summary>The same for experience.</summary>
    public static int GetExpLimitByLevel() => Limit?.mExperience ?? 0;

    /// <summary>Players beyond the table have its last row.</summary>
    static ChallengeRewardLimit? Limit =>
        GameConfigData.mChallengeRewardLimitData.GetValueOrDefault(PlayerData.getPlayerLevel() - 1) ?? (GameConfigData.mChallengeRewardLimitData.Values is [.., var highest] ? highest : null);

    /// <summary>Each week what was gained and drawn counts from 0 again.</summary>
    public static void RefreshChallengeModeDataByOneWeek()
    {
        if (!Global.IsDateKnown) return;
        var week = (Global.m_serverTime - Global.ChallengeModeOpenTime).Days / Global.ChallengeModeRefreshDays;
        // One that lies ahead becomes this one, as it was left.
        if (week > PlayerData.challengeDataRefreshCount) PlayerData.ClearMaxAndRandomCountData();
        PlayerData.challengeDataRefreshCount = week;
    }
}
