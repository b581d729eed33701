using System.Text;

/// <summary>What the backup service stores for an account.</summary>
/// <param name="Save">The content of the player's file.</param>
/// <param name="Version">The text "version,", followed by the version of the game that wrote the file.</param>
public sealed record BackupPayload(byte[] Save, string Version)
{
    public byte[] ToBytes()
    {
        var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory, Encoding.UTF8);
        writer.Write((long)Save.Length);
        writer.Write(Save);
        writer.Write(Version);
        writer.Flush();
        return memory.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are no backup, or only a part of one. They must not replace the player's own file.</exception>
    public static BackupPayload Read(byte[] bytes)
    {
        try
        {
            using var reader = new BinaryReader(new MemoryStream(bytes), Encoding.UTF8);
            var length = reader.ReadInt64();
            if (length < 0 || length > bytes.Length - sizeof(long)) throw new InvalidDataException($"a backup of {length} bytes does not fit into the {bytes.Length} that arrived");
            return new(reader.ReadBytes((int)length), reader.ReadString());
        }
        catch (Exception exception) when (exception is EndOfStreamException or FormatException)
        {
            throw new InvalidDataException("a part of the backup is missing", exception);
        }
    }
}
