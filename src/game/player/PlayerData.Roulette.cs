/// <summary>The wheel of fortune: a spin a day, at most six saved up.</summary>
public static partial class PlayerData
{
    public static DateTime FirstSpinRouletteTime, LastSpinRouletteTime;

    /// <summary>Spins made in this round, and those that are left.</summary>
    public static int SpinRouletteCount, CanSpinRoulettleCount;

    /// <summary>The numbers drawn in this round.</summary>
    public static readonly List<int> RouletteNumList = [];

    /// <summary>The reward of the round was taken.</summary>
    public static bool IsGetRouletteReward;

    static void ResetRoulette()
    {
        FirstSpinRouletteTime = LastSpinRouletteTime = never;
        SpinRouletteCount = CanSpinRoulettleCount = 0;
        RouletteNumList.Clear();
        IsGetRouletteReward = false;
    }

    /// <summary>Counts the spins that the days since the last one brought. What the player has is refreshed once a run.</summary>
    public static void flushSevenDaySpin()
    {
        if (FirstSpinRouletteTime == never)
        {
            Global.CanSpinCount = CanSpinRoulettleCount = 1;
            return;
        }
        // A clock that was set back gives no spin and takes none.
        var days = Math.Max((World.Current.Clock.Now - LastSpinRouletteTime).Days, 0);
        Global.CanSpinCount = Math.Min(days, ConstantData.mRouletterDayCount - 1);
        if (!Global.FirstEnterGameMarkForRoulette) return;
        CanSpinRoulettleCount = Global.CanSpinCount;
        Global.FirstEnterGameMarkForRoulette = false;
    }
}
