namespace vorn.Common;

/// <summary>A buff that players can choose for a challenge.</summary>
public sealed class ChallengeBuff
{
    public int mId { get; init; }
    [Outside] public string mName { get; init; } = "";
    public string mDesc { get; init; } = "";
    public string mBottomBuffImg { get; init; } = "";
    public string mMarkBuffImg { get; init; } = "";

    /// <summary>The <see cref="Buff"/> that it gives, and to whom: 0 everybody, 1 the player, 2 the enemy.</summary>
    public int mBuffId { get; init; }
    public int mTargetCamp { get; init; }
}

/// <summary>Challenge buffs from which one is drawn.</summary>
public sealed class ChallengeRandomBuffPool
{
    [Outside] public int mId { get; init; }
    [Outside] public string mDesc { get; init; } = "";
    public IReadOnlyList<int> mBuffList { get; init; } = [];
}

/// <summary>What a player of a level can earn at most by challenges.</summary>
public sealed class ChallengeRewardLimit
{
    [Outside] public int mId { get; init; }
    [Outside] public int mLevel { get; init; }
    public int mSilverCoins { get; init; }
    public int mExperience { get; init; }
}
