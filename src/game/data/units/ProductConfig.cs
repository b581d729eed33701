namespace vorn.Common;

/// <summary>What a computer player recruits, and when.</summary>
public sealed class ProductConfig
{
    [Outside] public int mItemId { get; init; }

    /// <summary>The name of the template that uses this plan for a computer player.</summary>
    [Outside] public string mAiPrefab { get; init; } = "";

    /// <summary>The number of rounds between two recruitments.</summary>
    public int mProductCd { get; init; }

    public int mStartTurn { get; init; }

    /// <summary>The ids of the units that each kind of building may recruit.</summary>
    public Table<pieces_type, IReadOnlyList<int>> productList { get; } = new();

    /// <summary>The level of the units that each kind of building recruits.</summary>
    public Table<pieces_type, int> productLevel { get; } = new();
}
