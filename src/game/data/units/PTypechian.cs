namespace vorn.Common;

/// <summary>A kind of unit, building or ground, and its place in the tree of kinds.</summary>
public sealed class PTypechian
{
    // Features of a kind: its strength bar is hidden while it is full; it shows its flag; it lies flat on the board.
    public const int Special_Fun_DisHpBarInMax = 1;
    public const int Special_Fun_ShowFlag = 2;
    public const int Special_Fun_UnFoucsCamera = 3;

    /// <summary>How many kinds have a row and a column in the suppression matrix.</summary>
    public static int SpressIdCount { get; internal set; }

    static void Reset() => SpressIdCount = 0;

    public int type { get; init; }
    [Outside] public string mName { get; init; } = "";
    public string icon { get; init; } = "";

    /// <summary>The kind above this one in the tree; negative for a topmost kind.</summary>
    public int previous { get; init; } = -1;

    /// <summary>True when the kind is a group of other kinds.</summary>
    [Outside] public bool mHasNext { get; init; }

    /// <summary>The kinds directly below this one in the tree; null if there are none.</summary>
    public List<int>? mNext { get; internal set; }

    /// <summary>The kind's row and column in the suppression matrix, which says how much damage one kind does to another. Negative if it has none.</summary>
    public int mSuppressIdx { get; init; } = -1;

    /// <summary>The kinds of units that cannot pass by this one. No table sets it yet.</summary>
    public IReadOnlyList<int>? mZocTypes { get; init; }

    /// <summary>A factor for the time that troops of this kind need to recover. No table sets it yet.</summary>
    [Outside] public float RecoverType { get; init; }

    public ulong mSpecialFun { get; private set; }

    public void addSpecialFun(int number) => mSpecialFun |= 1UL << number;

    public bool hasSpecialFun(int number) => (mSpecialFun & 1UL << number) != 0;
}
