/// <summary>Writes the sciences into the player's file, and reads them from it.</summary>
public static partial class ScienceManager
{
    /// <summary>The number with which this part of the file begins. Older files begin with the number of sciences instead, and contain no levels.</summary>
    const int mVersion = 10000;

    public static void writeWithBinary(BinaryWriter writer)
    {
        writer.Write(mVersion);
        writer.Write(m_playerScienceDic.Count);
        foreach (var id in m_playerScienceDic) writer.Write(id);
        writer.Write(mLevelUpScienceDic.Count);
        foreach (var (id, level) in mLevelUpScienceDic)
        {
            writer.Write(id);
            writer.Write(level);
        }
    }

    public static void readWithBinary(BinaryReader reader)
    {
        var (sciences, levels) = Read(reader);
        clearAllScience();
        mLevelUpScienceDic.Clear();
        // Sciences that the tables no longer contain are left out. One of them would break every question about sciences.
        m_playerScienceDic.AddRange(sciences.Where(GameConfigData.mScienceData.ContainsKey).Distinct());
        foreach (var (id, level) in levels)
            if (GameConfigData.mScienceData.ContainsKey(id)) mLevelUpScienceDic[id] = level;
    }

    public static void ReadWithBinaryWithoutSet(BinaryReader reader) => Read(reader);

    static (int[] Sciences, (int Id, int Level)[] Levels) Read(BinaryReader reader)
    {
        var first = reader.ReadInt32();
        if (first != mVersion) reader.BaseStream.Position -= sizeof(int);
        var sciences = new int[reader.ReadCount(sizeof(int))];
        for (var i = 0; i < sciences.Length; i++) sciences[i] = reader.ReadInt32();
        var levels = new (int, int)[first == mVersion ? reader.ReadCount(2 * sizeof(int)) : 0];
        for (var i = 0; i < levels.Length; i++) levels[i] = (reader.ReadInt32(), reader.ReadInt32());
        return (sciences, levels);
    }
}
