using System.Text;

/// <summary>
/// Collects the content of a file in memory. Only <see cref="Save"/> and <see cref="Close"/> write it to the disk. Leaving a "using" block does not, so a fault before
/// them leaves the old file as it was.
/// </summary>
public sealed class FileWriter(string path) : BinaryWriter(new MemoryStream(), Encoding.UTF8)
{
    public void Save()
    {
        Flush();
        SafeFile.Write(path, ((MemoryStream)OutStream).ToArray());
    }

    public override void Close()
    {
        if (OutStream.CanWrite) Save();
        base.Close();
    }
}
