/// <summary>The player's progress in one task, in the form in which his file contains tasks of every kind.</summary>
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

    /// <summary>Replaces the progress in memory by what the file contains.</summary>
    /// <param name="exists">Tells whether the tables still contain a task. All others are left out.</param>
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
