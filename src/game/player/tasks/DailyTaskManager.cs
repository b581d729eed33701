/// <summary>The tasks of the day and of the week: a fixed set, and some that are drawn each day.</summary>
public sealed partial class DailyTaskManager
{
    const int DaysOfWeek = 7;

    public static DailyTaskManager Instance { get; private set; } = new();

    /// <summary>How far the player is with each task that he has.</summary>
    readonly OrderedDictionary<int, int> mTaskValues = [];

    /// <summary>Tasks whose reward was taken.</summary>
    readonly List<int> mReceivedIdxs = [];

    /// <summary>When tasks were last drawn.</summary>
    DateTime mLastTime = new(2000, 1, 1);

    DailyTaskManager() { }

    static void Reset() => Instance = new();

    /// <summary>Days played, and the one on which this week began.</summary>
    public int SustainDay { get; private set; }
    public int WeekStartDay { get; private set; }

    static DailyTaskConfig Row(int id) => GameConfigData.mDailyTaskConfig[id];

    static bool IsWeekly(int id) => Row(id).mTaskType == DailyTaskType.weekReward;

    // What the player has to do.

    public void initData()
    {
        bornFixTask();
        bornRandomTask();
    }

    /// <summary>The tasks of a file that knows none: drawn ones from before go, so that none is drawn twice.</summary>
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

    /// <summary>Draws the day's other tasks. Those of yesterday have gone before.</summary>
    public void bornRandomTask()
    {
        mLastTime = World.Current.Clock.Now;
        var pool = GameConfigData.mDailyTaskConfig.Values.Where(static row => row.mIsRandom).Select(static row => row.mId).ToList();
        var count = Global.GetScatterParamWhole(ScatterParamType.normal_daily_task_count) + (Global.m_currentChannel == channel.channel_amazon ? 1 : 0);
        // One always stays out.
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

    /// <summary>The fixed tasks of each kind, those of the week apart, and after them the drawn ones.</summary>
    public void getAllWeekRewardTypeTask(List<int> week, List<int> others)
    {
        week.Clear();
        others.Clear();
        week.AddRange(mTaskValues.Keys.Where(IsWeekly));
        others.AddRange(mTaskValues.Keys.Where(static id => !IsWeekly(id)).OrderBy(static id => Row(id).mIsRandom));
    }

    // How far he is.

    public int getTaskValue(int taskId) => mTaskValues[taskId];

    [Outside] public void updateTaskValue(int taskId, int value) => mTaskValues[taskId] = value;

    [Outside] public void addTaskValue(int taskId, int more) => mTaskValues[taskId] += more;

    public void updateOneTypeTaskValue(DailyTaskType type, int value)
    {
        foreach (var id in TasksOf(type)) mTaskValues[id] = value;
    }

    int[] TasksOf(DailyTaskType type) => [.. mTaskValues.Keys.Where(id => Row(id).mTaskType == type)];

    public bool isTaskReached(int taskId) => mTaskValues[taskId] >= Row(taskId).mTargetNum;

    /// <summary>The progress of the week's tasks.</summary>
    public int getNotWeekTaskAmountNum() => mTaskValues.FirstOrDefault(static task => IsWeekly(task.Key)).Value;

    [Outside] public int getWRTReachTargetTaskNum() => mTaskValues.Keys.Count(id => IsWeekly(id) && isTaskReached(id));

    // Rewards.

    /// <summary>Tasks and chests that can be claimed.</summary>
    public int Waiting => mTaskValues.Keys.Count(id => isTaskReached(id) && !isTaskHadRecieved(id));
    [Outside] public bool isHaveTaskCanRecieve() => Waiting > 0;

    public bool isTaskHadRecieved(int taskId) => mReceivedIdxs.Contains(taskId);

    /// <summary>The reward of a task is taken, which the tasks about tasks count.</summary>
    public void setTaskRecieved(int taskId)
    {
        if (isTaskHadRecieved(taskId)) return;
        mReceivedIdxs.Add(taskId);
        var type = Row(taskId).mTaskType;
        if (type >= DailyTaskType.purchase) addOneTypeTaskValue(DailyTaskType.dailyReward, pieces_type.pieces_type_none, 1);
        if (type != DailyTaskType.weekReward) addOneTypeTaskValue(DailyTaskType.weekReward, pieces_type.pieces_type_none, 1);
    }

    /// <summary>Takes and pays the reward of a task or a chest that is done, once.</summary>
    /// <returns>What was given; nothing when there is nothing to take.</returns>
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

    // Days and weeks.

    /// <summary>The day has changed. Whoever calls stores the new date with it, or a game that ends in between would count the day twice.</summary>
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
        // Once, players from before get the fixed tasks that came later.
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
