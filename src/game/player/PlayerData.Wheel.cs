/// <summary>The state of the wheel of fortune, as the player's file keeps it.</summary>
public static partial class PlayerData
{
    public static DateTime FirstSpinRouletteTime, LastSpinRouletteTime;

    /// <summary>How often the player has turned the wheel in this round, and how often he can turn it now.</summary>
    public static int SpinRouletteCount, CanSpinRoulettleCount;

    /// <summary>The digits that the wheel has shown in this round.</summary>
    public static readonly List<int> RouletteNumList = [];

    /// <summary>True when the player has taken the reward of this round.</summary>
    public static bool IsGetRouletteReward;

    static void ResetWheel()
    {
        FirstSpinRouletteTime = LastSpinRouletteTime = never;
        SpinRouletteCount = CanSpinRoulettleCount = 0;
        RouletteNumList.Clear();
        IsGetRouletteReward = false;
    }

    /// <summary>Lets the player turn the wheel on each new day. However many days have passed, he can turn it only once.</summary>
    public static void flushSevenDaySpin() => CanSpinRoulettleCount = FirstSpinRouletteTime == never
        ? 1
        : Math.Clamp((World.Current.Clock.Now.Date - LastSpinRouletteTime.Date).Days, 0, ConstantData.mRouletterDayCount - 1);
}
