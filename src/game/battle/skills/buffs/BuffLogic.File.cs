/// <summary>The buffs' place in the record of their unit.</summary>
public sealed partial class BuffLogic
{
    public void SaveBuff(BinaryWriter writer)
    {
        Save(buffDic, writer);
        Save(auraBuffDic, writer);
    }

    public static BuffLogic LoadBuff(BinaryReader reader)
    {
        var buffs = new BuffLogic();
        Load(buffs.buffDic, reader);
        Load(buffs.auraBuffDic, reader);
        return buffs;
    }

    static void Save(OrderedDictionary<int, List<BuffData>> table, BinaryWriter writer)
    {
        writer.Write(table.Count);
        foreach (var (effect, entries) in table)
        {
            writer.Write(effect);
            writer.Write(entries.Count);
            foreach (var entry in entries)
            {
                writer.Write(entry.Id);
                writer.Write(entry.skillID);
                writer.Write(entry.pos);
                writer.Write(entry.Turn);
                writer.Write(entry.BuffLevel);
                writer.Write(entry.BuffStack);
            }
        }
    }

    static void Load(OrderedDictionary<int, List<BuffData>> table, BinaryReader reader)
    {
        for (var left = reader.ReadCount(2 * sizeof(int)); left > 0; left--)
        {
            var effect = reader.ReadInt32();
            var entries = new List<BuffData>();
            for (var more = reader.ReadCount(BuffData.FileSize); more > 0; more--)
                entries.Add(new()
                {
                    Id = reader.ReadInt32(),
                    skillID = reader.ReadInt32(),
                    pos = reader.ReadInt32(),
                    Turn = reader.ReadSingle(),
                    BuffLevel = reader.ReadInt32(),
                    BuffStack = reader.ReadInt32(),
                });
            if (entries.Count > 0) table[effect] = entries;
        }
    }
}
