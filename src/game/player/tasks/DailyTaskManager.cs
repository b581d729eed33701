/// <summary>The player's tasks for the day and for the week. Some are always there, others are drawn each day.</summary>
public sealed partial class DailyTaskManager
{
    const int DaysOfWeek = 7;

    public static DailyTaskManager Instance { get; private set; } = new();

    /// <summary>The player's progress in each of his tasks, by their ids.</summary>
    readonly OrderedDictionary<int, int> mTaskValues = [];

    /// <summary>The ids of tasks whose reward the player has taken.</summary>
    readonly List<int> mReceivedIdxs = [];

    /// <summary>The date on which tasks were last drawn.</summary>
    DateTime mLastTime = new(2000, 1, 1);

    DailyTaskManager() { }

    static void Reset() => Instance = new();

    /// <summary>The number of days that the player has played. <see cref="WeekStartDay"/> is the day on which the present week began.</summary>
    public int SustainDay { get; private set; }
    public int WeekStartDay { get; private set; }

    static DailyTaskConfig Row(int id) => GameConfigData.mDailyTaskConfig[id];

    static bool IsWeekly(int id) => Row(id).mTaskType == DailyTaskType.weekReward;

    // Methods that choose the tasks.

    public void initData()
    {
        bornFixTask();
        bornRandomTask();
    }

    /// <summary>Draws new tasks for a player whose file contains none. Old drawn tasks are removed, so that none appears twice.</summary>
    internal void BeginAnew()
    {
        clearNormalRandomTask();
        initData();
    }

    public void bornFixTask()
    {
        foreach (var (id, row) in GameConfigData.mDailyTaskConfig)
            if (!row.mIsRandom && !(row.mTaskType == DailyTaskType.ads && Global.m_currentChannel == channel.channel_amazon)) mTaskValues.TryAdd(id, 0);
    }

    /// <summary>Draws the tasks that change each day. Yesterday's must have been removed before.</summary>
    public void bornRandomTask()
    {
        mLastTime = World.Current.Clock.Now;
        var pool = GameConfigData.mDailyTaskConfig.Values.Where(static row => row.mIsRandom).Select(static row => row.mId).ToList();
        var count = Global.GetScatterParamWhole(ScatterParamType.normal_daily_task_count) + (Global.m_currentChannel == channel.channel_amazon ? 1 : 0);
        // There are fewer tasks than the day needs: draw all but one.
        if (count > pool.Count) count = pool.Count - 1;
        for (; count > 0; count--)
        {
            var drawn = World.Current.Dice.Below(0, pool.Count);
            mTaskValues[pool[drawn]] = 0;
            pool.RemoveAt(drawn);
        }
    }

    public void clearNormalRandomTask()
    {
        foreach (var id in mTaskValues.Keys.Where(static id => Row(id).mIsRandom).ToArray()) mTaskValues.Remove(id);
    }

    /// <summary>Fills two lists: the tasks for the week, and all others. Among those, the drawn tasks come last.</summary>
    public void getAllWeekRewardTypeTask(List<int> week, List<int> others)
    {
        week.Clear();
        others.Clear();
        week.AddRange(mTaskValues.Keys.Where(IsWeekly));
        others.AddRange(mTaskValues.Keys.Where(static id => !IsWeekly(id)).OrderBy(static id => Row(id).mIsRandom));
    }

    // Methods for the progress of the tasks.

    public int getTaskValue(int taskId) => mTaskValues[taskId];

    [Outside] public void updateTaskValue(int taskId, int value) => mTaskValues[taskId] = value;

    [Outside] public void addTaskValue(int taskId, int more) => mTaskValues[taskId] += more;

    public void updateOneTypeTaskValue(DailyTaskType type, int value)
    {
        foreach (var id in TasksOf(type)) mTaskValues[id] = value;
    }

    int[] TasksOf(DailyTaskType type) => [.. mTaskValues.Keys.Where(id => Row(id).mTaskType == type)];

    public bool isTaskReached(int taskId) => mTaskValues[taskId] >= Row(taskId).mTargetNum;

