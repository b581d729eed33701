/// <summary>The tie between a builder and its building.</summary>
public sealed partial class PiecesData
{
    BuildData? mBuildData;

    /// <summary>There while the unit builds or is being built.</summary>
    public BuildData? BuildData => mBuildData;

    /// <summary>Ties this builder to a building. A builder raises one building at a time.</summary>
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

    /// <summary>Both ends of a tie get the same object.</summary>
    /// <param name="known">Those that were read from the file before.</param>
    static BuildData Shared(BuildData read, List<BuildData> known)
    {
        if (known.Find(other => other.isEquip(read)) is { } shared) return shared;
        known.Add(read);
        return read;
    }
}
