namespace vorn.Common;

/// <summary>The actions of the player that a task of the seven-day activity can count.</summary>
public enum SevenDayTaskType
{
    SevenDayTaskType_passTargetLevel = 0,
    SevenDayTaskType_getStarNum = 1,
    SevenDayTaskType_generalNum = 2,
    SevenDayTaskType_generalLevl = 3,
    SevenDayTaskType_passLevelNumWithGeneral = 4,
    SevenDayTaskType_getTroopNum = 5,
    SevenDayTaskType_troopLevel = 6,
    SevenDayTaskType_troopCureTime = 7,
    SevenDayTaskType_legionNum = 8,
    SevenDayTaskType_ownFullLegion = 9,
    SevenDayTaskType_passLevelNumWithLegion = 10,
    SevenDayTaskType_techUnLockNum = 11,
    SevenDayTaskType_techUnLockEliteUnit = 12,
    SevenDayTaskType_unitFwardTime = 13,
    SevenDayTaskType_cmptTargetDateTask = 14,
    SevenDayTaskType_cmptTargetNum = 15,
    SevenDayTaskType_max = 16,
}
