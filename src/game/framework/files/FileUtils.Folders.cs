public static partial class FileUtils
{
    [Outside] public static bool dirExists(string path) => Directory.Exists(path);

    public static void createDir(string path) => Directory.CreateDirectory(path);

    /// <summary>The names of the files directly in a folder; null when there is no folder or no file.</summary>
    [Outside] public static List<string>? GetFileListByPath(string path)
    {
        if (!Directory.Exists(path)) return null;
        var names = Directory.EnumerateFiles(path).Select(static file => Path.GetFileName(file)).Order(StringComparer.Ordinal).ToList();
        return names.Count > 0 ? names : null;
    }

    /// <summary>Copies the files directly in a folder, but not the folders in it. The path of the target must end with a separator.</summary>
    [Outside] public static void CopyDirectory(string source, string target)
    {
        foreach (var file in Directory.EnumerateFiles(source)) File.Copy(file, target + Path.GetFileName(file), overwrite: true);
    }

    /// <summary>Deletes the files directly in a folder, but not the folders in it.</summary>
    [Outside] public static void DeleteFilesInDir(string path)
    {
        if (!Directory.Exists(path)) return;
        foreach (var file in Directory.GetFiles(path)) File.Delete(file);
    }

    [Outside] public static void DeleteDir(string path) => Directory.Delete(path, recursive: true);

    /// <summary>Deletes a file, or a folder with everything in it. False when there is neither.</summary>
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

    /// <summary>Deletes everything in a folder, but not the folder itself.</summary>
    [Outside] public static void clearFilesInDir(string path)
    {
        DeleteFilesInDir(path);
        if (!Directory.Exists(path)) return;
        foreach (var folder in Directory.GetDirectories(path)) DeleteDir(folder);
    }

    /// <summary>Moves a folder: despite the name, no copy stays. False when there is no such folder.</summary>
    [Outside] public static bool copyDirData(string source, string target)
    {
        if (!Directory.Exists(source)) return false;
        Directory.Move(source, target);
        return true;
    }
}
