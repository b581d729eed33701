using System.Runtime.CompilerServices;

/// <summary>One walk through a battle file, or through one of the blocks in it. Whatever is read takes effect: a new record is filled.</summary>
public sealed class BattleFileWalk : FileWalk, IDisposable
{
    readonly BinaryWriter? writer;
    readonly BinaryReader? reader;

    /// <summary>Where the block begins that is being written.</summary>
    readonly long start;

    BattleFileWalk(BinaryWriter? writer, BinaryReader? reader, List<BuildData> ties) : base(writer, reader, sets: reader != null) =>
        (this.writer, this.reader, Ties, start) = (writer, reader, ties, writer?.BaseStream.Position ?? 0);

    public static BattleFileWalk Writing(BinaryWriter writer) => new(writer, null, []);

    /// <param name="ties">Constructions that were read from the same file before.</param>
    public static BattleFileWalk Reading(BinaryReader reader, List<BuildData>? ties = null) => new(null, reader, ties ?? []);

    /// <summary>Builders and their sites, so that both get the same object again.</summary>
    public List<BuildData> Ties { get; }

    /// <summary>
    /// What follows up to the end of the using block stands behind its length. Readers skip what a longer one adds, so later versions may add to its end.
    /// </summary>
    public BattleFileWalk Block()
    {
        if (reader != null) return new(null, reader.ReadBlock(), Ties);
        var block = new BattleFileWalk(writer, null, Ties);
        writer!.Write(0);
        return block;
    }

    /// <summary>Ends a block.</summary>
    public void Dispose()
    {
        reader?.Dispose();
        if (writer?.BaseStream is not { } stream) return;
        var end = stream.Position;
        stream.Position = start;
        writer.Write((int)(end - start) - sizeof(int));
        stream.Position = end;
    }

    /// <summary>What the file says in place of the given answer.</summary>
    public bool Is(bool answer)
    {
        Value(ref answer);
        return answer;
    }

    /// <summary>One of an enumeration, by its number.</summary>
    public void Kind<T>(ref T kind) where T : struct, Enum
    {
        var number = Unsafe.BitCast<T, int>(kind);
        Value(ref number);
        kind = Unsafe.BitCast<int, T>(number);
    }

    /// <summary>A list of numbers, whatever there was before.</summary>
    public void Value(ref int[] numbers)
    {
        if (writer != null) writer.WriteNumbers(numbers);
        else numbers = reader!.ReadNumbers();
    }

    /// <summary>What somebody else knows how to write and to read.</summary>
    public void Part(Action<BinaryWriter> write, Action<BinaryReader> read)
    {
        if (writer != null) write(writer);
        else read(reader!);
    }

    /// <summary>How many records there are, then each of them.</summary>
    /// <param name="leastBytes">The least that one takes.</param>
    /// <param name="walk">Goes through one of them.</param>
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
    /// <param name="begin">Makes a new one.</param>
    public void Records<T>(ref T[] records, int leastBytes, Func<T> begin, Action<BattleFileWalk, T> walk)
    {
        var count = Count(records.Length, leastBytes);
        if (Sets) records = new T[count];
        for (var i = 0; i < count; i++) walk(this, Sets ? records[i] = begin() : records[i]);
    }
}
