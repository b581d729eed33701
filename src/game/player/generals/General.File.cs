/// <summary>Writes a general into the player's file, and reads him from it.</summary>
public sealed partial class General
{
    /// <summary>The least number of bytes that a general takes in the file: three numbers and three counts.</summary>
    internal const int LeastBytes = 6 * sizeof(int);

    public void saveData(BinaryWriter writer)
    {
        writer.Write(m_idx);
        writer.Write(Level);
        writer.Write(Exp);
        Write(writer, m_skillDataId);
        Write(writer, m_skillDataLv);
        writer.Write(m_commandKillDic.Count);
        foreach (var (type, kills) in m_commandKillDic)
        {
            writer.Write((int)type);
            writer.Write(kills);
        }
    }

    static void Write(BinaryWriter writer, int[] slots)
    {
        writer.Write(slots.Length);
        foreach (var value in slots) writer.Write(value);
    }

    /// <summary>Reads a general. If the table has changed, he gets at least the lowest level of his kind, and his own skill in place of one that no longer exists.</summary>
    /// <returns>The general; null if the table no longer has him.</returns>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static General? loadFromBinary(BinaryReader reader)
    {
        var general = new General();
        general.loadData(reader);
        if (!GameConfigData.mGeneralDatas.ContainsKey(general.m_idx)) return null;
        for (var slot = 0; slot < SkillSlots; slot++)
        {
            if (general.m_skillDataId[slot] is not -1 and var skill && !GameConfigData.mSkillConfig.ContainsKey(skill)) general.learnSkill(slot, general.Row.getSkillIdByIndx(slot));
            var highest = general.m_skillDataId[slot] is -1 ? int.MaxValue : GameConfigData.mSkillConfig[general.m_skillDataId[slot]].m_maxLv;
            general.m_skillDataLv[slot] = Math.Clamp(general.m_skillDataLv[slot], 0, highest);
        }
        general.RaiseToLeast();
        return general;
    }

    void loadData(BinaryReader reader)
    {
        m_idx = reader.ReadInt32();
        Level = reader.ReadInt32();
        Exp = reader.ReadInt32();
        if (!GameConfigData.mGeneralExpData.ContainsKey(Level) || Exp < 0) throw new InvalidDataException($"general {m_idx} has level {Level} and experience {Exp}");
        Read(reader, m_skillDataId);
        Read(reader, m_skillDataLv);
        for (var left = reader.ReadCount(2 * sizeof(int)); left > 0; left--)
        {
            var (type, kills) = ((pieces_type)reader.ReadInt32(), reader.ReadInt32());
            if (m_commandKillDic.ContainsKey(type)) m_commandKillDic[type] = kills;
        }
    }

    static void Read(BinaryReader reader, int[] slots)
    {
        var count = reader.ReadCount(sizeof(int));
        if (count > slots.Length) throw new InvalidDataException($"{count} skills do not fit into {slots.Length} slots");
        for (var slot = 0; slot < count; slot++) slots[slot] = reader.ReadInt32();
    }
}
