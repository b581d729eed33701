/// <summary>Rewards that the player has earned and not fetched yet, for those who would rather not sell him anything before.</summary>
public static class WaitingRewards
{
    static readonly (string TitleKey, RedMark Mark, View_Id Screen, ActivityType Page)[] places =
    [
        ("key_payday", RedMark.Visit, View_Id.ui_daily, ActivityType.dailyType),
        ("key_DailyTask", RedMark.Tasks, View_Id.ui_daily, ActivityType.dailyTaskType),
        ("key_SevenDays", RedMark.Week, View_Id.ui_daily, ActivityType.sevenDayType),
        ("key_starGifts", RedMark.Stars, View_Id.ui_starGift, ActivityType.none_type),
    ];

    /// <summary>The names of the pages where something waits, with the screens that they are on and what opens them there.</summary>
    public static IReadOnlyList<(string Name, View_Id Screen, uiParam? Page)> All =>
    [
        .. from place in places
           where UIManager.hasView(place.Screen) && place.Mark.Waits
           select (Msg.getMsgByKey(place.TitleKey), place.Screen, place.Page == ActivityType.none_type ? null : uiParam.Of(new PaymasterVisit(place.Page))),
    ];
}
