using System.Text;

public static class BinaryReaderExtensions
{
    /// <summary>True when more data follow in the file. Later versions of the game add groups at its end, which older files lack.</summary>
    public static bool HasMore(this BinaryReader reader) => reader.BaseStream.Position < reader.BaseStream.Length;

    /// <summary>Opens a reader for the next block alone. The block begins with its length, so everything in it that is not read is skipped.</summary>
    public static BinaryReader ReadBlock(this BinaryReader reader) => new(new MemoryStream(FileUtils.ReadDataFromReader(reader)), Encoding.UTF8);

    /// <summary>Reads how many records follow. A number that the rest of the file cannot hold means a damaged file, and throws an exception before memory is reserved.</summary>
    /// <param name="bytesEach">The least number of bytes that one record takes.</param>
    public static int ReadCount(this BinaryReader reader, int bytesEach)
    {
        var count = reader.ReadInt32();
        var left = reader.BaseStream.Length - reader.BaseStream.Position;
        if (count < 0 || (long)count * bytesEach > left) throw new InvalidDataException($"{count} records do not fit into the {left} bytes that are left");
        return count;
    }
}
