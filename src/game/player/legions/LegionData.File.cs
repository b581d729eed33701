/// <summary>Writes a legion into the player's file or the file of a battle, and reads it from there.</summary>
public sealed partial class LegionData
{
    /// <summary>The least number of bytes that a legion takes in a file.</summary>
    internal const int LeastBytes = 8 * sizeof(int) + 1;

    public void saveToStream(BinaryWriter writer)
    {
        writer.Write(mId);
        writer.Write(mFlag);
        writer.Write(OwnName);
        foreach (var army in Armies)
        {
            writer.Write(army.mGeneralId);
            writer.Write(army.mSpecialTroopId);
        }
    }

    public static LegionData loadFromStream(BinaryReader reader)
    {
        var legion = new LegionData { mId = reader.ReadInt32(), mFlag = reader.ReadInt32(), mName = reader.ReadString() };
        foreach (var army in legion.Armies) (army.mGeneralId, army.mSpecialTroopId) = (reader.ReadInt32(), reader.ReadInt32());
        return legion;
    }
}
