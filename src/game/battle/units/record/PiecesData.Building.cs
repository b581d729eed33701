/// <summary>The tie between a builder and its building.</summary>
public sealed partial class PiecesData
{
    /// <summary>Ties read from a battle file, so that both ends get the same object.</summary>
    static readonly List<BuildData> mBuildList = [];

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

    public static void clearBuildList() => mBuildList.Clear();

    static BuildData Shared(BuildData read)
    {
        if (mBuildList.Find(known => known.isEquip(read)) is { } shared) return shared;
        mBuildList.Add(read);
        return read;
    }

    static void Reset() => clearBuildList();
}
