/// <summary>The connection between a builder and his unfinished building.</summary>
public sealed partial class PiecesData
{
    BuildData? mBuildData;

    /// <summary>The construction in which the unit takes part, as builder or as building; null if there is none.</summary>
    public BuildData? BuildData => mBuildData;

    /// <summary>Connects this builder with a new building. Null if he is already building something.</summary>
    public BuildData? createBuildData(PiecesData building)
    {
        if (mBuildData != null)
        {
            World.Current.Log.Error("createBuildData failed cause mBuildData is not null");
            return null;
        }
        return building.mBuildData = mBuildData = new()
        {
            midx = m_guid,
            mBuilderId = m_guid,
            mBuilderTileId = mTileId,
            mBuildId = building.m_guid,
            mBuildTileId = building.mTileId,
        };
    }

    public void clearBuildData() => mBuildData = null;

    /// <summary>Finds the construction that was read before with the same values. So the builder and the building share one object, as before saving.</summary>
    /// <param name="known">The constructions that were read from this file before.</param>
    static BuildData Shared(BuildData read, List<BuildData> known)
    {
        if (known.Find(other => other.isEquip(read)) is { } shared) return shared;
        known.Add(read);
        return read;
    }
}
