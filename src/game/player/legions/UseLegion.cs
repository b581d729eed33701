/// <summary>A legion that takes part in a battle. In the endless mode it has no chapter and no level.</summary>
public sealed record UseLegion(int m_idx, game_ChapterState State, int m_levelId)
{
    internal const int Bytes = 3 * sizeof(int);

    public void saveData(BinaryWriter writer)
    {
        writer.Write(m_idx);
        writer.Write((int)State);
        writer.Write(m_levelId);
    }

    public static UseLegion loadData(BinaryReader reader) => new(reader.ReadInt32(), (game_ChapterState)reader.ReadInt32(), reader.ReadInt32());
}
