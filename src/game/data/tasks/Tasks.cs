namespace vorn.Common;

/// <summary>A task of a day or a week.</summary>
public sealed class DailyTaskConfig
{
    public int mId { get; init; }
    public string mDes { get; init; } = "";
    public DailyTaskType mTaskType { get; init; }

    /// <summary>What the type needs to know besides the target.</summary>
    public IReadOnlyDictionary<string, string> mTypeParam { get; init; } = new Dictionary<string, string>();

    /// <summary>The level that opens the task, or -1.</summary>
    [Outside] public int mPreLevel { get; init; }

    public int mTargetNum { get; init; }
    public RewardType mRewardType { get; init; }

    /// <summary>-1 where the type of reward needs none.</summary>
    [Outside] public int mRewardId { get; init; }
    public int mRewardNum { get; init; }

    /// <summary>Whether it is one of those that are drawn each day.</summary>
    public bool mIsRandom { get; init; }

    // Entry i of both is one more reward.
    public IReadOnlyList<RewardType> mExtraRewardType { get; init; } = [];
    public IReadOnlyList<int> mExtraRewardNum { get; init; } = [];
}

/// <summary>A task of the seven-day activity.</summary>
public sealed class SevenDayTaskConfig
{
    public int mId { get; init; }
    public string mDescrib { get; init; } = "";
    public SevenDayTaskType mType { get; init; }

    /// <summary>The day to which it belongs.</summary>
    public int mDay { get; init; }

    public int TargetValue { get; init; }
    public IReadOnlyDictionary<string, string> mCustomParam { get; init; } = new Dictionary<string, string>();
    public RewardType mRewardType { get; init; }
    public int mRewardId { get; init; } = -1;
    public int RewardNum { get; init; }

    /// <summary>Whether what the player did before the task appeared counts.</summary>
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

    // Entry i of each is reward i.
    public IReadOnlyList<RewardType> mRewardTypes { get; init; } = [];
    public IReadOnlyList<string> mRewardIds { get; init; } = [];
    public IReadOnlyList<int> mRewardNums { get; init; } = [];

    /// <summary>Whether what the player did before the task appeared counts.</summary>
    public bool mIsCanReview { get; init; }
}
