/// <summary>Writes a troop into the player's file, and reads it from there.</summary>
public sealed partial class SpecialTroop
{
    /// <summary>The least number of bytes that a troop takes in the file.</summary>
    internal const int LeastBytes = 13 * sizeof(int) + 5;

    /// <summary>A number in the files that has no meaning. It is only kept.</summary>
    static int m_saveID;

    int m_RecoverTime = Global.MaxReCoverTime;
    string m_CurReCoverTime = "1";

    static void Reset() => m_saveID = 0;

    public void writeToBinnary(BinaryWriter writer)
    {
        writer.Write(m_saveID);
        writer.Write(m_idx);
        writer.Write(m_name);
        writer.Write((byte)m_countryId);
        writer.Write(PiecesId);
        writer.Write(RankExp);
        writer.Write(m_sortIdx);
        writer.Write(troopData.m_exp);
        writer.Write(troopData.m_id);
        writer.Write(troopData.m_lv);
        writer.Write(troopData.m_exp);
        writer.Write(troopData.m_hpPercent);
        writer.Write(troopData.m_extraSkillLv.Count);
        foreach (var level in troopData.m_extraSkillLv) writer.Write(level);
        writer.Write(m_RecoverTime);
        writer.Write(m_IsReCoverState);
        writer.Write(m_OnPressReCoverTime);
        writer.Write(m_CurReCoverTime);
        writer.Write((int)troopClass);
    }

    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static SpecialTroop readFromBinnary(BinaryReader reader)
    {
        m_saveID = reader.ReadInt32();
        var (index, name, country) = (reader.ReadInt32(), reader.ReadString(), (CountryType)reader.ReadByte());
        var troop = new SpecialTroop(index, country, name, Known(reader.ReadInt32(), country))
        {
            RankExp = reader.ReadInt32(),
            m_sortIdx = reader.ReadInt32(),
        };
        reader.ReadInt32(); // the experience, which the file contains a second time
        troop.troopData = new(Known(reader.ReadInt32(), country))
        {
            m_lv = reader.ReadInt32(),
            m_exp = reader.ReadInt32(),
            m_hpPercent = reader.ReadSingle(),
            m_extraSkillLv = [.. Enumerable.Range(0, reader.ReadCount(sizeof(int))).Select(_ => Math.Max(reader.ReadInt32(), 0))],
        };
        if (!GameConfigData.mTroopExpData.ContainsKey(troop.getLevel()) || troop.getExp() < 0 || !float.IsFinite(troop.getHpPercent()))
            throw new InvalidDataException($"troop {index} has level {troop.getLevel()}, experience {troop.getExp()} and strength {troop.getHpPercent()}");
        troop.setHpPercent(Math.Min(troop.getHpPercent(), 1));
        troop.m_RecoverTime = reader.ReadInt32();
        troop.m_IsReCoverState = reader.ReadBoolean();
        troop.m_OnPressReCoverTime = reader.ReadString();
        troop.m_CurReCoverTime = reader.ReadString();
        troop.troopClass = (TroopClass)reader.ReadInt32();
        return troop;
    }

    /// <summary>The unit of a troop, if the table still has it; otherwise the first unit of its country. No troop may be left out, since legions and battles know troops by their index.</summary>
    static int Known(int piecesId, CountryType country)
    {
        if (GameConfigData.mPiecesConfig.ContainsKey(piecesId)) return piecesId;
        return GameConfigData.getPieceIdsByCountry((int)country) is [var first, ..] ? first : throw new InvalidDataException($"there is no unit {piecesId}");
    }
}
