namespace Platform;

/// <summary>Where files live. Every folder ends with "/" and can be used on every desktop system.</summary>
public sealed class Folders
{
    /// <param name="documents">Without one the player's documents are taken to lie among his files, where tests leave no trace.</param>
    /// <param name="pictures">The same for his pictures.</param>
    public Folders(string resources, string data, string? documents = null, string? pictures = null)
    {
        Resources = WithSlash(resources);
        Data = WithSlash(data);
        Documents = WithSlash(documents ?? Data + "documents");
        Pictures = WithSlash(pictures ?? Data + "pictures");
        Directory.CreateDirectory(Data);
    }

    /// <summary>What ships with the game; read only.</summary>
    public string Resources { get; }

    /// <summary>Levels and the computer player's tables, which are read as files.</summary>
    public string Streaming => Resources + "StreamingAssets/";

    /// <summary>The player's own files.</summary>
    public string Data { get; }

    /// <summary>Where the player keeps what is his own work. Many people save or synchronise this folder. It need not exist.</summary>
    public string Documents { get; }

    /// <summary>Where his pictures of victories go. Made when the first one is kept.</summary>
    public string Pictures { get; }

    /// <summary>The folders of this installation. "VORN_DATA" puts the player's files elsewhere.</summary>
    public static Folders OfThisMachine() => new(FindResources(), DataOfThisMachine, DocumentsOfThisMachine, PicturesOfThisMachine);

    public static string DataOfThisMachine => WithSlash(Environment.GetEnvironmentVariable("VORN_DATA") is { Length: > 0 } chosen
        ? chosen
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Vorn"));

    public static string DocumentsOfThisMachine => WithSlash(Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments, Environment.SpecialFolderOption.DoNotVerify));

    static string PicturesOfThisMachine => WithSlash(Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify), "Vorn"));

    /// <summary>A folder or a file for whoever reads it, written as this system writes them.</summary>
    public static string InWords(string path) => Path.TrimEndingDirectorySeparator(path.Replace('/', Path.DirectorySeparatorChar));

    /// <summary>A name that stays inside its folder, as it is; anything else is a fault.</summary>
    public static string Inside(string name)
    {
        if (name.Length == 0 || Path.IsPathRooted(name) || name.Contains(':') || name.Contains('\0') || name.Split('/', '\\').Contains(".."))
            throw new ArgumentException($"\"{name}\" leads outside its folder");
        return name;
    }

    /// <summary>Beside the program, or in a folder above it: the build's, or that of a Mac's bundle, which writes its name so.</summary>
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