    /// <summary>The progress of the week's task, which counts finished tasks.</summary>
    public int getNotWeekTaskAmountNum() => mTaskValues.FirstOrDefault(static task => IsWeekly(task.Key)).Value;

    [Outside] public int getWRTReachTargetTaskNum() => mTaskValues.Keys.Count(id => IsWeekly(id) && isTaskReached(id));

    // Methods for the rewards of the tasks.

    /// <summary>The number of tasks and chests whose reward the player can take.</summary>
    public int Waiting => mTaskValues.Keys.Count(id => isTaskReached(id) && !isTaskHadRecieved(id));
    [Outside] public bool isHaveTaskCanRecieve() => Waiting > 0;

    public bool isTaskHadRecieved(int taskId) => mReceivedIdxs.Contains(taskId);

    /// <summary>Marks the reward of a task as taken. Some tasks count how many others are done, so this is progress for them.</summary>
    public void setTaskRecieved(int taskId)
    {
        if (isTaskHadRecieved(taskId)) return;
        mReceivedIdxs.Add(taskId);
        var type = Row(taskId).mTaskType;
        if (type >= DailyTaskType.purchase) addOneTypeTaskValue(DailyTaskType.dailyReward, pieces_type.pieces_type_none, 1);
        if (type != DailyTaskType.weekReward) addOneTypeTaskValue(DailyTaskType.weekReward, pieces_type.pieces_type_none, 1);
    }

    /// <summary>Gives the player the reward of a finished task or chest, but only once.</summary>
    /// <returns>The rewards that were given; empty if there is nothing to take.</returns>
    public IReadOnlyList<RewardItemData> Claim(int taskId)
    {
        if (!isTaskReached(taskId) || isTaskHadRecieved(taskId)) return [];
        setTaskRecieved(taskId);
        var row = Row(taskId);
        RewardItemData[] given =
        [
            .. row.mExtraRewardType.Zip(row.mExtraRewardNum, static (type, count) => new RewardItemData(type, Global.invalid, count)),
            new(row.mRewardType, Global.invalid, row.mRewardNum),
        ];
        ShopEntries.Give(given);
        if (!IsWeekly(taskId)) NovicePlayerTaskManager.OnSevenOrDailyTaskFinish();
        PlayerData.saveToFile();
        return given;
    }

    // Methods for new days and weeks.

    /// <summary>Begins a new day. The caller must save the new date together with it: if the game ended in between, the day would count twice.</summary>
    public void flushTime()
    {
        SustainDay += Math.Max((Global.m_serverTime.Date - PlayerData.m_lastGetDailySignTime.Date).Days, 1);
        if (SustainDay - WeekStartDay > DaysOfWeek)
        {
            WeekStartDay = SustainDay - 1;
            clearDataForNewWeek();
        }
        clearDataForNewDay();
    }

    public void clearDataForNewWeek()
    {
        clearWeekTypeNums();
        clearRecievedWeekType();
    }

    public void clearDataForNewDay()
    {
        clearNormalRandomTask();
        // Players from older versions get the fixed tasks that were added later. This happens only once.
        if (!PlayerData.isRefreshDailyTask) bornFixTask();
        bornRandomTask();
        PlayerData.isRefreshDailyTask = true;
        foreach (var id in mTaskValues.Keys.Where(static id => !IsWeekly(id)).ToArray()) mTaskValues[id] = 0;
        clearRecievedDayRenewType();
    }

    [Outside] public void clearDailPurchaseAdsTypeNums() =>
        Array.ForEach([DailyTaskType.dailyReward, DailyTaskType.purchase, DailyTaskType.ads, DailyTaskType.skipToTargetUrl], type => updateOneTypeTaskValue(type, 0));

    public void clearWeekTypeNums() => updateOneTypeTaskValue(DailyTaskType.weekReward, 0);

    public void clearRecievedWeekType() => mReceivedIdxs.RemoveAll(IsWeekly);

    public void clearRecievedDayRenewType() => mReceivedIdxs.RemoveAll(static id => !IsWeekly(id));
}
