namespace vorn.Common;

/// <summary>A level of the endless mode.</summary>
public sealed record EndLessLevelData
{
    public int mId { get; init; }
    public string mName { get; init; } = "";
    public string mDescrib { get; init; } = "";
    public IReadOnlyList<int> mTaskIds { get; init; } = [];
    public string mPrefab { get; init; } = "";

    /// <summary>The ways the two sides face at the start: <see cref="PiecesLogic.direction"/>.</summary>
    public int mPlayerUnitInitDir { get; init; }
    public int mEnemyUnitInitDir { get; init; }

    /// <summary>The level after it; -1 at the end.</summary>
    public int mNextLevelId { get; init; }

    /// <summary>So many levels more than on the campaign's board have the enemies.</summary>
    public int mHarder { get; init; }

    /// <summary>The same for troops that are lent to the player, and for his allies.</summary>
    public int mLent { get; init; }

    public string mMusic { get; init; } = "";
    public int mPopulation { get; init; }

    /// <summary>The units from which the player chooses a reward.</summary>
    public IReadOnlyList<int> mRewardPieces { get; init; } = [];

    /// <summary>The general on the loading screen.</summary>
    public int mGeneralLh { get; init; }
}
