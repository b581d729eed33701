/// <summary>The place of the tasks of new players in the player's file.</summary>
public static partial class NovicePlayerTaskManager
{
    static int mSavedVersion = 1;

    public static void SaveToStream(BinaryWriter writer)
    {
        writer.Write(mSavedVersion);
        TaskRecord.Write(writer, mTaskValues, mReceivedIdxs);
    }

    public static void LoadFromStream(BinaryReader reader)
    {
        mSavedVersion = reader.ReadInt32();
        TaskRecord.Use(TaskRecord.Read(reader), mTaskValues, mReceivedIdxs, GameConfigData.mNovicePlayerTask.ContainsKey);
    }

    public static void LoadFromStreamWithoutSet(BinaryReader reader)
    {
        reader.ReadInt32();
        TaskRecord.Read(reader);
    }
}
