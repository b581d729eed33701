namespace vorn.Common;

/// <summary>Where the soldiers of a unit stand.</summary>
public sealed class PieceFormationPosData
{
    [Outside] public int mPiecesIdx { get; init; }
    public Table<PieceDirType, OneFormationPos> mFormationPosData { get; } = new();
}

/// <summary>Where they stand when the unit faces one way: entry i is soldier i.</summary>
public sealed class OneFormationPos
{
    public PieceDirType mDirType { get; init; }
    public IReadOnlyList<float>? PosX { get; init; }
    public IReadOnlyList<float>? PosY { get; init; }

    /// <summary>Who is drawn before whom.</summary>
    public IReadOnlyList<int>? mOrderInLayer { get; init; }
}
