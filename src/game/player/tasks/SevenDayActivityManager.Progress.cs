/// <summary>Counts what the player does for the tasks of the activity. Tasks of a later day do not count yet, unless their row in the table says so.</summary>
public static partial class SevenDayActivityManager
{
    /// <summary>
    /// Progress for a task that does not count at present is dropped, not kept for later.
    /// </summary>
    public static void addTaskValue(int taskid, int addValue)
    {
        if (Counts(taskid)) mTaskValues[taskid] = getTaskValue(taskid) + addValue;
    }

    /// <summary>Raises the progress of a task to a value. It never falls.</summary>
    public static void updateTaskValue(int taskid, int v)
    {
        // Without an entry the default is the new value itself, so it is stored as it is, even 0.
        // After that the higher one wins: with 3 stored, 2 leaves 3 and 5 gives 5.
        if (Counts(taskid)) mTaskValues[taskid] = Math.Max(mTaskValues.GetValueOrDefault(taskid, v), v);
    }

    /// <summary>
    /// OpenDay counts from 0 and mDay from 1, hence the + 1: with OpenDay 2, rows up to day 3
    /// count. ExtraDay matters only through Runs. An id that is not in the table gives false, so
    /// both methods above ignore it.
    /// </summary>
    static bool Counts(int taskid) => Runs && GameConfigData.mSevenDayConfig.TryGetValue(taskid, out var row) && (row.mTrace || row.mDay <= OpenDay + 1);

    /// <summary>
    /// One action counts for each row of the type that is open. On the first day, rows for days 1
    /// and 3 without mTrace differ: only the first gains.
    /// </summary>
    static void Add(SevenDayTaskType type, int more = 1)
    {
        foreach (var row in Rows)
            if (row.mType == type) addTaskValue(row.mId, more);
    }

    /// <summary>
    /// For totals, where Add is for single events: repeating a call with the same value changes
    /// nothing.
    /// </summary>
    static void Raise(SevenDayTaskType type, int value)
    {
        foreach (var row in Rows)
            if (row.mType == type) updateTaskValue(row.mId, value);
    }

    public static void onPassLevel(int levelId, BoardData bd)
    {
        // Winning the same level again leaves this at 1, while the two counts below grow with each
        // victory.
        foreach (var row in Rows)
            if (row.mType == SevenDayTaskType.SevenDayTaskType_passTargetLevel && Param(row, "levelid") == levelId) updateTaskValue(row.mId, 1);
        if (bd.isHaveUseGeneral()) Add(SevenDayTaskType.SevenDayTaskType_passLevelNumWithGeneral);
        if (bd.HasSpecialTroop) Add(SevenDayTaskType.SevenDayTaskType_passLevelNumWithLegion);
    }

    /// <summary>
    /// The number is added to the progress, so it must hold only newly won stars; a total would
    /// count the earlier ones again.
    /// </summary>
    public static void onGetLevelStar(int nAddStarNum) => Add(SevenDayTaskType.SevenDayTaskType_getStarNum, nAddStarNum);
    public static void onAddGeneral() => Add(SevenDayTaskType.SevenDayTaskType_generalNum);
    public static void onAddTroop() => Add(SevenDayTaskType.SevenDayTaskType_getTroopNum);
    public static void onCureTroop() => Add(SevenDayTaskType.SevenDayTaskType_troopCureTime);
    public static void onUnLockTech() => Add(SevenDayTaskType.SevenDayTaskType_techUnLockNum);
    public static void onUnLockEliteUnitTech() => Add(SevenDayTaskType.SevenDayTaskType_techUnLockEliteUnit);
    public static void onFowardUnit() => Add(SevenDayTaskType.SevenDayTaskType_unitFwardTime);

    /// <summary>
    /// Reads the level from GeneralManager, so the general must have been raised before the call.
    /// An unknown general gives 0, which lowers nothing.
    /// </summary>
    public static void onGeneralUpgrade(int generalId) => Raise(SevenDayTaskType.SevenDayTaskType_generalLevl, GeneralManager.Instance.getGeneralById(generalId)?.Level ?? 0);

    /// <param name="level">The level of the troop, from 1.</param>
    public static void onTroopUpGrade(int level) => Raise(SevenDayTaskType.SevenDayTaskType_troopLevel, level);

    public static void onUpdateLegionTaskNum(int nLegionNum, int nFullLegionNum)
    {
        // Both numbers are totals at present. If the player later has fewer legions, the tasks
        // keep the highest number reached.
        Raise(SevenDayTaskType.SevenDayTaskType_legionNum, nLegionNum);
        Raise(SevenDayTaskType.SevenDayTaskType_ownFullLegion, nFullLegionNum);
    }

    /// <summary>Adds what the player has already reached to the progress of the tasks.</summary>
    public static void caclHadCompletedTask()
    {
        // Each value passes through Counts, so the activity must already run: Reopen sets its flag
        // before this call, and initFromStream calls initData first. Values are raised to what was
        // reached and not summed, so a second call does not count anything twice: 4 stored and 7
        // reached gives 7, not 11.
        foreach (var row in Rows)
            if (Reached(row) is { } value) updateTaskValue(row.mId, value);
    }

    /// <summary>What the player has already reached for a task; null for tasks that only count new actions.</summary>
    static int? Reached(SevenDayTaskConfig row) => row.mType switch
    {
        SevenDayTaskType.SevenDayTaskType_passTargetLevel => Param(row, "levelid") is { } level && PlayerData.isOpenWithUnlockConditionLevelId(level) ? 1 : 0,
        SevenDayTaskType.SevenDayTaskType_getStarNum => PlayerData.getAllStarNum(),
        SevenDayTaskType.SevenDayTaskType_generalNum => GeneralManager.Instance.getGeneralCount(),
        SevenDayTaskType.SevenDayTaskType_generalLevl => GeneralManager.Instance.getGeneralMaxLevel(),
        SevenDayTaskType.SevenDayTaskType_getTroopNum => SpecialTroopManager.Instance.GetTroopDataCount(),
        SevenDayTaskType.SevenDayTaskType_troopLevel => SpecialTroopManager.Instance.getAllTroopList().Select(static troop => troop.getLevel() + 1).DefaultIfEmpty().Max(),
        SevenDayTaskType.SevenDayTaskType_legionNum => LegionManager.Instance.getCanDeployLegionCount(),
        SevenDayTaskType.SevenDayTaskType_ownFullLegion => LegionManager.Instance.getFullLegionCount(),
        SevenDayTaskType.SevenDayTaskType_techUnLockNum => ScienceManager.GetSciencesCountWithoutStartUnlock(),
        SevenDayTaskType.SevenDayTaskType_techUnLockEliteUnit => ScienceManager.hasTypePieceScienceCount() - ScienceManager.StartSciences,
        SevenDayTaskType.SevenDayTaskType_unitFwardTime => SpecialTroopManager.Instance.isHaveHighQualityTroop() ? 1 : 0,
        _ => null,
    };
}
