namespace vorn.Common;

/// <summary>A kind of piece and its place in the tree of kinds.</summary>
public sealed class PTypechian
{
    // Switches of a kind: its strength bar is hidden while full; it shows its flag; it lies flat on the board.
    public const int Special_Fun_DisHpBarInMax = 1;
    public const int Special_Fun_ShowFlag = 2;
    public const int Special_Fun_UnFoucsCamera = 3;

    /// <summary>How many kinds have a place in the suppression matrix: the length of its sides.</summary>
    public static int SpressIdCount { get; internal set; }

    static void Reset() => SpressIdCount = 0;

    public int type { get; init; }
    [Outside] public string mName { get; init; } = "";
    public string icon { get; init; } = "";

    /// <summary>The kind above; negative at a root.</summary>
    public int previous { get; init; } = -1;

    /// <summary>Whether it is a group of kinds.</summary>
    [Outside] public bool mHasNext { get; init; }

    /// <summary>The kinds directly below, if there are any.</summary>
    public List<int>? mNext { get; internal set; }

    /// <summary>Its row and column in the suppression matrix; negative without one.</summary>
    public int mSuppressIdx { get; init; } = -1;

    /// <summary>The kinds whose way it bars. No table fills it yet.</summary>
    public IReadOnlyList<int>? mZocTypes { get; init; }

    /// <summary>A factor of the time in which troops recover. No table fills it yet.</summary>
    public float RecoverType { get; init; }

    public ulong mSpecialFun { get; private set; }

    public void addSpecialFun(int number) => mSpecialFun |= 1UL << number;

    public bool hasSpecialFun(int number) => (mSpecialFun & 1UL << number) != 0;
}
