/// <summary>
/// Counts how long the player has played, since players recognise their army by this time. It counts on the map, on the pages that open from there, and in battle.
/// It does not count while nobody uses the computer.
/// </summary>
static class PlayedTime
{
    /// <summary>After how many seconds without mouse or keys the time no longer counts. The player may need that long to think about a move.</summary>
    const double Patience = 120;

    public static void Count()
    {
        var world = World.Current;
        if (IsOnTitle || world.Clock.RealTime - world.Input.LastUsed > Patience) return;
        PlayerData.m_playTime += world.Clock.RealFrameSeconds;
    }

    static bool IsOnTitle => UIManager.GetCurrView() is ui_campSelect or ui_opening;
}
