namespace Lab;

/// <summary>
/// Adds up what the tables give to a player who comes each day and takes every gift. The patron's purse is left out, because the player may
/// buy with it what he likes.
/// </summary>
static class Gifts
{
    const int Week = 7, Round = 15;

    /// <param name="from">The days since the player began, also parts of days.</param>
    /// <param name="chapter">The chapter that the player fights in. Its packs open with it, and in one chapter the wheel of fortune.</param>
    public static float Between(float from, float until, int chapter, RewardType currency)
    {
        var tasks = GameConfigData.mDailyTaskConfig.Values.Where(task => task.mRewardType == currency).ToArray();
        var isDrawn = (float)Global.GetScatterParamWhole(ScatterParamType.normal_daily_task_count) / GameConfigData.mDailyTaskConfig.Values.Count(static task => task.mIsRandom);
        var aDay = tasks.Sum(task => task.mRewardNum * (task.mTaskType == DailyTaskType.weekReward ? 1f / Week : task.mIsRandom ? isDrawn : 1))
            + GameConfigData.mDailyReward[from < Round ? 0 : 1].m_itemList.Where(visit => visit.m_rewardType == currency).Sum(static visit => visit.m_rewardNum) / (float)Round;
        if (currency == RewardType.TYPE_MEDAL) aDay += Global.GetScatterParamWhole(ScatterParamType.ad_watch_reward) * Global.GetScatterParamWhole(ScatterParamType.ad_watch_count_per_day);
        var firstWeek = GameConfigData.mSevenDayConfig.Values.Where(task => task.mRewardType == currency).Sum(static task => task.RewardNum) / (float)Week;
        return (until - from) * aDay + (Math.Min(until, Week) - Math.Min(from, Week)) * firstWeek + PacksOf(chapter, currency) + (chapter == (int)FortuneWheel.WonBefore + 1 ? Wheel(currency) : 0);
    }

    static float PacksOf(int chapter, RewardType currency) => GameConfigData.mChapterGiftDatas.Values.Where(road => road.mUnlockChapter == chapter)
        .SelectMany(static road => road.mGiftItemDic.Values)
        .Sum(pack => (pack.mRewardTypes == currency ? pack.mRewardNum : 0) - (currency == RewardType.TYPE_MEDAL && pack.mPayType == PayType.TYPE_MEDAL ? pack.mPrice : 0));

    /// <summary>The average prize of the wheel of fortune, of which the player draws one digit a day.</summary>
    static float Wheel(RewardType currency)
    {
        var (first, end) = currency == RewardType.TYPE_MONEY ? (0, FortuneWheel.DaysOfSilver) : (FortuneWheel.DaysOfSilver, FortuneWheel.Days);
        return Enumerable.Range(first, end - first).Sum(day => MathF.Pow(10, day - first) * (float)Enumerable.Range(1, 100).Average(drawn => FortuneWheel.DigitFor(day, drawn)));
    }
}
