/// <summary>
/// The time played, by which players recognise their army. It counts on the map, on the pages that open from there, and in battle, while somebody
/// is there: a computer that was left alone for the evening has not played.
/// </summary>
static class PlayedTime
{
    /// <summary>Seconds without a touch of mouse or keys. Whoever thinks longer about a move is forgiven.</summary>
    const double Patience = 120;

    public static void Count()
    {
        var world = World.Current;
        if (IsOnTitle || world.Clock.RealTime - world.Input.LastUsed > Patience) return;
        PlayerData.m_playTime += world.Clock.RealFrameSeconds;
    }

    static bool IsOnTitle => UIManager.GetCurrView() is ui_campSelect or ui_opening;
}
