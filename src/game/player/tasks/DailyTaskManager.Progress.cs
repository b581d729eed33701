using System.Globalization;

/// <summary>Counts what the player does for his daily tasks. In a battle it is counted separately, and added when the battle is saved or won.</summary>
public sealed partial class DailyTaskManager
{
    /// <summary>Enemies beaten and buildings captured in this battle, by their kinds.</summary>
    readonly Dictionary<pieces_type, int> mWillSaveKilledEnemy = [], mWillSaveOccupyedBuilding = [];

    int mWillSaveDeployGeneralCount, mWillSaveUseLegionSkillCount;

    public void addPurchaseTypeValue() => Add(DailyTaskType.purchase);
    public void addAdsTypeValue() => Add(DailyTaskType.ads);
    public void addPassLevelTypeValue() => Add(DailyTaskType.passLevel);
    public void addGain3StarPassLevelTypeValue() => Add(DailyTaskType.gain3StarPassLevel);
    public void addSkipToTargetUrpTypeValue() => Add(DailyTaskType.skipToTargetUrl);
    public void addDeployGeneralTypeValue(int more) => Add(DailyTaskType.deployGeneral, more);
    public void addUseLegionSkillTypeValue(int more) => Add(DailyTaskType.useLegionSkill, more);
    public void addKillTypeValue(pieces_type type, int more) => addOneTypeTaskValue(DailyTaskType.killEnemy, type, more);
    public void addOccupyTypeValue(pieces_type type, int more) => addOneTypeTaskValue(DailyTaskType.occupyBuilding, type, more);

    void Add(DailyTaskType type, int more = 1) => addOneTypeTaskValue(type, pieces_type.pieces_type_none, more);

    /// <summary>Adds progress to every task of a type. Beaten enemies and captured buildings count only if the task names their kind.</summary>
    public void addOneTypeTaskValue(DailyTaskType type, pieces_type unit, int more)
    {
        foreach (var id in TasksOf(type))
        {
            if (type is DailyTaskType.killEnemy or DailyTaskType.occupyBuilding && !checkTargetType(Row(id).mTypeParam.GetValueOrDefault("targetType", ""), unit)) continue;
            mTaskValues[id] += more;
            if (isTaskReached(id))
                TASDK.Instance.Track("mission_finish", new Dictionary<string, object?> { ["mission_type"] = $"任务类型{type}：{getTaskTyp(type)}", ["mission_id"] = id });
        }
    }

    /// <summary>True when a unit belongs to one of several kinds, written as "100,350"; -1 stands for every kind.</summary>
    public static bool checkTargetType(string targets, pieces_type unit) =>
        targets.Split(',').Any(text => int.TryParse(text, CultureInfo.InvariantCulture, out var kind) && (kind == Global.invalid || GameConfigData.isPieceTypeOf(unit, (pieces_type)kind)));

    /// <summary>The name of a type of task, for the event log.</summary>
    public static string getTaskTyp(DailyTaskType type) => type switch
    {
        DailyTaskType.weekReward => "每周任务完成数",
        DailyTaskType.dailyReward => "日奖励任务",
        DailyTaskType.purchase => "充值任务",
        DailyTaskType.ads => "看广告任务",
        DailyTaskType.passLevel => "通过任意关卡任务",
        DailyTaskType.killEnemy => "击杀某种类型的敌人",
        DailyTaskType.occupyBuilding => "占领某种类型的建筑",
        DailyTaskType.deployGeneral => "上阵将领次数",
        DailyTaskType.useLegionSkill => "使用军团技能次数",
        DailyTaskType.gain3StarPassLevel => "达成3星通关次数",
        DailyTaskType.skipToTargetUrl => "跳转到指定的任务网址",
        _ => "",
    };

    public void collectWillSaveKilledEnemy(pieces_type type) => mWillSaveKilledEnemy[type] = mWillSaveKilledEnemy.GetValueOrDefault(type) + 1;

    public void collectWillSaveOccupyedBuilding(pieces_type type) => mWillSaveOccupyedBuilding[type] = mWillSaveOccupyedBuilding.GetValueOrDefault(type) + 1;

    public void collectWillSaveDeployGeneralCount() => mWillSaveDeployGeneralCount++;

    public void collectWillSaveUseLegionSkillCount() => mWillSaveUseLegionSkillCount++;

    public bool isWillSaveInBoardTaskValue() =>
        mWillSaveKilledEnemy.Count > 0 || mWillSaveOccupyedBuilding.Count > 0 || mWillSaveDeployGeneralCount > 0 || mWillSaveUseLegionSkillCount > 0;

    /// <summary>Adds what was counted in the battle to the tasks.</summary>
    public void updateInBoardTaskValue()
    {
        foreach (var (type, count) in mWillSaveKilledEnemy) addKillTypeValue(type, count);
        foreach (var (type, count) in mWillSaveOccupyedBuilding) addOccupyTypeValue(type, count);
        addDeployGeneralTypeValue(mWillSaveDeployGeneralCount);
        addUseLegionSkillTypeValue(mWillSaveUseLegionSkillCount);
        clearWillSaveInBoardTaskData();
    }

    /// <summary>Forgets what was counted since the battle was last saved, because the player has left it.</summary>
    public void clearWillSaveInBoardTaskData()
    {
        mWillSaveKilledEnemy.Clear();
        mWillSaveOccupyedBuilding.Clear();
        mWillSaveDeployGeneralCount = mWillSaveUseLegionSkillCount = 0;
    }
}
