/// <summary>What the file keeps of the wheel of fortune.</summary>
public static partial class PlayerData
{
    public static DateTime FirstSpinRouletteTime, LastSpinRouletteTime;

    /// <summary>Spins made in this round, and those that are left.</summary>
    public static int SpinRouletteCount, CanSpinRoulettleCount;

    /// <summary>The numbers drawn in this round.</summary>
    public static readonly List<int> RouletteNumList = [];

    /// <summary>The reward of the round was taken.</summary>
    public static bool IsGetRouletteReward;

    static void ResetWheel()
    {
        FirstSpinRouletteTime = LastSpinRouletteTime = never;
        SpinRouletteCount = CanSpinRoulettleCount = 0;
        RouletteNumList.Clear();
        IsGetRouletteReward = false;
    }

    /// <summary>Each calendar day since the last spin brings one; however many there are, the next spin uses them up.</summary>
    public static void flushSevenDaySpin() => CanSpinRoulettleCount = FirstSpinRouletteTime == never
        ? 1
        : Math.Clamp((World.Current.Clock.Now.Date - LastSpinRouletteTime.Date).Days, 0, ConstantData.mRouletterDayCount - 1);
}
