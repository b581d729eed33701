using System.Text;

/// <summary>
/// Tells which army is here. An army is a folder with a player's file and saved battles, and a small file names the folder of the present one. So another army comes by writing
/// that file, and no other file has to move.
/// </summary>
static class ArmyHere
{
    const string FileName = "army-here";

    static string PathOfName => World.Current.Folders.Data + FileName;

    /// <summary>The folder of the present army. If none is named, the army that was saved last is here.</summary>
    public static string Find()
    {
        var world = World.Current;
        try
        {
            var name = File.Exists(PathOfName) ? Encoding.UTF8.GetString(HeldFile.Read(PathOfName)) : "";
            if (KeptArmy.FolderOf(name) is var folder && KeptArmy.NameOf(folder) == name && KeptArmy.CopiesIn(folder).Any()) return folder;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            world.Log.Warning(exception.Message);
            if (exception is HeldFileException) world.HeldFile ??= PathOfName;
        }
        return KeptArmy.Folders().Where(static folder => File.Exists(folder + PlayerData.FileName)).MaxBy(static folder => File.GetLastWriteTimeUtc(folder + PlayerData.FileName))
            ?? world.Folders.Data;
    }

    /// <summary>Makes the army in this folder the present one, from the next start on.</summary>
    public static void Become(string folder) => SafeFile.Write(PathOfName, Encoding.UTF8.GetBytes(KeptArmy.NameOf(folder)));
}
