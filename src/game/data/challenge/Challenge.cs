namespace vorn.Common;

/// <summary>A buff that players can choose to make a challenge harder or easier.</summary>
public sealed class ChallengeBuff
{
    public int mId { get; init; }
    [Outside] public string mName { get; init; } = "";
    public string mDesc { get; init; } = "";
    public string mBottomBuffImg { get; init; } = "";
    public string mMarkBuffImg { get; init; } = "";

    /// <summary>The id of the <see cref="Buff"/> that units get. <see cref="mTargetCamp"/> says which units: 0 all, 1 those of the player, 2 those of the enemy.</summary>
    public int mBuffId { get; init; }
    public int mTargetCamp { get; init; }
}

/// <summary>A pool of challenge buffs, from which one is drawn at random.</summary>
public sealed class ChallengeRandomBuffPool
{
    [Outside] public int mId { get; init; }
    [Outside] public string mDesc { get; init; } = "";
    public IReadOnlyList<int> mBuffList { get; init; } = [];
}

/// <summary>The most that a player can earn by challenges, depending on his level.</summary>
public sealed class ChallengeRewardLimit
{
    [Outside] public int mId { get; init; }
    [Outside] public int mLevel { get; init; }
    public int mSilverCoins { get; init; }
    public int mExperience { get; init; }
}
