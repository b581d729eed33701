public static partial class FileUtils
{
    [Outside] public static bool dirExists(string path) => Directory.Exists(path);

    public static void createDir(string path) => Directory.CreateDirectory(path);

    /// <summary>The names of the files directly in a folder; none when there is no folder or no file.</summary>
    [Outside] public static List<string>? GetFileListByPath(string path)
    {
        if (!Directory.Exists(path)) return null;
        var names = Directory.EnumerateFiles(path).Select(static file => Path.GetFileName(file)).Order(StringComparer.Ordinal).ToList();
        return names.Count > 0 ? names : null;
    }

    /// <summary>Copies the files directly in a folder; folders in it stay behind. The target ends with a separator.</summary>
    [Outside] public static void CopyDirectory(string source, string target)
    {
        foreach (var file in Directory.EnumerateFiles(source)) File.Copy(file, target + Path.GetFileName(file), overwrite: true);
    }

    /// <summary>Deletes the files directly in a folder; folders in it stay.</summary>
    [Outside] public static void DeleteFilesInDir(string path)
    {
        if (!Directory.Exists(path)) return;
        foreach (var file in Directory.GetFiles(path)) File.Delete(file);
    }

    [Outside] public static void DeleteDir(string path) => Directory.Delete(path, recursive: true);

    /// <summary>Deletes a file, or a folder with all that is in it. False when there is neither.</summary>
    [Outside] public static bool DeleteFileOrDir(string path)
    {
        if (Directory.Exists(path)) DeleteDir(path);
        else if (File.Exists(path)) File.Delete(path);
        else
        {
            World.Current.Log.Info("DeleteFileOrDir path is not exist");
            return false;
        }
        return true;
    }

    /// <summary>Empties a folder and keeps it.</summary>
    [Outside] public static void clearFilesInDir(string path)
    {
        DeleteFilesInDir(path);
        if (!Directory.Exists(path)) return;
        foreach (var folder in Directory.GetDirectories(path)) DeleteDir(folder);
    }

    /// <summary>Moves a folder; false when there is none.</summary>
    [Outside] public static bool copyDirData(string source, string target)
    {
        if (!Directory.Exists(source)) return false;
        Directory.Move(source, target);
        return true;
    }
}
