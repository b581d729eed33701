using System.Globalization;
using vorn.Common;

/// <summary>One reward. Screens show it when it has been granted.</summary>
/// <param name="m_rewardId">The general or the unit; -1 for money.</param>
public sealed record RewardItemData(RewardType m_rewardType, int m_rewardId, int m_rewardNum)
{
    /// <param name="rewardId">Of a general or a troop the first field counts, such as "1501|3-4|7".</param>
    public RewardItemData(RewardType rewardType, string rewardId, int rewardNum)
        : this(rewardType, int.Parse(rewardId.Split('|')[0], CultureInfo.InvariantCulture), rewardNum) { }

    /// <summary>The rewards of a table's row, whose columns list them side by side.</summary>
    public static RewardItemData[] ListOf(IReadOnlyList<RewardType> types, IReadOnlyList<string> ids, IReadOnlyList<int> counts) =>
        [.. from i in Enumerable.Range(0, types.Count) where types[i] != RewardType.TYPE_NONE select new RewardItemData(types[i], ids[i], counts[i])];

    /// <summary>What was given together: of each kind once, with its sum.</summary>
    public static RewardItemData[] Together(IEnumerable<RewardItemData> rewards) =>
        [.. rewards.GroupBy(static reward => (reward.m_rewardType, reward.m_rewardId)).Select(static same => same.First() with { m_rewardNum = same.Sum(static reward => reward.m_rewardNum) })];
}
