/// <summary>Ties a builder to the building that it raises. Both records hold the same object.</summary>
public sealed class BuildData
{
    /// <summary>The builder's guid, as in <see cref="mBuilderId"/>.</summary>
    public int midx;

    public int mBuilderId;
    public int mBuilderTileId;
    public int mBuildId;
    public int mBuildTileId;

    /// <summary>How far it is shows in the building's strength; this stays 0.</summary>
    public int mBuildRound;

    public int mBuildNeedRound;

    public bool isEquip(BuildData other) =>
        midx == other.midx && mBuilderId == other.mBuilderId && mBuilderTileId == other.mBuilderTileId && mBuildId == other.mBuildId
        && mBuildTileId == other.mBuildTileId && mBuildRound == other.mBuildRound && mBuildNeedRound == other.mBuildNeedRound;
}
