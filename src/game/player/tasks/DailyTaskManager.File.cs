/// <summary>Writes the daily tasks into the player's file, and reads them from it.</summary>
public sealed partial class DailyTaskManager
{
    const int mSavedVersion = 100;

    /// <summary>
    /// The fields carry no names in the file, so both readers below must take them in exactly this
    /// order.
    /// </summary>
    public void saveToStream(BinaryWriter writer)
    {
        writer.Write(mSavedVersion);
        writer.WriteDate(mLastTime);
        writer.Write(SustainDay);
        writer.Write(WeekStartDay);
        TaskRecord.Write(writer, mTaskValues, mReceivedIdxs);
    }

    public void initFromStream(BinaryReader reader)
    {
        // Read only to move past it; no branch depends on the version.
        reader.ReadInt32();
        (mLastTime, SustainDay, WeekStartDay) = (reader.ReadDate(), reader.ReadInt32(), reader.ReadInt32());
        // The ids are tested against the task table, which must therefore be loaded first.
        TaskRecord.Use(TaskRecord.Read(reader), mTaskValues, mReceivedIdxs, GameConfigData.mDailyTaskConfig.ContainsKey);
    }

    /// <summary>
    /// Moves the reader past the same fields, leaving present progress untouched.
    /// </summary>
    public void ReadWithoutSet(BinaryReader reader)
    {
        reader.ReadInt32();
        _ = (reader.ReadDate(), reader.ReadInt32(), reader.ReadInt32());
        TaskRecord.Read(reader);
    }
}
