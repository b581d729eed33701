/// <summary>Writes the player's troops into his file, and reads them from it.</summary>
public sealed partial class SpecialTroopManager
{
    public void WriteBinary(BinaryWriter writer)
    {
        writer.Write(mTroopDatas.Count);
        foreach (var troop in mTroopDatas) troop.writeToBinnary(writer);
        writer.Write(mUseTroopDatas.Count);
        foreach (var used in mUseTroopDatas) used.saveData(writer);
        writer.Write(mTroopSlotCount.Count);
        foreach (var (country, slots) in mTroopSlotCount)
        {
            writer.Write((int)country);
            writer.Write(slots);
        }
    }

    public void Read(BinaryReader reader) => Read(reader, this);

    /// <summary>Checks this part of the file. The player's troops do not change.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public void ReadWithoutSet(BinaryReader reader) => Read(reader, new());

    static void Read(BinaryReader reader, SpecialTroopManager into)
    {
        for (var left = reader.ReadCount(SpecialTroop.LeastBytes); left > 0; left--)
        {
            var troop = SpecialTroop.readFromBinnary(reader);
            if (troop.m_idx != into.mTroopDatas.Count) throw new InvalidDataException($"troop {troop.m_idx} stands in place {into.mTroopDatas.Count}");
            into.mTroopDatas.Add(troop);
        }
        for (var left = reader.ReadCount(UseTroop.Bytes); left > 0; left--) into.mUseTroopDatas.Add(UseTroop.loadData(reader));
        for (var left = reader.ReadCount(2 * sizeof(int)); left > 0; left--)
            if (!into.mTroopSlotCount.TryAdd((CountryType)reader.ReadInt32(), reader.ReadInt32())) throw new InvalidDataException("a country has its slots twice");
    }

    /// <summary>Removes all the player's troops, despite the name. <see cref="ClearTroopDatas"/> only frees those that take part in a battle.</summary>
    public void ClearUseTroopDatas() => mTroopDatas.Clear();
    public void ClearTroopDatas() => mUseTroopDatas.Clear();
    public void ClearSlotCount() => mTroopSlotCount.Clear();
}
