namespace vorn.Common;

/// <summary>A group of rewards, such as those for signing in on each day of a week.</summary>
public sealed class DailyRewardGroupData
{
    [Outside] public int m_groupId { get; init; }
    [Outside] public string m_groupName { get; init; } = "";
    public IReadOnlyList<DailyRewardItemData> m_itemList { get; init; } = [];
}

public sealed class DailyRewardItemData : RewardRow;

/// <summary>A reward that a gift card gives.</summary>
public sealed class GiftCardItemData : RewardRow;

public abstract class RewardRow
{
    [Outside] public int m_id { get; init; }
    public string m_name { get; init; } = "";
    public RewardType m_rewardType { get; init; }
    public string m_rewardId { get; init; } = "";
    public int m_rewardNum { get; init; }
    public string m_icon { get; init; } = "";
    public int m_quality { get; init; }
}

/// <summary>A reward of the monthly card. Type, id and amount are texts, which are read when the reward is given.</summary>
public sealed class MonthlyCardRewardItemData
{
    [Outside] public int m_id { get; init; }
    public string m_name { get; init; } = "";
    [Outside] public string m_rewardType { get; init; } = "";
    [Outside] public string m_rewardid { get; init; } = "";
    [Outside] public string m_rewardnum { get; init; } = "";
    [Outside] public string m_IconPath { get; init; } = "";
    [Outside] public int m_quality { get; init; }
}

/// <summary>A gift for reaching a number of stars.</summary>
public sealed record StarGiftConfig
{
    public int mId { get; init; }
    public int mNeedStarNum { get; init; }
    public RewardType mRewardType { get; init; }
    public string mRewardId { get; init; } = "";
    public int mRewardNum { get; init; }
    [Outside] public string mRewardIcon { get; init; } = "";
    public WarPassType mWarPassType { get; init; }
    public int mConvertMedal { get; init; }
}

public sealed class MedalData
{
    /// <summary>The value of <see cref="m_type"/> for badges that troops wear.</summary>
    public const int TroopBadge = 1;

    public int m_id { get; init; }
    [Outside] public string m_des { get; init; } = "";
    public int m_type { get; init; }
    [Outside] public string m_icon { get; init; } = "";
}

/// <summary>A group of pictures with their descriptions.</summary>
public sealed class InsetGroupData
{
    [Outside] public int m_groupId { get; init; }
    [Outside] public string m_groupName { get; init; } = "";
    [Outside] public IReadOnlyList<InsetItemData> m_frameList { get; init; } = [];
}

public sealed class InsetItemData
{
    [Outside] public int m_id { get; init; }
    public string m_name { get; init; } = "";
    [Outside] public string m_imgPath { get; init; } = "";
    [Outside] public string m_des { get; init; } = "";
}
