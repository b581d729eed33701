/// <summary>The rewards of the activity's tasks that the player has taken. For some tasks, taking a reward is itself progress.</summary>
public static partial class SevenDayActivityManager
{
    /// <summary>Marks the reward of a task as taken. The caller gives it to the player.</summary>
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

    /// <summary>Gives the player the reward of a finished task or step, but only once.</summary>
    /// <returns>The rewards that were given; empty if there is nothing to take.</returns>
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

    /// <summary>Gives the player, when the activity has ended, all rewards that he has earned and not taken, and those of steps that they complete. This also happens after its second time.</summary>
    /// <returns>The rewards that were given.</returns>
    public static IReadOnlyList<RewardItemData> taskEndAndRewardAll()
    {
        if (Runs || PlayerData.hadSDTRewardAll == 1 && (!mIsReOpenSevenDayTask || !Rows.Any(CanReceive))) return [];
        List<RewardItemData> granted = [];
        while (Rows.FirstOrDefault(CanReceive) is { } row)
        {
            // The usual methods no longer count progress, because the activity is over. So it is counted here.
            mReceivedIdxs.Add(row.mId);
            foreach (var counting in CountingRewards(row.mId)) mTaskValues[counting.mId] = getTaskValue(counting.mId) + 1;
            granted.AddRange(ShopEntries.Give([RewardOf(row)]));
        }
        PlayerData.hadSDTRewardAll = 1;
        PlayerData.saveToFile();
        return granted;
    }
}
