/// <summary>Writes the tasks for new players into the player's file, and reads them from it.</summary>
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
