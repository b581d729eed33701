/// <summary>Gifts that the player has received, to be shown to him.</summary>
public sealed record Gifts(IReadOnlyList<RewardItemData> Rewards, Action? Closed = null)
{
    public static Gifts Of(uiParam? param) => uiParam.Read(param, static words => new Gifts(words.getValue("rewardItems", new List<RewardItemData>()), words.getValue<Action?>("closeEvent", null)));
}
