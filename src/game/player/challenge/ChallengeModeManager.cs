/// <summary>The rules of the weekly challenge outside its battles.</summary>
public static class ChallengeModeManager
{
    const int NeededInChapterThree = 9;

    public static bool IsOpen => PlayerData.getOpenLevel(game_ChapterState.game_ChapterThree) > NeededInChapterThree;

    /// <summary>The chapter of the challenge that is open now. The tables contain no other one.</summary>
    public static chapterData GetCurOpenChallengeChapter() => GameConfigData.mChallengeChapterData.Values[0];

    /// <summary>The most silver that a player of this level can get from challenges in a week.</summary>
    public static int GetMoneyLimitByLevel() => Limit?.mSilverCoins ?? 0;

    /// <summary>The most experience that a player of this level can get from challenges in a week.</summary>
    public static int GetExpLimitByLevel() => Limit?.mExperience ?? 0;

    /// <summary>The limits for the player's level. For levels beyond the table, its last row counts.</summary>
    static ChallengeRewardLimit? Limit =>
        GameConfigData.mChallengeRewardLimitData.GetValueOrDefault(PlayerData.getPlayerLevel() - 1) ?? (GameConfigData.mChallengeRewardLimitData.Values is [.., var highest] ? highest : null);

    /// <summary>Begins a new week of the challenge if one is due: what the player has gained and drawn counts from 0 again.</summary>
    public static void RefreshChallengeModeDataByOneWeek()
    {
        if (!Global.IsDateKnown) return;
        var week = (Global.m_serverTime - Global.ChallengeModeOpenTime).Days / Global.ChallengeModeRefreshDays;
        // The last week may lie in the future, because a clock was wrong. Its numbers are then kept for the present week.
        (var last, PlayerData.challengeDataRefreshCount) = (PlayerData.challengeDataRefreshCount, week);
        if (week > last) PlayerData.ClearMaxAndRandomCountData();
    }
}
