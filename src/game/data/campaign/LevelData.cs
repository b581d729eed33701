using System.Numerics;

namespace vorn.Common;

/// <summary>
/// A level of the campaign, of an event or of the challenge mode. The game knows it by its index in the list of its chapter.
/// A row never changes, so any code may keep it; "with" makes a changed copy.
/// </summary>
public sealed record LevelData
{
    public int mId { get; init; }
    public string mName { get; init; } = "";
    public string mDescrib { get; init; } = "";
    public game_ChapterState mChapter { get; init; }

    /// <summary>The country for which the player fights.</summary>
    public CountryType m_country { get; init; }

    /// <summary>The level's place in the order on the map; negative for a level without an icon.</summary>
    public int mLevelId { get; init; }

    /// <summary>The level's place among the main levels, from 1.</summary>
    public int missionId { get; init; }

    /// <summary>The id of the level in which the player fights for the other side; -1 if there is none.</summary>
    public int mEnemyLevel { get; init; }

    /// <summary>The id of the level that must be won before this one; -1 on the main line.</summary>
    public int mPreLevel { get; init; }

    public int mUnlockCondition { get; init; }
    [Outside] public int mIconType { get; init; }
    public Vector2 mLevelMapPos { get; init; }

    // The values of the battle itself.
    public string mPrefab { get; init; } = "";
    public int mMaxLegionNum { get; init; }
    public int m_population { get; init; }

    /// <summary>The direction in which the player's units face at the start, as in <see cref="PiecesLogic.direction"/>. The next property is for the enemies.</summary>
    public int mPlayerUnitInitDir { get; init; }
    public int mEnemyUnitInitDir { get; init; }

    public string mMusic { get; init; } = "";

    /// <summary>The id of the general who is shown on the loading screen.</summary>
    public int mGeneralLh { get; init; }

    /// <summary>The id of the dialogue at the end of the battle.</summary>
    public int mEndCinema { get; init; }

    /// <summary>The ids of the tasks for which the level gives stars.</summary>
    public IReadOnlyList<int> mTaskIds { get; init; } = [];

    [Outside] public IReadOnlyList<int>? m_GameTeachTask { get; init; }

    // Rewards: silver; gold for each star, and that of the last star alone; more silver and gold for listening to a story, at the first victory and at later ones.
    public int mMoneyReward { get; init; }
    public IReadOnlyList<int> mMedalBouns { get; init; } = [];
    public int mMedalReward => mMedalBouns.Count > 0 ? mMedalBouns[^1] : 0;
    public IReadOnlyDictionary<int, int>? mFirstExtraRewardDic { get; init; }
    public IReadOnlyDictionary<int, int>? mReExtraRewardDic { get; init; }

    // Values for the challenge mode alone. A list of lists has one group for each difficulty.
    public int mChallengeChapterID { get; init; }
    public IReadOnlyList<int>? mChallenge_RewardTypes { get; init; }
    public IReadOnlyList<int>? mChallenge_RewardIds { get; init; }
    public IReadOnlyList<IReadOnlyList<int>>? mChallenge_RewardNums { get; init; }

    /// <summary>The number of stars that the player needs for each reward.</summary>
    public IReadOnlyList<int>? mChallenge_GetCondition { get; init; }

    /// <summary>The level that all units of a side have, for each difficulty. The side is <see cref="mChallenge_TargetCamp"/>; 0 means all sides.</summary>
    public IReadOnlyList<int>? mChallenge_FixedLevel { get; init; }
    public int mChallenge_TargetCamp { get; init; }

    public IReadOnlyList<IReadOnlyList<int>>? mChallenge_CommonRewardType { get; init; }
    public IReadOnlyList<IReadOnlyList<int>>? mChallenge_CommonRewardCount { get; init; }
    public IReadOnlyList<IReadOnlyList<int>>? mChallenge_VIPMultiple { get; init; }
}
