/// <summary>The activity of a player's first seven days: tasks for each day, and rewards for finishing them. Later he can open it a second time, for three days.</summary>
public static partial class SevenDayActivityManager
{
    /// <summary>The player's progress in each task, by its id. A task without an entry has not been begun.</summary>
    static readonly OrderedDictionary<int, int> mTaskValues = [];

    /// <summary>The ids of tasks whose reward the player has taken, in that order.</summary>
    static readonly List<int> mReceivedIdxs = [];

    static void Reset()
    {
        mTaskValues.Clear();
        mReceivedIdxs.Clear();
        (OpenDay, ExtraDay, mIsReOpenSevenDayTask) = (0, 0, false);
        GetFirstTime = GetLastOpenExtraTime = DateTime.MinValue;
    }

    static SevenDayActivityManager() => Reset();

    static IEnumerable<SevenDayTaskConfig> Rows => GameConfigData.mSevenDayConfig.Values;

    static bool IsStep(SevenDayTaskConfig row) => row.mType == SevenDayTaskType.SevenDayTaskType_cmptTargetNum;

    static int? Param(SevenDayTaskConfig row, string key) =>
        row.mCustomParam.TryGetValue(key, out var text) && int.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var value) ? value : null;

    public static int getTaskValue(int taskId) => mTaskValues.GetValueOrDefault(taskId);

    public static bool isReceivedReward(int taskId) => mReceivedIdxs.Contains(taskId);

    [Outside] public static int ReceivedCount => mReceivedIdxs.Count;

    static bool CanReceive(SevenDayTaskConfig row) => getTaskValue(row.mId) >= row.TargetValue && !isReceivedReward(row.mId);

    /// <summary>Adds the tasks of a day to a list. The days count from 0.</summary>
    public static void getOneDayTask(int nDay, List<SevenDayTaskConfig> taskLs)
    {
        if (Runs) taskLs.AddRange(Rows.Where(row => row.mDay == nDay + 1 && !IsStep(row)));
    }

    /// <summary>A step of the activity: a reward for a number of finished tasks. Null if there is no such step.</summary>
    public static SevenDayTaskConfig? getStepTask(int nStep) => Runs ? Rows.FirstOrDefault(row => IsStep(row) && Param(row, "step") == nStep) : null;

    /// <summary>The last step of the activity, which has the greatest reward.</summary>
    public static SevenDayTaskConfig? getEndStepTask() => getStepTask(-1);

    public static int getTaskNumExcept(SevenDayTaskType eType) => Runs ? Rows.Count(row => row.mType != eType) : 0;

    /// <summary>The number of tasks and steps whose reward the player can take. For a single day only its tasks count.</summary>
    public static int Waiting() => Runs ? Rows.Count(static row => row.mDay <= OpenDay + 1 && CanReceive(row)) : 0;
    public static int Waiting(int nDay) => Runs ? Rows.Count(row => row.mDay == nDay + 1 && !IsStep(row) && CanReceive(row)) : 0;
    [Outside] public static bool isHaveTaskCanRecieve() => Waiting() > 0;
    [Outside] public static bool isOneDayTaskCanRecieve(int nDay) => Waiting(nDay) > 0;
}
