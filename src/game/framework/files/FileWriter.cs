using System.Text;

/// <summary>
/// Collects the content of a file in memory. Only <see cref="Save"/> writes it to the disk, so a fault before that leaves the old file as it was.
/// </summary>
public sealed class FileWriter(string path) : BinaryWriter(new MemoryStream(), Encoding.UTF8)
{
    public void Save()
    {
        Flush();
        SafeFile.Write(path, ((MemoryStream)OutStream).ToArray());
    }
}
