/// <summary>The places of the seven-day activity in the player's file.</summary>
public sealed partial class SevenDayActivityManager
{
    const int mSavedVersion = 101;

    public static void initData() { }
    public static void ResetExtraDayData() { }
    public static void flushTime() { }
    public static void onPassLevel(int levelId, BoardData battle) { }
    public static void onGetLevelStar(int more) { }
    public static void onAddGeneral() { }
    public static void onAddTroop() { }

    public static void saveToStream(BinaryWriter writer)
    {
        writer.Write(mSavedVersion);
        writer.WriteDate(World.Current.Clock.Now);
        EmptyGroup.Write(writer, 2);
    }

    public static void initFromStream(BinaryReader reader) => ReadWithoutSet(reader);

    public static void ReadWithoutSet(BinaryReader reader)
    {
        reader.ReadInt32();
        reader.ReadDate();
        EmptyGroup.Read(reader, 2);
    }

    public static void SaveToStream_1(BinaryWriter writer)
    {
        writer.Write(0);
        writer.Write(false);
        writer.WriteDate(World.Current.Clock.Now);
    }

    public static void InitFromStream_1(BinaryReader reader) => ReadWithoutSet_1(reader);

    public static void ReadWithoutSet_1(BinaryReader reader) => _ = (reader.ReadInt32(), reader.ReadBoolean(), reader.ReadDate());
}
