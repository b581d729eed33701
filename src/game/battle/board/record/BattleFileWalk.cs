using System.Runtime.CompilerServices;

/// <summary>
/// Reads or writes a battle file, or a block inside one: the same code serves both, so that they cannot differ. When reading, the values are stored
/// in a new record.
/// </summary>
public sealed class BattleFileWalk : FileWalk, IDisposable
{
    readonly BinaryWriter? writer;
    readonly BinaryReader? reader;

    /// <summary>The position in the file where the present block begins.</summary>
    readonly long start;

    BattleFileWalk(BinaryWriter? writer, BinaryReader? reader, List<BuildData> ties) : base(writer, reader, sets: reader != null) =>
        (this.writer, this.reader, Ties, start) = (writer, reader, ties, writer?.BaseStream.Position ?? 0);

    public static BattleFileWalk Writing(BinaryWriter writer) => new(writer, null, []);

    /// <param name="ties">Constructions that were read from this file before, to connect builders with their buildings.</param>
    public static BattleFileWalk Reading(BinaryReader reader, List<BuildData>? ties = null) => new(null, reader, ties ?? []);

    /// <summary>The constructions that were read so far. A builder and his unfinished building share one, so both must get the same object again.</summary>
    public List<BuildData> Ties { get; }

    /// <summary>
    /// Begins a block, which ends with the using block. Its length stands before it in the file: readers skip what they do not know at its end, so
    /// later versions may add something there.
    /// </summary>
    public BattleFileWalk Block()
    {
        if (reader != null) return new(null, reader.ReadBlock(), Ties);
        var block = new BattleFileWalk(writer, null, Ties);
        writer!.Write(0);
        return block;
    }

    /// <summary>Ends the block, and writes its length before it.</summary>
    public void Dispose()
    {
        reader?.Dispose();
        if (writer?.BaseStream is not { } stream) return;
        var end = stream.Position;
        stream.Position = start;
        writer.Write((int)(end - start) - sizeof(int));
        stream.Position = end;
    }

    /// <summary>Reads or writes a yes-or-no value, and returns what the file says.</summary>
    public bool Is(bool answer)
    {
        Value(ref answer);
        return answer;
    }

    /// <summary>Reads or writes a value of an enumeration as a number.</summary>
    public void Kind<T>(ref T kind) where T : struct, Enum
    {
        var number = Unsafe.BitCast<T, int>(kind);
        Value(ref number);
        kind = Unsafe.BitCast<int, T>(number);
    }

    /// <summary>Reads or writes a list of numbers. When reading, a new list replaces the old one.</summary>
    public void Value(ref int[] numbers)
    {
        if (writer != null) writer.WriteNumbers(numbers);
        else numbers = reader!.ReadNumbers();
    }

    /// <summary>Reads or writes a part of the file with separate functions for both.</summary>
    public void Part(Action<BinaryWriter> write, Action<BinaryReader> read)
    {
        if (writer != null) write(writer);
        else read(reader!);
    }

    /// <summary>Reads or writes a list of records: their number first, then each of them.</summary>
    /// <param name="leastBytes">The fewest bytes that one record takes. A damaged file cannot make the game expect more records than fit.</param>
    /// <param name="walk">Reads or writes the fields of one record.</param>
    public void Records<T>(List<T> records, int leastBytes, Action<BattleFileWalk, T> walk) where T : class, new()
    {
        var count = Count(records.Count, leastBytes);
        for (var i = 0; i < count; i++)
        {
            var record = Sets ? new() : records[i];
            walk(this, record);
            if (Sets) records.Add(record);
        }
    }

    /// <inheritdoc cref="Records{T}(List{T}, int, Action{BattleFileWalk, T})"/>
    /// <param name="begin">Creates an empty record to read into.</param>
    public void Records<T>(ref T[] records, int leastBytes, Func<T> begin, Action<BattleFileWalk, T> walk)
    {
        var count = Count(records.Length, leastBytes);
        if (Sets) records = new T[count];
        for (var i = 0; i < count; i++) walk(this, Sets ? records[i] = begin() : records[i]);
    }
}
