using System.Text;

/// <summary>
/// Collects a file in memory. Only <see cref="Save"/> puts it on the disk: a fault while writing leaves the old file as it was.
/// </summary>
public sealed class FileWriter(string path) : BinaryWriter(new MemoryStream(), Encoding.UTF8)
{
    public void Save()
    {
        Flush();
        SafeFile.Write(path, ((MemoryStream)OutStream).ToArray());
    }
}
