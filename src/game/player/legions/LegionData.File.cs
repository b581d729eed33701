/// <summary>The legion's place in the player's save and in battle files.</summary>
public sealed partial class LegionData
{
    public void saveToStream(BinaryWriter writer)
    {
        writer.Write(mId);
        writer.Write(mFlag);
        writer.Write(mName);
        foreach (var army in (ReadOnlySpan<ArmyData>)[mMainArmy, mViceArmyFirst, mViceArmySecond])
        {
            writer.Write(army.mGeneralId);
            writer.Write(army.mSpecialTroopId);
        }
    }

    public static LegionData loadFromStream(BinaryReader reader) => new()
    {
        mId = reader.ReadInt32(),
        mFlag = reader.ReadInt32(),
        mName = reader.ReadString(),
        mMainArmy = ReadArmy(reader),
        mViceArmyFirst = ReadArmy(reader),
        mViceArmySecond = ReadArmy(reader),
    };

    static ArmyData ReadArmy(BinaryReader reader) => new() { mGeneralId = reader.ReadInt32(), mSpecialTroopId = reader.ReadInt32() };
}
