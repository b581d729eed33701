namespace Platform;

/// <summary>The folders in which the game reads and writes. Every path ends with "/" and can be used on every desktop system.</summary>
public sealed class Folders
{
    /// <param name="documents">The player's folder for documents. If it is null, a folder inside <c>data</c> is used, so that tests leave no trace.</param>
    /// <param name="pictures">The player's folder for pictures. If it is null, a folder inside <c>data</c> is used.</param>
    /// <param name="levels">A folder with other levels and tables of the computer player, for tests. If it is null, those of the game are used.</param>
    public Folders(string resources, string data, string? documents = null, string? pictures = null, string? levels = null)
    {
        Resources = WithSlash(resources);
        Streaming = WithSlash(levels ?? Resources + "StreamingAssets");
        Data = WithSlash(data);
        Documents = WithSlash(documents ?? Data + "documents");
        Pictures = WithSlash(pictures ?? Data + "pictures");
        Directory.CreateDirectory(Data);
    }

    /// <summary>The folder with the files that ship with the game. They are only read.</summary>
    public string Resources { get; }

    /// <summary>The folder with the levels and the tables of the computer player, which are read as files.</summary>
    public string Streaming { get; }

    /// <summary>The folder with the player's saved games and settings.</summary>
    public string Data { get; }

    /// <summary>The system's folder for the player's own documents. Many people back it up or synchronise it. It may not exist yet.</summary>
    public string Documents { get; }

    /// <summary>The folder for the player's pictures of victories. It is made when the first one is saved.</summary>
    public string Pictures { get; }

    /// <summary>The folders of this installation. The environment variable "VORN_DATA" names another folder for the player's files.</summary>
    public static Folders OfThisMachine() => new(FindResources(), DataOfThisMachine, DocumentsOfThisMachine, PicturesOfThisMachine);

    public static string DataOfThisMachine => WithSlash(Environment.GetEnvironmentVariable("VORN_DATA") is { Length: > 0 } chosen
        ? chosen
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Vorn"));

    public static string DocumentsOfThisMachine => WithSlash(Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments, Environment.SpecialFolderOption.DoNotVerify));

    static string PicturesOfThisMachine => WithSlash(Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify), "Vorn"));

    /// <summary>A path as the player should read it: written as this system writes paths.</summary>
    public static string InWords(string path) => Path.TrimEndingDirectorySeparator(path.Replace('/', Path.DirectorySeparatorChar));

    /// <summary>Returns a file name unchanged if it stays inside its folder. Otherwise it throws an exception.</summary>
    public static string Inside(string name)
    {
        if (name.Length == 0 || Path.IsPathRooted(name) || name.Contains(':') || name.Contains('\0') || name.Split('/', '\\').Contains(".."))
            throw new ArgumentException($"\"{name}\" leads outside its folder");
        return name;
    }

    /// <summary>Finds the folder with the game's resources, beside the program or in a folder above it. A Mac's bundle writes its name with a capital letter.</summary>
    static string FindResources()
    {
        for (var at = AppContext.BaseDirectory; at != null; at = Path.GetDirectoryName(at))
        {
            foreach (var name in (ReadOnlySpan<string>)["resources", "Resources"])
            {
                var here = Path.Combine(at, name);
                if (Directory.Exists(Path.Combine(here, "Scenes"))) return here;
            }
        }
        throw new DirectoryNotFoundException("The game's resources are missing: there is no folder \"resources\" beside the program. If both came in an archive, unpack all of it.");
    }

    static string WithSlash(string folder) => Path.GetFullPath(folder).Replace('\\', '/').TrimEnd('/') + "/";
}
