/// <summary>What the player was given, and what follows when he has seen it.</summary>
public sealed record Gifts(IReadOnlyList<RewardItemData> Rewards, Action? Closed = null)
{
    public static Gifts Of(uiParam? param) => uiParam.Read(param, static words => new Gifts(words.getValue("rewardItems", new List<RewardItemData>()), words.getValue<Action?>("closeEvent", null)));
}
