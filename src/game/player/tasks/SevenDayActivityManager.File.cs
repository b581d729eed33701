/// <summary>Writes the state of the seven-day activity into the player's file, and reads it from there.</summary>
public static partial class SevenDayActivityManager
{
    const int mSavedVersion = 101, FirstVersion = 100;

    public static void saveToStream(BinaryWriter writer)
    {
        writer.Write(mSavedVersion);
        writer.WriteDate(GetFirstTime);
        writer.Write(OpenDay);
        writer.Write(mTaskValues.Count);
        foreach (var (task, value) in mTaskValues)
        {
            writer.Write(task);
            writer.Write(value);
            writer.Write(isReceivedReward(task));
        }
    }

    public static void initFromStream(BinaryReader reader)
    {
        mTaskValues.Clear();
        mReceivedIdxs.Clear();
        var version = reader.ReadInt32();
        (GetFirstTime, OpenDay) = (reader.ReadDate(), reader.ReadInt32());
        for (var left = reader.ReadCount(2 * sizeof(int) + 1); left > 0; left--)
        {
            var (task, value, isReceived) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadBoolean());
            if (!GameConfigData.mSevenDayConfig.ContainsKey(task)) continue;
            mTaskValues[task] = value;
            if (isReceived) mReceivedIdxs.Add(task);
        }
        if (version != FirstVersion) return;
        // This file is from a version with other tasks. The activity begins anew, and counts what the player has already reached.
        mTaskValues.Clear();
        mReceivedIdxs.Clear();
        initData();
        caclHadCompletedTask();
    }

    /// <summary>Checks this part of the file. The state of the activity does not change.</summary>
    public static void ReadWithoutSet(BinaryReader reader)
    {
        _ = (reader.ReadInt32(), reader.ReadDate(), reader.ReadInt32());
        for (var left = reader.ReadCount(2 * sizeof(int) + 1); left > 0; left--) _ = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadBoolean());
    }

    public static void SaveToStream_1(BinaryWriter writer)
    {
        writer.Write(ExtraDay);
        writer.Write(mIsReOpenSevenDayTask);
        writer.WriteDate(GetLastOpenExtraTime);
    }

    public static void InitFromStream_1(BinaryReader reader) => (ExtraDay, mIsReOpenSevenDayTask, GetLastOpenExtraTime) = (reader.ReadInt32(), reader.ReadBoolean(), reader.ReadDate());

    public static void ReadWithoutSet_1(BinaryReader reader) => _ = (reader.ReadInt32(), reader.ReadBoolean(), reader.ReadDate());
}
