using System.Text;

/// <summary>What the backup service keeps for an account.</summary>
/// <param name="Save">The player's file as it is stored.</param>
/// <param name="Version">"version," and the version of the game that wrote it.</param>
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

    /// <exception cref="InvalidDataException">What arrived is no backup, or not all of it. The player's own file must not give way to it.</exception>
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
