namespace vorn.Common;

/// <summary>Where the soldiers of a unit stand on its tile, for each direction.</summary>
public sealed class PieceFormationPosData
{
    [Outside] public int mPiecesIdx { get; init; }
    public Table<PieceDirType, OneFormationPos> mFormationPosData { get; } = new();
}

/// <summary>Where the soldiers of a unit stand when it faces in one direction. Entry i of each list belongs to soldier i.</summary>
public sealed class OneFormationPos
{
    public PieceDirType mDirType { get; init; }
    public IReadOnlyList<float>? PosX { get; init; }
    public IReadOnlyList<float>? PosY { get; init; }

    /// <summary>The order in which the soldiers are drawn. A higher number is in front.</summary>
    public IReadOnlyList<int>? mOrderInLayer { get; init; }
}
