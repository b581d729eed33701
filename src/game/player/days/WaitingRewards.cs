/// <summary>Lists rewards that the player has earned and not yet fetched. Screens that sell something point to them first.</summary>
public static class WaitingRewards
{
    /// <summary>The places of rewards. Where there is room for a few names only, the first ones are named.</summary>
    static readonly (string TitleKey, RedMark Mark, View_Id Screen, ActivityType Page)[] places =
    [
        ("key_payday", RedMark.Visit, View_Id.ui_daily, ActivityType.dailyType),
        ("key_chapterPacks", RedMark.Supplies, View_Id.ui_chapterGiftPack, ActivityType.none_type),
        ("key_DailyTask", RedMark.Tasks, View_Id.ui_daily, ActivityType.dailyTaskType),
        ("key_SevenDays", RedMark.Week, View_Id.ui_daily, ActivityType.sevenDayType),
        ("key_starGifts", RedMark.Stars, View_Id.ui_starGift, ActivityType.none_type),
    ];

    /// <summary>The pages on which rewards wait: their names, their screens, and the arguments that open the page on that screen.</summary>
    public static IReadOnlyList<(string Name, View_Id Screen, uiParam? Page)> All =>
    [
        .. from place in places
           where UIManager.hasView(place.Screen) && place.Mark.Waits
           select (Msg.getMsgByKey(place.TitleKey), place.Screen, place.Page == ActivityType.none_type ? null : uiParam.Of(new PaymasterVisit(place.Page))),
    ];
}
