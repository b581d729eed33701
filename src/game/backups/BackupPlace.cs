/// <summary>
/// Where this computer keeps backups: in a folder among the player's documents, unless he has named another folder or a server.
/// Whoever asks need not know which.
/// </summary>
public static class BackupPlace
{
    const string Key = "backups";

    /// <summary>Written in place of a folder or an address it leads back to the documents.</summary>
    public const string Documents = "documents";

    static string Chosen => World.Current.Preferences.Get(Key, "");

    /// <summary>Whether other people's backups lie there, too.</summary>
    public static bool IsServer => Address != WebRequest.OwnAddress;

    /// <summary>The address that requests go to.</summary>
    public static string Address => IsAddress(Chosen) ? Chosen.TrimEnd('/') : Chosen.Length == 0 && ServiceAddresses.Backup is { Length: > 0 } service ? service : WebRequest.OwnAddress;

    public static string Folder => Chosen.Length > 0 && !IsAddress(Chosen) ? Chosen : FolderIn(World.Current.Folders.Documents);

    /// <summary>The folder where backups lie when nobody has chosen another.</summary>
    public static string FolderIn(string documents) => Path.Combine(documents, "Vorn");

    /// <summary>Whoever asks the game itself is answered from the folder.</summary>
    public static void Open()
    {
        var world = World.Current;
        var service = new BackupService(Folder, () => world.Clock.Source(), isShared: false);
        world.OwnService = service.Answer;
        GiftCodes.Open(service.Gifts);
    }

    /// <summary>Keeps backups there from now on.</summary>
    /// <exception cref="ArgumentException">Nothing can be kept there.</exception>
    public static void Choose(string place)
    {
        if (place == Documents) place = "";
        else if (IsHalfAnAddress(place)) throw new ArgumentException($"Is {place} a server? Then write http://{place}. If it is a folder, write ./{place}.");
        else if (!IsAddress(place)) place = Path.GetFullPath(place);
        else if (!WebRequest.IsSafe(place)) throw new ArgumentException($"Backups are sent to {place} only over https: http is for this machine and the private network around it.");
        World.Current.Preferences.Set(Key, place);
        World.Current.Preferences.Save();
    }

    static bool IsAddress(string place) => place.Contains("://");

    /// <summary>A name and a port, such as "localhost:8655". A single letter before the colon is a drive.</summary>
    static bool IsHalfAnAddress(string place) =>
        !IsAddress(place) && place.Split('/')[0].Split(':') is [{ Length: > 1 }, { Length: > 0 } port] && port.All(char.IsAsciiDigit);

    /// <summary>Where backups lie, for the player. Of a long path the end tells most.</summary>
    public static string InWords()
    {
        const int longest = 48;
        if (IsServer) return Msg.getMsgByKey("key_backupsOnServer", new Uri(Address).Host);
        var folder = Folders.InWords(Folder);
        return Msg.getMsgByKey("key_backupsInFolder", folder.Length <= longest ? folder : "…" + folder[^(longest - 1)..]);
    }
}
