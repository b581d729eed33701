/// <summary>Writes the generals into the player's file, and reads them from it.</summary>
public sealed partial class GeneralManager
{
    public void writeWithBinary(BinaryWriter writer)
    {
        writer.Write(mGeneralDatas.Count);
        foreach (var general in mGeneralDatas.Values) general.saveData(writer);
        writer.Write(mUseGeneralDatas.Count);
        foreach (var used in mUseGeneralDatas.Values) used.saveData(writer);
    }

    public void readWithBinary(BinaryReader reader) => Read(reader, this);

    /// <summary>Checks this part of the file. The player's generals do not change.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public void ReadWithBinaryWithoutSet(BinaryReader reader) => Read(reader, new());

    static void Read(BinaryReader reader, GeneralManager into)
    {
        for (var left = reader.ReadCount(General.LeastBytes); left > 0; left--)
            if (General.loadFromBinary(reader) is { } general && !into.mGeneralDatas.TryAdd(general.m_idx, general)) throw new InvalidDataException($"general {general.m_idx} is there twice");
        for (var left = reader.ReadCount(UseGeneral.Bytes); left > 0; left--)
            if (UseGeneral.loadData(reader) is var used) into.mUseGeneralDatas.TryAdd(used.m_id, used);
    }

    public void clearGenaralDatas() => mGeneralDatas.Clear();
    public void clearUseGenaralDatas() => mUseGeneralDatas.Clear();
}
