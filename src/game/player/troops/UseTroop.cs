/// <summary>A troop that takes part in a saved battle.</summary>
public sealed record UseTroop(int m_idx, CountryType m_country, int m_levelId)
{
    internal const int Bytes = 2 * sizeof(int) + 1;

    public void saveData(BinaryWriter writer)
    {
        writer.Write(m_idx);
        writer.Write((byte)m_country);
        writer.Write(m_levelId);
    }

    public static UseTroop loadData(BinaryReader reader) => new(reader.ReadInt32(), (CountryType)reader.ReadByte(), reader.ReadInt32());
}
