using System.Buffers.Binary;
using System.Text;

/// <summary>Reads, writes and deletes files by their full path.</summary>
public static partial class FileUtils
{
    [Outside] public static bool fileExists(string path) => File.Exists(path);

    /// <summary>A writer for a whole file. Closing it replaces the old file completely or, after a fault, not at all.</summary>
    [Outside] public static FileWriter CreateFileWithBinary(string path) => new(path);

    /// <summary>Opens a file for reading; null when there is none.</summary>
    [Outside] public static Stream? getFileStream(string path) => File.Exists(path) ? File.OpenRead(path) : null;

    /// <summary>The content of a whole file; null when there is none.</summary>
    public static byte[]? getFileBinaryData(string path) => File.Exists(path) ? HeldFile.Read(path) : null;

    [Outside] public static string? GetTxtFileContent(string path) => File.Exists(path) ? File.ReadAllText(path, Encoding.UTF8) : null;

    /// <summary>Writes a text with a line end into a file. Makes the folder if it is missing.</summary>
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

    /// <summary>Writes all of a stream's content, with its length before it, so that readers can skip it.</summary>
    public static void WriteDataToWriter(BinaryWriter writer, MemoryStream content)
    {
        using (content)
        {
            writer.Write((int)content.Length);
            content.WriteTo(writer.BaseStream);
        }
    }

    /// <summary>Reads a block that <see cref="WriteDataToWriter"/> has written. A length below 0 or beyond the end means a damaged file, and throws an exception.</summary>
    public static byte[] ReadDataFromReader(BinaryReader reader)
    {
        var length = reader.ReadInt32();
        if (length < 0 || length > reader.BaseStream.Length - reader.BaseStream.Position) throw new InvalidDataException($"a record of {length} bytes does not fit into its file");
        return reader.ReadBytes(length);
    }
}
