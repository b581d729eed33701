namespace vorn;

/// <summary>How a side's latest battle ended.</summary>
public enum LatestFightResult
{
    Result_None = -1,
    Result_Lose = 0,
    Result_Win = 1,
}
