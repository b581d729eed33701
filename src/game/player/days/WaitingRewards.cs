/// <summary>What the player has earned and not fetched yet. Whoever is short of silver may have forgotten it.</summary>
public static class WaitingRewards
{
    static readonly (string TitleKey, View_Id Screen, Func<bool> Waits)[] places =
    [
        ("key_payday", View_Id.ui_daily, static () => DailyVisit.IsOpen && !PlayerData.m_isGetDailySignRew),
        ("key_DailyTask", View_Id.ui_daily, static () => DailyTaskManager.Instance.Waiting > 0),
        ("key_SevenDays", View_Id.ui_daily, static () => SevenDayActivityManager.Waiting() > 0),
        ("key_starGifts", View_Id.ui_starGift, static () => StarGifts.Waiting > 0),
    ];

    /// <summary>The names of the pages where something waits, with the screens that they are on.</summary>
    public static IReadOnlyList<(string Name, View_Id Screen)> All =>
        [.. places.Where(static place => UIManager.hasView(place.Screen) && place.Waits()).Select(static place => (Msg.getMsgByKey(place.TitleKey), place.Screen))];
}
