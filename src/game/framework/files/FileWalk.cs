/// <summary>
/// Writes or reads a file: one description of its layout serves both directions. What only the player's file or only the file of a battle needs
/// stands in <see cref="PlayerFileWalk"/> and <see cref="BattleFileWalk"/>.
/// </summary>
/// <param name="sets">True when the values that are read change the game. False only checks the file.</param>
public abstract class FileWalk(BinaryWriter? writer, BinaryReader? reader, bool sets)
{
    /// <summary>True when the values that are read change the game. False only checks the file.</summary>
    public bool Sets => sets;

    /// <summary>True when the file contains the next group of values. Older versions of the game wrote fewer groups.</summary>
    public bool HasGroup => reader?.HasMore() ?? true;

    public void Value(ref int value)
    {
        if (writer != null) writer.Write(value);
        else Keep(ref value, reader!.ReadInt32());
    }

    public void Value(ref long value)
    {
        if (writer != null) writer.Write(value);
        else Keep(ref value, reader!.ReadInt64());
    }

    public void Value(ref byte value)
    {
        if (writer != null) writer.Write(value);
        else Keep(ref value, reader!.ReadByte());
    }

    public void Value(ref float value)
    {
        if (writer != null) writer.Write(value);
        else Keep(ref value, reader!.ReadSingle());
    }

    /// <summary>Writes or reads a number that the game knows more precisely than the file. Reading changes it only when the rounded numbers differ.</summary>
    public void Rounded(ref double value)
    {
        var kept = (float)value;
        Value(ref kept);
        if (kept != (float)value) value = kept;
    }

    public void Value(ref bool value)
    {
        if (writer != null) writer.Write(value);
        else Keep(ref value, reader!.ReadBoolean());
    }

    public void Value(ref string value) => Keep(ref value, Text(value));

    public void Value(ref DateTime value)
    {
        if (writer != null) writer.WriteDate(value);
        else Keep(ref value, reader!.ReadDate());
    }

    /// <summary>Writes or reads a text. Returns the text in the file, also when values are only checked.</summary>
    public string Text(string toWrite)
    {
        writer?.Write(toWrite);
        return reader?.ReadString() ?? toWrite;
    }

    protected void Keep<T>(ref T value, T read)
    {
        if (sets) value = read;
    }

    /// <summary>Writes or reads an array. A shorter one in the file leaves the last values as they are; a longer one means a damaged file.</summary>
    public void Places(int[] places, int least = int.MinValue)
    {
        for (int i = 0, count = Count(places.Length, sizeof(int), places.Length); i < count; i++)
        {
            var value = places[i];
            if (writer != null) writer.Write(value);
            else if ((value = reader!.ReadInt32()) < least) throw new InvalidDataException($"{value} is no number for place {i}");
            if (sets) places[i] = value;
        }
    }

    public void Places(bool[] places)
    {
        for (int i = 0, count = Count(places.Length, sizeof(bool), places.Length); i < count; i++) Value(ref places[i]);
    }

    /// <summary>Writes or reads a list of ids. Those that are read are added to the list, each only once.</summary>
    public void Ids(List<int> ids) => Numbers(ids, id =>
    {
        if (!ids.Contains(id)) ids.Add(id);
    });

    /// <summary>Writes or reads a list of numbers. Those that are read replace the present ones.</summary>
    public void List(List<int> numbers)
    {
        if (sets) numbers.Clear();
        Numbers(numbers, numbers.Add);
    }

    void Numbers(List<int> numbers, Action<int> keep)
    {
        var count = Count(numbers.Count, sizeof(int));
        for (var i = 0; i < count; i++)
            if (writer != null) writer.Write(numbers[i]);
            else if (reader!.ReadInt32() is var number && sets) keep(number);
    }

    public void Map(OrderedDictionary<int, int> map) => Map(map, sizeof(int), static (writer, value) => writer.Write(value), static reader => reader.ReadInt32());
    public void Map(OrderedDictionary<int, float> map) => Map(map, sizeof(float), static (writer, value) => writer.Write(value), static reader => reader.ReadSingle());

    /// <summary>Writes or reads lists by their keys. All lists must have this length.</summary>
    public void Map(OrderedDictionary<int, List<int>> map, int length) => Map(map, sizeof(int) * (1 + length), static (writer, list) =>
    {
        writer.Write(list.Count);
        foreach (var entry in list) writer.Write(entry);
    }, reader => reader.ReadCount(sizeof(int)) is var count && count == length ? [.. Enumerable.Range(0, count).Select(_ => reader.ReadInt32())]
        : throw new InvalidDataException($"there are {count} entries in place of {length}"));

    void Map<T>(OrderedDictionary<int, T> map, int bytesEach, Action<BinaryWriter, T> write, Func<BinaryReader, T> read)
    {
        var count = Count(map.Count, sizeof(int) + bytesEach);
        if (writer != null)
        {
            foreach (var (key, value) in map)
            {
                writer.Write(key);
                write(writer, value);
            }
            return;
        }
        if (sets) map.Clear();
        var seen = sets ? null : new HashSet<int>(count);
        for (var i = 0; i < count; i++)
        {
            var (key, value) = (reader!.ReadInt32(), read(reader));
            if (!(seen?.Add(key) ?? map.TryAdd(key, value))) throw new InvalidDataException($"{key} is there twice");
        }
    }

    /// <summary>Writes or reads how many records follow. More than the file can hold, or than there are places, means a damaged file.</summary>
    public int Count(int present, int bytesEach, int places = int.MaxValue)
    {
        if (writer != null)
        {
            writer.Write(present);
            return present;
        }
        var count = reader!.ReadCount(bytesEach);
        return count <= places ? count : throw new InvalidDataException($"there are {count} entries for {places} places");
    }
}
