using System.Globalization;
using vorn.Common;

/// <summary>One reward, as screens show it after the player has received it.</summary>
/// <param name="m_rewardId">The id of the general or the unit; -1 for money.</param>
public sealed record RewardItemData(RewardType m_rewardType, int m_rewardId, int m_rewardNum)
{
    /// <param name="rewardId">The id as the table has it. In a list such as "1501|3-4|7" only the first number counts, which is the general or the troop.</param>
    public RewardItemData(RewardType rewardType, string rewardId, int rewardNum)
        : this(rewardType, int.Parse(rewardId.Split('|')[0], CultureInfo.InvariantCulture), rewardNum) { }

    /// <summary>The rewards in a row of a table, which has their types, ids and amounts in three lists.</summary>
    public static RewardItemData[] ListOf(IReadOnlyList<RewardType> types, IReadOnlyList<string> ids, IReadOnlyList<int> counts) =>
        [.. from i in Enumerable.Range(0, types.Count) where types[i] != RewardType.TYPE_NONE select new RewardItemData(types[i], ids[i], counts[i])];

    /// <summary>Joins rewards that are given together: each kind of money appears once, with its sum. Generals and troops are listed one by one.</summary>
    public static RewardItemData[] Together(IEnumerable<RewardItemData> rewards) =>
        [.. rewards.Index().GroupBy(static one => (one.Item.m_rewardType, one.Item.m_rewardId, Person: one.Item.m_rewardType is RewardType.TYPE_GENERAL or RewardType.TYPE_TROOP ? one.Index : -1))
            .Select(static same => same.First().Item with { m_rewardNum = same.Sum(static one => one.Item.m_rewardNum) })];
}
