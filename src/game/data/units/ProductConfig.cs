namespace vorn.Common;

/// <summary>What a computer player produces, and when.</summary>
public sealed class ProductConfig
{
    public int mItemId { get; init; }

    /// <summary>The template of the behaviour that plays this plan.</summary>
    public string mAiPrefab { get; init; } = "";

    /// <summary>Rounds between two productions.</summary>
    public int mProductCd { get; init; }

    public int mStartTurn { get; init; }

    /// <summary>For each kind of building the units that it may produce.</summary>
    public Dictionary<pieces_type, IReadOnlyList<int>> productList { get; } = [];

    /// <summary>For each kind of building the level of what it produces.</summary>
    public Dictionary<pieces_type, int> productLevel { get; } = [];
}
