/// <summary>A legion that is away in a battle, or in the endless mode without a chapter and a level.</summary>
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
