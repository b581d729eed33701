/// <summary>
/// The tasks for new players, which follow one another. They count what the player does; some are also finished by what he has.
/// </summary>
public static partial class NovicePlayerTaskManager
{
    /// <summary>A player with more sciences than this has got one himself.</summary>
    const int StartSciences = 11;

    static readonly OrderedDictionary<int, int> mTaskValues = [];

    /// <summary>The ids of tasks whose reward the player has taken.</summary>
    static readonly List<int> mReceivedIdxs = [];

    static void Reset()
    {
        mTaskValues.Clear();
        mReceivedIdxs.Clear();
        mSavedVersion = 1;
    }

    /// <summary>The first task whose reward the player has not taken; null when he has finished all.</summary>
    /// <param name="canBeDone">Tells whether a task can be done at present. Others are skipped until they can.</param>
    public static NovicePlayerTask? FindCurrentTask(Func<NovicePlayerTask, bool>? canBeDone = null) =>
        GameConfigData.mNovicePlayerTask.Values.FirstOrDefault(task => !mReceivedIdxs.Contains(task.mId) && canBeDone?.Invoke(task) != false);

    public static bool IsHadReceivedReward() => mReceivedIdxs.Count > 0;

    public static bool IsTaskFinish(int taskId) =>
        mTaskValues.TryGetValue(taskId, out var value) && GameConfigData.mNovicePlayerTask[taskId] is var task && (value >= task.TargetValue || ReCheckTaskIsFinish(task));

    [Outside] public static int GetTaskShowValue(int taskId) => Math.Min(mTaskValues.GetValueOrDefault(taskId), GameConfigData.mNovicePlayerTask[taskId].TargetValue);

    public static void AddTaskValue(int taskId, int more) => mTaskValues[taskId] = mTaskValues.GetValueOrDefault(taskId) + more;

    /// <summary>Sets the progress of a task, but never to less than it was.</summary>
    public static void UpdateTaskValue(int taskId, int value) => mTaskValues[taskId] = mTaskValues.TryGetValue(taskId, out var before) ? Math.Max(before, value) : value;

    public static void OnTaskRewardReceived(int taskId)
    {
        if (!mReceivedIdxs.Contains(taskId)) mReceivedIdxs.Add(taskId);
        mTaskValues.TryAdd(taskId, 1);
        Global.OnEventTDU($"newertask_{taskId}", "param,1");
    }

    /// <summary>Gives the player the reward of a finished task, but only once.</summary>
    /// <returns>The rewards that were given; empty if there is nothing to take.</returns>
    public static IReadOnlyList<RewardItemData> Claim(NovicePlayerTask task)
    {
        if (mReceivedIdxs.Contains(task.mId) || !IsTaskFinish(task.mId) && !ReCheckTaskIsFinish(task)) return [];
        OnTaskRewardReceived(task.mId);
        var given = ShopEntries.Give(RewardItemData.ListOf(task.mRewardTypes, task.mRewardIds, task.mRewardNums));
        PlayerData.saveToFile();
        return given;
    }

    /// <summary>True when a task is finished by what the player already has.</summary>
    public static bool ReCheckTaskIsFinish(NovicePlayerTask task) => task.mType switch
    {
        NovicePlayerTaskType.upGradeScience => ScienceManager.sciencesCount() > StartSciences,
        NovicePlayerTaskType.ownTroopCount => SpecialTroopManager.Instance.GetTroopDataCount() >= task.TargetValue,
        NovicePlayerTaskType.ownGeneralCount => GeneralManager.Instance.getGeneralCount() >= task.TargetValue,
        NovicePlayerTaskType.ownTroopToTheLevel => TroopsAtLevel(task) >= task.TargetValue,
        NovicePlayerTaskType.ownGeneralToTheLevel => GeneralsAtLevel(task) >= task.TargetValue,
        NovicePlayerTaskType.upGradeGeneralScience => HasTrainedGeneral(),
        NovicePlayerTaskType.upTroopSkillLev => HasTrainedTroop(),
        NovicePlayerTaskType.ownAdvancedTroop => SpecialTroopManager.Instance.isHaveHighQualityTroop(),
        NovicePlayerTaskType.passChapter => PlayerData.isUnlockChapter(Parameter(task, "chapter") + 1),
        NovicePlayerTaskType.ownSpecifiedGeneral => GeneralManager.Instance.hasGeneral(Parameter(task, "generalId")),
        NovicePlayerTaskType.pay => PlayerData.IsCangetFirstChargeGift,
        NovicePlayerTaskType.unlockLevelUpScience => ScienceManager.getPlayerScienceByType(ScienceType.type_upate_level) != null,
        _ => false,
    };

    /// <summary>Gives players from older versions progress for what they did before there were these tasks. For all others it changes nothing.</summary>
    public static void RetraceTask()
    {
        if (mTaskValues.Count > 0) return;
        foreach (var task in GameConfigData.mNovicePlayerTask.Values)
        {
            if (!task.mIsCanReview) continue;
            switch (task.mType)
            {
                case NovicePlayerTaskType.ownTroopCount: UpdateTaskValue(task.mId, SpecialTroopManager.Instance.GetTroopDataCount()); break;
                case NovicePlayerTaskType.ownGeneralCount: UpdateTaskValue(task.mId, GeneralManager.Instance.getGeneralCount()); break;
                case NovicePlayerTaskType.ownTroopToTheLevel: UpdateToTheLevelTroopCount(task); break;
                case NovicePlayerTaskType.ownGeneralToTheLevel: UpdateToTheLevelGeneralCount(task); break;
                case NovicePlayerTaskType.ownAdvancedTroop: UpdateTaskValue(task.mId, ReCheckTaskIsFinish(task) ? 1 : 0); break;
                default:
                    if (ReCheckTaskIsFinish(task)) AddTaskValue(task.mId, 1);
                    break;
            }
        }
    }

    static int Parameter(NovicePlayerTask task, string name) => task.mParam?.GetValueOrDefault(name) ?? 0;

    /// <summary>The number of troops that have the level of a task. Levels of troops count from 0 and those of generals from 1.</summary>
    static int TroopsAtLevel(NovicePlayerTask task) => SpecialTroopManager.Instance.getAllTroopList().Count(troop => troop.getLevel() + 1 >= Parameter(task, "level"));

    static int GeneralsAtLevel(NovicePlayerTask task) => GeneralManager.Instance.mGeneralDatas.Values.Count(general => general.Level >= Parameter(task, "level"));

    static bool HasTrainedGeneral() => GeneralManager.Instance.mGeneralDatas.Values.Any(static general => general.getSkillIndex().Any(skill => general.getSkillLevelBySkillId(skill) > 0));

    static bool HasTrainedTroop() => SpecialTroopManager.Instance.getAllTroopList().Any(static troop => troop.getSkillIdListLv().Exists(static level => level > 0));
}
