/// <summary>Connects a builder with the building that he works on. The records of both hold the same object.</summary>
public sealed class BuildData
{
    /// <summary>The id of the builder, the same as <see cref="mBuilderId"/>.</summary>
    public int midx;

    public int mBuilderId;
    public int mBuilderTileId;
    public int mBuildId;
    public int mBuildTileId;

    /// <summary>Always 0. The building's strength shows how much of it is finished.</summary>
    public int mBuildRound;

    public int mBuildNeedRound;

    public bool isEquip(BuildData other) =>
        midx == other.midx && mBuilderId == other.mBuilderId && mBuilderTileId == other.mBuilderTileId && mBuildId == other.mBuildId
        && mBuildTileId == other.mBuildTileId && mBuildRound == other.mBuildRound && mBuildNeedRound == other.mBuildNeedRound;
}
