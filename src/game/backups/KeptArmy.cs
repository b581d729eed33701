using System.Globalization;

/// <summary>
/// An army that is not here now. Its folder holds its player's file and its saved battles, until the player brings it back or disbands it.
/// </summary>
/// <param name="Name">The name of the army's folder. Empty when the army lies only in a backup.</param>
/// <param name="Since">When the army was replaced.</param>
/// <param name="Save">The content of its player's file. Empty while another program holds that file.</param>
/// <param name="IsHeld">True when the army is there, but cannot be read now.</param>
public sealed record KeptArmy(string Name, DateTimeOffset Since, KeptWhy Why, byte[] Save, bool IsHeld = false)
{
    /// <summary>The file of an army that has never been here. It gets the name of every player's file when it comes.</summary>
    public const string SaveName = "army";

    const string Prefix = "kept-army-", OldNote = "pending";

    /// <summary>The name of the first army's folder, which is the data folder itself.</summary>
    const string First = ".";

    static string Data => World.Current.Folders.Data;

    /// <summary>A name for the next folder. Its code is random, since two armies may be replaced at the same moment.</summary>
    public static string NewName(DateTimeOffset since, KeptWhy why = KeptWhy.Unknown) =>
        string.Create(CultureInfo.InvariantCulture, $"{Prefix}{since.ToUnixTimeMilliseconds()}-{TypedCode.New()}{(why == KeptWhy.Unknown ? "" : $"-{why}")}");

    /// <summary>The path of an army's folder, with "/" at its end.</summary>
    public static string FolderOf(string name) => IsFolder(name) ? $"{Data}{Path.GetFileName(name)}/" : Data;

    public static string NameOf(string folder) => folder == Data ? First : Path.GetFileName(Path.TrimEndingDirectorySeparator(folder));

    /// <summary>True for the name of a folder that holds an army beside the data folder's own.</summary>
    public static bool IsFolder(string name) => name.StartsWith(Prefix, StringComparison.Ordinal);

    /// <summary>True when the army lies in the data folder, which the game never deletes by itself.</summary>
    public bool IsFirst => Name == First;

    /// <summary>The folders of all armies, also of the present one. A deleted army may leave a folder if another program held one of its files.</summary>
    public static IEnumerable<string> Folders() =>
        Directory.EnumerateDirectories(Data, Prefix + "*").Where(static folder => !folder.EndsWith(SafeFile.NewEnding, StringComparison.Ordinal)).Select(static folder => folder + "/")
            .Prepend(Data).Where(static folder => CopiesIn(folder).Any());

    /// <summary>The files in a folder that hold its army, the newest first.</summary>
    public static IEnumerable<string> CopiesIn(string folder) =>
        ((string[])[PlayerData.FileName, PlayerData.FileName + SafeFile.PreviousEnding, SaveName]).Select(name => folder + name).Where(File.Exists);

    /// <summary>
    /// All armies except the present one, the most recent first. What is left of one that never came does not count, because it goes at the next start. Call it on a worker
    /// thread, since it waits for files that other programs hold.
    /// </summary>
    public static IReadOnlyList<KeptArmy> All() =>
        [.. from folder in Folders() where folder != Global.mWritePath let army = Read(folder) where army is { Why: not KeptWhy.Coming } orderby army.Since descending select army];

    /// <summary>Reads the army in a folder; null when the folder contains none that can be read.</summary>
    public static KeptArmy? Read(string folder)
    {
        if (CopiesIn(folder).ToArray() is not [var newest, ..] copies) return null;
        var (name, wasHere) = (NameOf(folder), Path.GetFileName(newest) != SaveName);
        string[] words = name.Split('-');
        // An army that was here gave way when its file was written last. For any other one the folder's name tells when and why it was kept.
        var since = !wasHere && long.TryParse(words.ElementAtOrDefault(2), NumberStyles.None, CultureInfo.InvariantCulture, out var time) && time < 1e14
            ? DateTimeOffset.FromUnixTimeMilliseconds(time) : File.GetLastWriteTimeUtc(newest);
        var why = wasHere ? KeptWhy.Here : Enum.TryParse<KeptWhy>(words.ElementAtOrDefault(4), out var known) ? known : KeptWhy.Unknown;
        try
        {
            var save = HeldFile.Read(newest);
            return new(name, since, why, copies.Skip(1).Select(HeldFile.Read).Prepend(save).FirstOrDefault(Checksum.IsRight) ?? save);
        }
        catch (HeldFileException)
        {
            return new(name, since, why, [], IsHeld: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>The names of the files with the army's saved battles. A battle that is over does not count, though its file may still be there.</summary>
    public string[] Battles()
    {
        if (Name.Length == 0 || !Directory.Exists(FolderOf(Name))) return [];
        string[] battles = [.. PlayerFile.BattlesIn(FolderOf(Name))];
        // Only the army's own file knows which of them are over.
        if (battles.Length > 0 && Restore.WhyNot(this) == null) battles = PlayerData.LookInto(Save, () => battles.Where(PlayerData.HasBattle).ToArray());
        return [.. battles.Select(static battle => Path.GetFileName(battle))];
    }

    /// <summary>Writes an army into a new folder. If something fails, nothing of it stays.</summary>
    /// <exception cref="IOException">There is no room for the army on the disk.</exception>
    public static void Write(string folder, byte[] save)
    {
        try
        {
            Directory.CreateDirectory(folder);
            SafeFile.Write(folder + SaveName, save);
        }
        catch
        {
            Drop(folder);
            throw;
        }
    }

    /// <summary>Deletes an army, but never the present one. In the data folder only its own files go.</summary>
    /// <returns>False when the army is still there, because it is the present one or another program holds its file.</returns>
    public static bool Drop(string folder)
    {
        if (folder == Global.mWritePath) return false;
        try
        {
            // As soon as these are gone, there is no army any more, whatever becomes of the rest.
            foreach (var copy in CopiesIn(folder).ToArray()) HeldFile.Wait(() => File.Delete(copy));
            foreach (var file in Directory.EnumerateFiles(folder).Where(IsOwn).ToArray()) SafeFile.Forget(file);
            if (folder != Data) Directory.Delete(folder, recursive: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning("an army is not deleted completely: " + exception.Message);
        }
        return !CopiesIn(folder).Any();
    }

    /// <summary>True when nothing lies in an army's folder except what the army needs. A damaged file, or one of a later game, is there for somebody who may still want it.</summary>
    public static bool HoldsOnlyItself(string folder) => folder != Data && Directory.EnumerateFileSystemEntries(folder).All(IsOwn);

    static bool IsOwn(string path)
    {
        var name = Path.GetFileName(path);
        if (name.EndsWith(SafeFile.PreviousEnding, StringComparison.Ordinal)) name = name[..^SafeFile.PreviousEnding.Length];
        return name is PlayerData.FileName or SaveName or OldNote || name.StartsWith("Level_", StringComparison.Ordinal) && name.EndsWith(".assets", StringComparison.Ordinal);
    }
}

/// <summary>Why an army was kept. These names stand in the names of folders.</summary>
public enum KeptWhy
{
    /// <summary>An older version of the game kept it, which did not note the reason.</summary>
    Unknown,

    /// <summary>Another army was brought to this computer.</summary>
    Here,

    /// <summary>Another army was backed up.</summary>
    Backup,

    /// <summary>It was on its way from a backup to this computer.</summary>
    Coming,
}
