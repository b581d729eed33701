namespace vorn.Common;

/// <summary>A task that the player gets for a day or a week.</summary>
public sealed class DailyTaskConfig
{
    public int mId { get; init; }
    public string mDes { get; init; } = "";
    public DailyTaskType mTaskType { get; init; }

    /// <summary>Values that the type of the task needs besides <see cref="mTargetNum"/>.</summary>
    public IReadOnlyDictionary<string, string> mTypeParam { get; init; } = new Dictionary<string, string>();

    /// <summary>The id of the level that must be won before the task appears; -1 for none.</summary>
    [Outside] public int mPreLevel { get; init; }

    public int mTargetNum { get; init; }
    public RewardType mRewardType { get; init; }

    /// <summary>The id of the rewarded thing; -1 for rewards such as money, which need none.</summary>
    [Outside] public int mRewardId { get; init; }
    public int mRewardNum { get; init; }

    /// <summary>True when the task is one of those from which some are drawn each day.</summary>
    public bool mIsRandom { get; init; }

    // Further rewards. Entry i of both lists belongs to the same reward.
    public IReadOnlyList<RewardType> mExtraRewardType { get; init; } = [];
    public IReadOnlyList<int> mExtraRewardNum { get; init; } = [];
}

/// <summary>A task of the seven-day activity.</summary>
public sealed class SevenDayTaskConfig
{
    public int mId { get; init; }
    public string mDescrib { get; init; } = "";
    public SevenDayTaskType mType { get; init; }

    /// <summary>The day of the activity to which the task belongs.</summary>
    public int mDay { get; init; }

    public int TargetValue { get; init; }
    public IReadOnlyDictionary<string, string> mCustomParam { get; init; } = new Dictionary<string, string>();
    public RewardType mRewardType { get; init; }
    public int mRewardId { get; init; } = -1;
    public int RewardNum { get; init; }

    /// <summary>True when the task also counts what the player did before it appeared.</summary>
    public bool mTrace { get; init; }
}

/// <summary>A task for new players.</summary>
public sealed class NovicePlayerTask
{
    public int mId { get; init; }
    public string mDescrib { get; init; } = "";
    public NovicePlayerTaskType mType { get; init; }
    public int TargetValue { get; init; }
    public IReadOnlyDictionary<string, int>? mParam { get; init; }

    // The rewards. Entry i of each of these lists belongs to reward i.
    public IReadOnlyList<RewardType> mRewardTypes { get; init; } = [];
    public IReadOnlyList<string> mRewardIds { get; init; } = [];
    public IReadOnlyList<int> mRewardNums { get; init; } = [];

    /// <summary>True when the task also counts what the player did before it appeared.</summary>
    public bool mIsCanReview { get; init; }
}
