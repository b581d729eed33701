namespace vorn.Common;

/// <summary>What a computer player produces, and when.</summary>
public sealed class ProductConfig
{
    [Outside] public int mItemId { get; init; }

    /// <summary>The template of the behaviour that plays this plan.</summary>
    [Outside] public string mAiPrefab { get; init; } = "";

    /// <summary>Rounds between two productions.</summary>
    public int mProductCd { get; init; }

    public int mStartTurn { get; init; }

    /// <summary>For each kind of building the units that it may produce.</summary>
    public Table<pieces_type, IReadOnlyList<int>> productList { get; } = new();

    /// <summary>For each kind of building the level of what it produces.</summary>
    public Table<pieces_type, int> productLevel { get; } = new();
}
