using System.Globalization;
using System.Text;

/// <summary>
/// An army that was replaced by another, with its saved battles. It has a folder of its own beside the player's file, until the player brings it back or
/// deletes it.
/// </summary>
/// <param name="Name">The name of the army's folder.</param>
/// <param name="Since">When the army was replaced.</param>
/// <param name="Save">The content of its player's file. Empty while another program holds that file.</param>
/// <param name="IsHeld">True when the army is there, but cannot be read now.</param>
public sealed record KeptArmy(string Name, DateTimeOffset Since, byte[] Save, bool IsHeld = false)
{
    const string Prefix = "kept-army-", SaveName = "army", PendingName = "pending", BattleFiles = "*.assets*";

    /// <summary>A name for the next folder. Its code is random, since two armies may be replaced at the same moment.</summary>
    public static string NewName(DateTimeOffset since, KeptWhy why = KeptWhy.Unknown) =>
        string.Create(CultureInfo.InvariantCulture, $"{Prefix}{since.ToUnixTimeMilliseconds()}-{TypedCode.New()}{(why == KeptWhy.Unknown ? "" : $"-{why}")}");

    /// <summary>Why the army was replaced, as the name of its folder says. Without a folder it lies only in a backup, beside a newer one.</summary>
    public KeptWhy Why => Name.Length == 0 ? KeptWhy.Backup : Name.Split('-') is [_, _, _, _, var why] && Enum.TryParse<KeptWhy>(why, out var known) ? known : KeptWhy.Unknown;

    /// <summary>All armies that are kept beside the player's file, the most recent first. Call it on a worker thread, since it waits for files that other programs hold.</summary>
    /// <param name="data">The folder with the player's files.</param>
    public static IReadOnlyList<KeptArmy> AllIn(string data) => [.. FoldersIn(data).Select(ReadUnlessHeld).OfType<KeptArmy>().OrderByDescending(static army => army.Since)];

    /// <summary>The folders of kept armies. Folders that are still being written have another ending. A deleted army may leave a folder if another program held one of its files.</summary>
    public static IEnumerable<string> FoldersIn(string data) =>
        Directory.EnumerateDirectories(data, Prefix + "*").Where(static folder => !folder.EndsWith(SafeFile.NewEnding, StringComparison.Ordinal) && IsWhole(folder));

    /// <summary>True for the name of a folder in which an army is kept.</summary>
    public static bool IsFolder(string name) => name.StartsWith(Prefix, StringComparison.Ordinal);

    /// <summary>The folders of armies that were still being kept when the game was ended.</summary>
    public static IEnumerable<string> BegunIn(string data) => Directory.EnumerateDirectories(data, Prefix + "*" + SafeFile.NewEnding);

    /// <summary>True when the folder contains a complete army.</summary>
    public static bool IsWhole(string folder) => File.Exists(Path.Combine(folder, SaveName));

    static KeptArmy? ReadUnlessHeld(string folder)
    {
        try
        {
            return Read(folder);
        }
        catch (HeldFileException)
        {
            return new(Path.GetFileName(folder), SinceOf(folder), [], IsHeld: true);
        }
    }

    static DateTimeOffset SinceOf(string folder) =>
        Path.GetFileName(folder).Split('-') is [_, _, var time, ..] && long.TryParse(time, NumberStyles.None, CultureInfo.InvariantCulture, out var value) && value < 1e14
            ? DateTimeOffset.FromUnixTimeMilliseconds(value) : File.GetLastWriteTimeUtc(Path.Combine(folder, SaveName));

    /// <returns>The army; null when the folder contains none that can be read.</returns>
    /// <exception cref="HeldFileException">Another program holds the army's file, so it is not known whether it is good.</exception>
    public static KeptArmy? Read(string folder)
    {
        try
        {
            return new(Path.GetFileName(folder), SinceOf(folder), HeldFile.Read(Path.Combine(folder, SaveName)));
        }
        catch (Exception exception) when (exception is IOException and not HeldFileException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Writes an army into a new folder. If something fails, nothing of it stays.</summary>
    /// <param name="battles">The paths of the army's saved battles.</param>
    /// <param name="pending">The battle that the player can go on with, and the id of its level.</param>
    /// <exception cref="IOException">There is no room for the army on the disk.</exception>
    public static void Write(string folder, byte[] save, string[] battles, (string File, int Level) pending)
    {
        try
        {
            Directory.CreateDirectory(folder);
            // The save of the turn before is copied, too. It replaces the last one if that is damaged.
            foreach (var battle in battles.Concat(battles.Select(static battle => battle + SafeFile.PreviousEnding).Where(File.Exists)))
                SafeFile.Write(Path.Combine(folder, Path.GetFileName(battle)), HeldFile.Read(battle));
            SafeFile.Write(Path.Combine(folder, PendingName), Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{Path.GetFileName(pending.File)}\n{pending.Level}")));
            // This file is written last. A folder without it counts as incomplete.
            SafeFile.Write(Path.Combine(folder, SaveName), save);
        }
        catch
        {
            // On a full disk, half an army would take the room that the player needs.
            Drop(folder);
            throw;
        }
    }

    /// <summary>The file names of the army's saved battles, with those of the turns before.</summary>
    public static IEnumerable<string> BattlesIn(string folder) => Directory.EnumerateFiles(folder, BattleFiles).Select(static path => Path.GetFileName(path));

    /// <summary>The battle that the player of this army can go on with. If the note about it is missing, <see cref="PendingBattle.LookUp"/> finds the battle later.</summary>
    public static (string File, int Level) PendingIn(string folder)
    {
        var note = Path.Combine(folder, PendingName);
        if (!File.Exists(note) || Encoding.UTF8.GetString(HeldFile.Read(note)).Split('\n') is not [var path, var id]) return ("", Global.invalid);
        var name = Path.GetFileName(path);
        return int.TryParse(id, CultureInfo.InvariantCulture, out var level) && File.Exists(Path.Combine(folder, name)) ? (name, level) : ("", Global.invalid);
    }

    public static void Drop(string folder)
    {
        if (Directory.Exists(folder)) HeldFile.Wait(() => Directory.Delete(folder, recursive: true));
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
}
