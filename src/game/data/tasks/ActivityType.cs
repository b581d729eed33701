namespace vorn.Common;

/// <summary>The pages of the screen with daily rewards and tasks.</summary>
public enum ActivityType
{
    none_type = -1,
    dailyType = 0,
    sevenDayType = 1,
    rouletteType = 2,
    dailyTaskType = 3,
    max = 4,
}
