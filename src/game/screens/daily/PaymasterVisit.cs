/// <summary>For which page the player comes to the paymaster; none leaves it to him.</summary>
/// <param name="TakesPay">Whoever is shown his pay day by the game itself has it at once.</param>
public sealed record PaymasterVisit(ActivityType Page = ActivityType.none_type, bool TakesPay = false)
{
    public static PaymasterVisit Of(uiParam? param) => uiParam.Read(param, static words => new PaymasterVisit(
        words.getValue("OpenDailyTask", false) ? ActivityType.dailyTaskType : (ActivityType)words.getValue("selectId", Global.invalid), words.getValue("willGetReward", false)));
}
