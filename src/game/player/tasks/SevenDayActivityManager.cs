/// <summary>The activity of the first seven days. It hears of progress; nothing is counted yet.</summary>
public sealed partial class SevenDayActivityManager
{
    public static SevenDayActivityManager Instance { get; } = new();

    SevenDayActivityManager() { }

    public void onGeneralUpgrade(int generalId) { }

    /// <param name="level">Counted from 1.</param>
    public void onTroopUpGrade(int level) { }
}
