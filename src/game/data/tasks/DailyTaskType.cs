namespace vorn.Common;

/// <summary>The actions of the player that a daily task can count.</summary>
public enum DailyTaskType
{
    none = -1,
    weekReward = 0,
    dailyReward = 1,
    purchase = 2,
    ads = 3,
    passLevel = 4,
    killEnemy = 5,
    occupyBuilding = 6,
    deployGeneral = 7,
    useLegionSkill = 8,
    gain3StarPassLevel = 9,
    skipToTargetUrl = 10,
}
