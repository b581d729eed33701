namespace vorn.Common;

/// <summary>A level of the endless mode.</summary>
public sealed record EndLessLevelData
{
    public int mId { get; init; }
    public string mName { get; init; } = "";
    public string mDescrib { get; init; } = "";
    public IReadOnlyList<int> mTaskIds { get; init; } = [];
    public string mPrefab { get; init; } = "";

    /// <summary>The direction in which the player's units face at the start, as in <see cref="PiecesLogic.direction"/>. The next property is for the enemies.</summary>
    public int mPlayerUnitInitDir { get; init; }
    public int mEnemyUnitInitDir { get; init; }

    /// <summary>The id of the next level; -1 at the end.</summary>
    public int mNextLevelId { get; init; }

    /// <summary>How many levels higher the enemies are than on the board of the campaign.</summary>
    public int mHarder { get; init; }

    /// <summary>How many levels higher the allies are than on the board of the campaign, and the troops that are lent to the player.</summary>
    public int mLent { get; init; }

    public string mMusic { get; init; } = "";
    public int mPopulation { get; init; }

    /// <summary>The ids of the units from which the player chooses a reward.</summary>
    public IReadOnlyList<int> mRewardPieces { get; init; } = [];

    /// <summary>The id of the general who is shown on the loading screen.</summary>
    public int mGeneralLh { get; init; }
}
