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

    /// <summary>True when the player has named a folder of his own.</summary>
    static bool IsNamed => Chosen.Length > 0 && !IsAddress(Chosen);

    public static string Folder => IsNamed ? Chosen : FolderIn(World.Current.Folders.Documents);

    /// <summary>The folder where backups lie when nobody has chosen another.</summary>
    public static string FolderIn(string documents) => Path.Combine(documents, "Vorn");

    /// <summary>Whoever asks the game itself is answered from the folder.</summary>
    public static void Open()
    {
        var world = World.Current;
        var service = new BackupService(Folder, () => world.Clock.Source(), isShared: false, IsNamed);
        world.OwnService = service.Answer;
        GiftCodes.Open(service.Gifts);
    }

    /// <summary>Keeps backups there from now on.</summary>
    /// <exception cref="ArgumentException">Nothing can be kept there.</exception>
    public static void Choose(string place)
    {
        if (place == Documents) place = "";
        else if (IsHalfAnAddress(place)) throw new ArgumentException($"Is {place} a server? Then write http://{place}. If it is a folder, write ./{place}.");
        else if (!IsAddress(place)) place = MakeFolder(Path.GetFullPath(place));
        else if (!WebRequest.IsSafe(place)) throw new ArgumentException($"Backups are sent to {place} only over https: http is for this machine and the private network around it.");
        World.Current.Preferences.Set(Key, place);
        World.Current.Preferences.Save();
    }

    /// <summary>Makes a folder that the player names for the first time. Later a missing one means that its drive is not connected.</summary>
    static string MakeFolder(string folder)
    {
        try
        {
            if (folder != Chosen) Directory.CreateDirectory(folder);
            return folder;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            throw new ArgumentException($"Backups cannot be kept in {folder}: {exception.Message}");
        }
    }

    static bool IsAddress(string place) => place.Contains("://");

    /// <summary>A name and a port, such as "localhost:8655". A single letter before the colon is a drive.</summary>
    static bool IsHalfAnAddress(string place) =>
        !IsAddress(place) && place.Split('/')[0].Split(':') is [{ Length: > 1 }, { Length: > 0 } port] && port.All(char.IsAsciiDigit);

    /// <summary>Where backups lie, for the player.</summary>
    public static string InWords() => IsServer ? Msg.getMsgByKey("key_backupsOnServer", new Uri(Address).Host) : Msg.WithPath("key_backupsInFolder", ShortFolder);

    /// <summary>Why the service can do nothing now, for the player.</summary>
    public static string WhyBusy() => IsServer ? Msg.getMsgByKey("key_trs_lianjieshibai") : Msg.WithPath(IsMissing ? "key_backupFolderMissing" : "key_backupFolderHeld", ShortFolder);

    /// <summary>Why a backup was not stored, for the player.</summary>
    public static string WhyNotStored() => IsMissing ? WhyBusy() : Msg.getMsgByKey(IsServer ? "key_trs_backupfailed" : "key_campaignNotStored");

    /// <summary>True when the folder that the player once named is not there.</summary>
    static bool IsMissing => IsNamed && !Directory.Exists(Folder);

    /// <summary>Looks for everybody who has a backup in the folder, the last one first.</summary>
    /// <param name="then">Told on the main thread; null when the folder cannot be read now.</param>
    public static void FindAccounts(Action<KeptBackup[]?> then)
    {
        var (folder, isNamed) = (Folder, IsNamed);
        World.Current.Beside(() =>
        {
            if (isNamed && !Directory.Exists(folder)) return null;
            try
            {
                return new BackupStore(folder).All().Select(static account => account.Backup).Where(static backup => backup.Code.Length > 0)
                    .OrderByDescending(static backup => backup.Facts.Saved).ToArray();
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                return null;
            }
        }, then);
    }

    /// <summary>Of a long path the end tells most.</summary>
    static string ShortFolder
    {
        get
        {
            const int longest = 48;
            var folder = Folders.InWords(Folder);
            return folder.Length <= longest ? folder : "…" + folder[^(longest - 1)..];
        }
    }
}
