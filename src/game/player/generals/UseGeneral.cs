/// <summary>A general who takes part in a saved battle, with the level where he fights.</summary>
public sealed record UseGeneral(int m_id, CountryType m_country, int m_levelId, game_ChapterState m_chapter)
{
    internal const int Bytes = 2 * sizeof(int) + 2;

    public void saveData(BinaryWriter writer)
    {
        writer.Write(m_id);
        writer.Write((byte)m_country);
        writer.Write(m_levelId);
        writer.Write((byte)m_chapter);
    }

    public static UseGeneral loadData(BinaryReader reader) =>
        new(reader.ReadInt32(), (CountryType)reader.ReadByte(), reader.ReadInt32(), (game_ChapterState)reader.ReadByte());
}
