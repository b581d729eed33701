using System.Text;

public static class BinaryReaderExtensions
{
    /// <summary>Whether anything follows: later versions of a file add groups at its end.</summary>
    public static bool HasMore(this BinaryReader reader) => reader.BaseStream.Position < reader.BaseStream.Length;

    /// <summary>A reader of the next block: it begins with its length, and what is left of it at the end is skipped.</summary>
    public static BinaryReader ReadBlock(this BinaryReader reader) => new(new MemoryStream(FileUtils.ReadDataFromReader(reader)), Encoding.UTF8);

    /// <summary>How many records follow. A number that the rest of the file cannot hold is a fault of the file, not an order for memory.</summary>
    /// <param name="bytesEach">The least that one record takes.</param>
    public static int ReadCount(this BinaryReader reader, int bytesEach)
    {
        var count = reader.ReadInt32();
        var left = reader.BaseStream.Length - reader.BaseStream.Position;
        if (count < 0 || (long)count * bytesEach > left) throw new InvalidDataException($"{count} records do not fit into the {left} bytes that are left");
        return count;
    }
}
