using System.Text;

/// <summary>
/// Collects the content of a file in memory. Only <see cref="Save"/> and <see cref="Close"/> write it to the disk. Leaving a "using" block does not, so a fault before
/// them leaves the old file as it was.
/// </summary>
public sealed class FileWriter(string path) : BinaryWriter(new MemoryStream(), Encoding.UTF8)
{
    byte[]? stored;

    public void Save()
    {
        Flush();
        var content = ((MemoryStream)OutStream).ToArray();
        // Whoever saves and then closes would lose the older version beside the file, because the same content would take its place.
        if (stored != null && content.AsSpan().SequenceEqual(stored)) return;
        SafeFile.Write(path, content);
        stored = content;
    }

    public override void Close()
    {
        if (OutStream.CanWrite) Save();
        base.Close();
    }
}
