/// <summary>The page of the paymaster that the player wants to see; <c>none_type</c> lets the paymaster choose.</summary>
/// <param name="TakesPay">True when the game itself opens the page on pay day. The player gets his pay at once then.</param>
public sealed record PaymasterVisit(ActivityType Page = ActivityType.none_type, bool TakesPay = false)
{
    public static PaymasterVisit Of(uiParam? param) => uiParam.Read(param, static words => new PaymasterVisit(
        words.getValue("OpenDailyTask", false) ? ActivityType.dailyTaskType : (ActivityType)words.getValue("selectId", Global.invalid), words.getValue("willGetReward", false)));
}
