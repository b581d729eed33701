/// <summary>Rewards that were taken. Taking one is itself what some tasks count.</summary>
public static partial class SevenDayActivityManager
{
    /// <summary>The player takes the reward of a task. Whoever calls grants it.</summary>
    public static void onTaskRewardReceived(int taskId)
    {
        if (isReceivedReward(taskId)) return;
        Global.OnEventTDU("7dquest_done", "taskId," + taskId);
        mReceivedIdxs.Add(taskId);
        foreach (var row in CountingRewards(taskId)) addTaskValue(row.mId, 1);
    }

    static IEnumerable<SevenDayTaskConfig> CountingRewards(int taskId)
    {
        var taken = GameConfigData.mSevenDayConfig[taskId];
        return Rows.Where(row => IsStep(row) ? !IsStep(taken) : row.mType == SevenDayTaskType.SevenDayTaskType_cmptTargetDateTask && Param(row, "date") == taken.mDay);
    }

    /// <summary>Takes and pays the reward of a task or a step that is done, once.</summary>
    /// <returns>What was given; nothing when there is nothing to take.</returns>
    public static IReadOnlyList<RewardItemData> Claim(SevenDayTaskConfig row)
    {
        if (!Runs || !CanReceive(row)) return [];
        onTaskRewardReceived(row.mId);
        var given = ShopEntries.Give([RewardOf(row)]);
        if (!IsStep(row)) NovicePlayerTaskManager.OnSevenOrDailyTaskFinish();
        PlayerData.saveToFile();
        return given;
    }

    static RewardItemData RewardOf(SevenDayTaskConfig row) => new(row.mRewardType, row.mRewardId, row.RewardNum);

    /// <summary>After the last day, and again after the last of the second time, the player gets what he earned and did not take, with the steps that it completes.</summary>
    /// <returns>What was given.</returns>
    public static IReadOnlyList<RewardItemData> taskEndAndRewardAll()
    {
        if (Runs || PlayerData.hadSDTRewardAll == 1 && (!mIsReOpenSevenDayTask || !Rows.Any(CanReceive))) return [];
        List<RewardItemData> granted = [];
        while (Rows.FirstOrDefault(CanReceive) is { } row)
        {
            // No day of the activity runs any more that would count it.
            mReceivedIdxs.Add(row.mId);
            foreach (var counting in CountingRewards(row.mId)) mTaskValues[counting.mId] = getTaskValue(counting.mId) + 1;
            granted.AddRange(ShopEntries.Give([RewardOf(row)]));
        }
        PlayerData.hadSDTRewardAll = 1;
        PlayerData.saveToFile();
        return granted;
    }
}
