/// <summary>Rewards that were taken. Taking one is itself what some tasks count.</summary>
public static partial class SevenDayActivityManager
{
    const string AllPaid = "hadSDTRewardAll";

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

    /// <summary>After the last day the player gets what he earned and did not take, with the steps that it completes.</summary>
    public static void taskEndAndRewardAll()
    {
        var preferences = World.Current.Preferences;
        if (enable() || PlayerData.hadSDTRewardAll == 1 || preferences.Get(AllPaid) == 1) return;
        List<RewardItemData> granted = [];
        while (Rows.FirstOrDefault(CanReceive) is { } row)
        {
            // No day of the activity runs any more that would count it.
            mReceivedIdxs.Add(row.mId);
            foreach (var counting in CountingRewards(row.mId)) mTaskValues[counting.mId] = getTaskValue(counting.mId) + 1;
            Global.addItemByData(row.mRewardType, NumberText.Of(row.mRewardId), row.RewardNum);
            granted.Add(new(row.mRewardType, row.mRewardId, row.RewardNum));
        }
        PlayerData.hadSDTRewardAll = 1;
        preferences.Set(AllPaid, 1);
        preferences.Save();
        PlayerData.saveToFile();
        if (granted.Count == 0) return;
        if (UIManager.hasView(View_Id.ui_itemGet)) UIManager.LoadDialg(View_Id.ui_itemGet, new uiParam().setValue("rewardItems", granted));
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
    }
}
