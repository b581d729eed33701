/// <summary>How far the player is with one task, as his file keeps it for tasks of every sort.</summary>
public readonly record struct TaskRecord(int Id, int Value, bool IsReceived)
{
    const int Bytes = 2 * sizeof(int) + sizeof(bool);

    public static void Write(BinaryWriter writer, OrderedDictionary<int, int> values, List<int> received)
    {
        writer.Write(values.Count);
        foreach (var (id, value) in values)
        {
            writer.Write(id);
            writer.Write(value);
            writer.Write(received.Contains(id));
        }
    }

    public static TaskRecord[] Read(BinaryReader reader)
    {
        var records = new TaskRecord[reader.ReadCount(Bytes)];
        for (var i = 0; i < records.Length; i++) records[i] = new(reader.ReadInt32(), reader.ReadInt32(), reader.ReadBoolean());
        return records;
    }

    /// <summary>Takes the place of what was there.</summary>
    /// <param name="exists">Tasks that the tables no longer have are left out.</param>
    public static void Use(TaskRecord[] records, OrderedDictionary<int, int> values, List<int> received, Predicate<int> exists)
    {
        values.Clear();
        received.Clear();
        foreach (var record in records)
        {
            if (!exists(record.Id) || !values.TryAdd(record.Id, record.Value)) continue;
            if (record.IsReceived) received.Add(record.Id);
        }
    }
}
