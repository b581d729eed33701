using System.Security.Cryptography;

/// <summary>
/// The place where this computer stores backups: a folder among the player's documents, unless he has named another folder or a server.
/// Code that makes a request does not need to know which of them it is.
/// </summary>
public static class BackupPlace
{
    const string Key = "backups", ComputerKey = "backupDigits";

    /// <summary>A player who names this instead of a folder or an address goes back to the folder among his documents.</summary>
    public const string Documents = "documents";

    static string Chosen => World.Current.Preferences.Get(Key, "");

    /// <summary>True when backups are stored on a server, which also has those of other players.</summary>
    public static bool IsServer => Address != WebRequest.OwnAddress;

    /// <summary>The address to which requests about backups go.</summary>
    public static string Address => IsAddress(Chosen) ? Chosen.TrimEnd('/') : Chosen.Length == 0 && ServiceAddresses.Backup is { Length: > 0 } service ? service : WebRequest.OwnAddress;

    /// <summary>True when the player has named a folder himself.</summary>
    static bool IsNamed => Chosen.Length > 0 && !IsAddress(Chosen);

    public static string Folder => IsNamed ? Chosen : FolderIn(World.Current.Folders.Documents);

    /// <summary>The folder for backups when the player has not named one.</summary>
    public static string FolderIn(string documents) => Path.Combine(documents, "Vorn");

    /// <summary>Makes the game answer requests about backups itself, from the folder.</summary>
    public static void Open()
    {
        var world = World.Current;
        var service = new BackupService(Folder, () => world.Clock.Source(), isShared: false, IsNamed, Digits);
        world.OwnService = service.Answer;
        GiftCodes.Open(service.Gifts);
        // The folder may be on a slow network, and the game's own files must not wait for it.
        world.Beside(() =>
        {
            service.CleanUp();
            return true;
        }, static _ => { });
    }

    /// <summary>The digits of this computer, drawn once: the numbers of its backups end with them. They come from the system's random numbers, since the game's dice may repeat themselves.</summary>
    static int Digits
    {
        get
        {
            var preferences = World.Current.Preferences;
            if (!preferences.Has(ComputerKey))
            {
                preferences.Set(ComputerKey, RandomNumberGenerator.GetInt32(BackupStore.Server + 1, BackupStore.Computers));
                preferences.Save();
            }
            return preferences.Get(ComputerKey);
        }
    }

    /// <summary>Changes the place where backups are stored from now on.</summary>
    /// <exception cref="ArgumentException">Nothing can be stored at this place.</exception>
    public static void Choose(string place)
    {
        if (place == Documents) place = "";
        else if (IsHalfAnAddress(place)) throw new ArgumentException($"Is {place} a server? Then write http://{place}. If it is a folder, write ./{place}.");
        else if (!IsAddress(place)) place = MakeFolder(Path.GetFullPath(place));
        else if (!WebRequest.IsSafe(place)) throw new ArgumentException($"Backups are sent to {place} only over https: http is for this machine and the private network around it.");
        World.Current.Preferences.Set(Key, place);
        World.Current.Preferences.Save();
    }

    /// <summary>Makes a folder that the player has named for the first time. If it is missing later, its drive is not connected, so it is not made again.</summary>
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

    /// <summary>True for a name and a port without "http://", such as "localhost:8655". A single letter before the colon is a drive.</summary>
    static bool IsHalfAnAddress(string place) =>
        !IsAddress(place) && place.Split('/')[0].Split(':') is [{ Length: > 1 }, { Length: > 0 } port] && port.All(char.IsAsciiDigit);

    /// <summary>Tells the player where his backups are stored.</summary>
    public static string InWords() => IsServer ? Msg.getMsgByKey("key_backupsOnServer", new Uri(Address).Host) : Msg.WithPath("key_backupsInFolder", ShortFolder);

    /// <summary>Tells the player why the backup service cannot do anything now.</summary>
    public static string WhyBusy() => IsServer ? Msg.getMsgByKey("key_trs_lianjieshibai") : Msg.WithPath(IsMissing ? "key_backupFolderMissing" : "key_backupFolderHeld", ShortFolder);

    /// <summary>Tells the player why a backup was not stored.</summary>
    public static string WhyNotStored() => IsMissing ? WhyBusy() : Msg.getMsgByKey(IsServer ? "key_trs_backupfailed" : "key_backupNoRoom");

    /// <summary>True when the folder that the player has named is not there.</summary>
    static bool IsMissing => IsNamed && !Directory.Exists(Folder);

    /// <summary>Finds the newest backup of every account in the folder. The most recent one comes first.</summary>
    /// <param name="then">Called on the main thread with these backups; with null when none of them can be read now.</param>
    public static void FindAccounts(Action<KeptBackup[]?> then)
    {
        var (folder, isNamed) = (Folder, IsNamed);
        World.Current.Beside(() =>
        {
            if (isNamed && !Directory.Exists(folder)) return null;
            try
            {
                var all = new BackupStore(folder).AllOf("*").Where(static file => !file.IsRenamed).ToArray();
                var found = all.Select(static file => file.Backup).OfType<KeptBackup>().Where(static backup => backup.Code.Length > 0).DistinctBy(static backup => backup.Code);
                return all.Length > 0 && all.All(static file => file.Fault != null) ? null : found.OrderByDescending(static backup => backup.Facts.Saved).ToArray();
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                return null;
            }
        }, then);
    }

    /// <summary>The path of the folder for messages. Of a long path only the end is shown, since it says most.</summary>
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
