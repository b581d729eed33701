using System.Buffers.Binary;
using System.Text;

/// <summary>Files of the player and of the game, by full path.</summary>
public static partial class FileUtils
{
    public static bool fileExists(string path) => File.Exists(path);

    /// <summary>A writer for a whole file. What was written reaches the disk with <see cref="FileWriter.Save"/> and replaces the old file at once, or not at all.</summary>
    [Outside] public static FileWriter CreateFileWithBinary(string path) => new(path);

    /// <summary>The file opened for reading; none when there is none.</summary>
    [Outside] public static Stream? getFileStream(string path) => File.Exists(path) ? File.OpenRead(path) : null;

    /// <summary>The whole file; none when there is none.</summary>
    public static byte[]? getFileBinaryData(string path) => File.Exists(path) ? HeldFile.Read(path) : null;

    [Outside] public static string? GetTxtFileContent(string path) => File.Exists(path) ? File.ReadAllText(path, Encoding.UTF8) : null;

    /// <summary>Writes a text and a line end into a file of a folder, which is made when it is missing.</summary>
    [Outside] public static void WriteFileByStr(string folder, string name, string text)
    {
        createDir(folder);
        WriteFileByStr(Path.Combine(folder, Folders.Inside(name)), text);
    }

    public static void WriteFileByStr(string path, string text)
    {
        var isNew = !File.Exists(path);
        SafeFile.Write(path, Encoding.UTF8.GetBytes(text + "\n"));
        if (isNew) World.Current.Log.Info("文件创建成功!");
    }

    [Outside] public static void DeleteFile(string path) => File.Delete(path);

    [Outside] public static bool fileMoveTo(string path, string target)
    {
        if (!File.Exists(path)) return false;
        File.Move(path, target);
        return true;
    }

    /// <summary>Writes the stream's whole content, wherever it stands, behind its length, so that readers can skip it.</summary>
    public static void WriteDataToWriter(BinaryWriter writer, MemoryStream content)
    {
        using (content)
        {
            writer.Write((int)content.Length);
            content.WriteTo(writer.BaseStream);
        }
    }

    /// <summary>Reads what <see cref="WriteDataToWriter"/> wrote. A length below 0 or beyond the end is a fault of the file.</summary>
    public static byte[] ReadDataFromReader(BinaryReader reader)
    {
        var length = reader.ReadInt32();
        if (length < 0 || length > reader.BaseStream.Length - reader.BaseStream.Position) throw new InvalidDataException($"a record of {length} bytes does not fit into its file");
        return reader.ReadBytes(length);
    }
}
