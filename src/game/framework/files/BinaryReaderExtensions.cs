public static class BinaryReaderExtensions
{
    /// <summary>Whether anything follows: later versions of a file add groups at its end.</summary>
    public static bool HasMore(this BinaryReader reader) => reader.BaseStream.Position < reader.BaseStream.Length;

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
