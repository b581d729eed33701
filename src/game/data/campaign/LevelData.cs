using System.Numerics;

namespace vorn.Common;

/// <summary>
/// A level of the campaign, of an event or of the challenge mode. Its place in its chapter's list is the index by which the game knows it.
/// Rows never change, so everybody may hold them; "with" makes a changed copy.
/// </summary>
public sealed record LevelData
{
    public int mId { get; init; }
    public string mName { get; init; } = "";
    public string mDescrib { get; init; } = "";
    public game_ChapterState mChapter { get; init; }

    /// <summary>The player's country.</summary>
    public CountryType m_country { get; init; }

    /// <summary>The order on the map; negative for a level without an icon.</summary>
    public int mLevelId { get; init; }

    /// <summary>The place among the main levels, from 1.</summary>
    public int missionId { get; init; }

    /// <summary>The level that the other side plays, or -1.</summary>
    public int mEnemyLevel { get; init; }

    /// <summary>The level to be won before this one; -1 on the main line.</summary>
    public int mPreLevel { get; init; }

    public int mUnlockCondition { get; init; }
    public int mIconType { get; init; }
    public Vector2 mLevelMapPos { get; init; }

    // The battle.
    public string mPrefab { get; init; } = "";
    public int mMaxLegionNum { get; init; }
    public int m_population { get; init; }

    /// <summary>The ways the two sides face at the start: <see cref="PiecesLogic.direction"/>.</summary>
    public int mPlayerUnitInitDir { get; init; }
    public int mEnemyUnitInitDir { get; init; }

    public string mMusic { get; init; } = "";

    /// <summary>The general on the loading screen.</summary>
    public int mGeneralLh { get; init; }

    /// <summary>The dialogue at the end.</summary>
    public int mEndCinema { get; init; }

    /// <summary>What its stars are given for.</summary>
    public IReadOnlyList<int> mTaskIds { get; init; } = [];

    public IReadOnlyList<int>? m_GameTeachTask { get; init; }

    // Rewards: silver; gold for each pass, of which the last also counts alone; more of both for an ad, at the first win and later.
    public int mMoneyReward { get; init; }
    public IReadOnlyList<int> mMedalBouns { get; init; } = [];
    public int mMedalReward => mMedalBouns.Count > 0 ? mMedalBouns[^1] : 0;
    public IReadOnlyDictionary<int, int>? mFirstExtraRewardDic { get; init; }
    public IReadOnlyDictionary<int, int>? mReExtraRewardDic { get; init; }

    // Challenge mode only. Lists of lists have one group for each difficulty.
    public int mChallengeChapterID { get; init; }
    public IReadOnlyList<int>? mChallenge_RewardTypes { get; init; }
    public IReadOnlyList<int>? mChallenge_RewardIds { get; init; }
    public IReadOnlyList<IReadOnlyList<int>>? mChallenge_RewardNums { get; init; }

    /// <summary>The stars that each reward needs.</summary>
    public IReadOnlyList<int>? mChallenge_GetCondition { get; init; }

    /// <summary>The level of all units of the camp below, for each difficulty; camp 0 is everybody.</summary>
    public IReadOnlyList<int>? mChallenge_FixedLevel { get; init; }
    public int mChallenge_TargetCamp { get; init; }

    public IReadOnlyList<IReadOnlyList<int>>? mChallenge_CommonRewardType { get; init; }
    public IReadOnlyList<IReadOnlyList<int>>? mChallenge_CommonRewardCount { get; init; }
    public IReadOnlyList<IReadOnlyList<int>>? mChallenge_VIPMultiple { get; init; }
}
