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

    /// <summary>What was given together: money of each kind once, with its sum. Each general and each troop stands for himself.</summary>
    public static RewardItemData[] Together(IEnumerable<RewardItemData> rewards) =>
        [.. rewards.Index().GroupBy(static one => (one.Item.m_rewardType, one.Item.m_rewardId, Person: one.Item.m_rewardType is RewardType.TYPE_GENERAL or RewardType.TYPE_TROOP ? one.Index : -1))
            .Select(static same => same.First().Item with { m_rewardNum = same.Sum(static one => one.Item.m_rewardNum) })];
}
