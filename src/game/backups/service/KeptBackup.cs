using System.Security.Cryptography;
using System.Text;

/// <summary>A backup as the service stores it. Everything is in one file, so that the description always fits the army.</summary>
/// <param name="Code">The code of the account, which the player's own folder keeps for his next computer. It is empty on a server, where it would be a key that others could find.</param>
/// <param name="Body">The bytes that were uploaded, and that a download returns.</param>
public sealed record KeptBackup(BackupFacts Facts, string Code, byte[] Body)
{
    const string Mark = "vorn backup 1";

    /// <summary>The content of the player's file.</summary>
    public byte[] Save => BackupPayload.Read(Body).Save;

    public byte[] ToBytes()
    {
        var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory, Encoding.UTF8);
        writer.Write(Mark);
        writer.Write(Facts.PlayTime);
        writer.Write(Facts.Saved.ToUnixTimeMilliseconds());
        writer.Write(Facts.Name);
        writer.Write(Code);
        writer.Write(Body.Length);
        writer.Write(Body);
        writer.Flush();
        var bytes = memory.ToArray();
        return [.. bytes, .. SHA256.HashData(bytes)];
    }

    /// <exception cref="InvalidDataException">The bytes are no backup, or a damaged one.</exception>
    public static KeptBackup Read(byte[] bytes)
    {
        var length = bytes.Length - SHA256.HashSizeInBytes;
        if (length < 0 || !SHA256.HashData(bytes.AsSpan(0, length)).AsSpan().SequenceEqual(bytes.AsSpan(length))) throw new InvalidDataException("it is not as it was written");
        using var reader = new BinaryReader(new MemoryStream(bytes, 0, length), Encoding.UTF8);
        if (reader.ReadString() != Mark) throw new InvalidDataException("it is no backup of this kind");
        var (playTime, saved, name, code) = (reader.ReadInt32(), DateTimeOffset.FromUnixTimeMilliseconds(reader.ReadInt64()), reader.ReadString(), reader.ReadString());
        var body = reader.ReadBytes(reader.ReadInt32());
        BackupPayload.Read(body);
        return new(new(playTime, saved, name), code, body);
    }
}
