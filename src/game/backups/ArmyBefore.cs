using System.Globalization;

/// <summary>
/// The army that stood here before a restore, with its saved battles, in a folder beside the player's file. It stays until the next upload,
/// so that a restore can be taken back.
/// </summary>
sealed record ArmyBefore(byte[] Save, IReadOnlyDictionary<string, byte[]> Battles, string Pending, int PendingLevel)
{
    const string SaveName = "army", PendingName = "pending";

    /// <summary>The folder beside the player's file in which it lies, and the one in which it waits for the other to arrive.</summary>
    public const string Folder = "before-restore", NewFolder = Folder + SafeFile.NewEnding;

    /// <summary>Where it lies. A worker is told, since he may ask nobody.</summary>
    public static string Place => Global.mWritePath + Folder;

    public static bool Exists => File.Exists(Path.Combine(Place, SaveName));

    /// <summary>Keeps the present army, whole or not at all. It counts when the other has really come and the folder gets its name.</summary>
    /// <param name="battles">The files of its saved battles.</param>
    /// <exception cref="IOException">There is no room for it.</exception>
    public static void Keep(string folder, byte[] save, string[] battles, string pending, int pendingLevel)
    {
        var beside = folder + SafeFile.NewEnding;
        Drop(beside);
        try
        {
            Directory.CreateDirectory(beside);
            // With the save of the turn before, which takes the place of a damaged one.
            foreach (var battle in battles.Concat(battles.Select(static battle => battle + SafeFile.PreviousEnding).Where(File.Exists)))
                SafeFile.Write(Path.Combine(beside, Path.GetFileName(battle)), File.ReadAllBytes(battle));
            SafeFile.Write(Path.Combine(beside, PendingName), System.Text.Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{Path.GetFileName(pending)}\n{pendingLevel}")));
            SafeFile.Write(Path.Combine(beside, SaveName), save);
        }
        catch
        {
            // On a full disk its half would take the room that the player needs.
            Drop(beside);
            throw;
        }
    }

    /// <exception cref="IOException">It cannot be read.</exception>
    public static ArmyBefore Read(string folder)
    {
        // Which battle waits can be found out without its note, too: see PendingBattle.LookUp.
        var note = Path.Combine(folder, PendingName);
        var (pending, level) = File.Exists(note) && File.ReadAllLines(note) is [var name, var id] && int.TryParse(id, CultureInfo.InvariantCulture, out var number) ? (name, number) : ("", Global.invalid);
        var battles = Directory.EnumerateFiles(folder, "*.assets*").ToDictionary(static path => Path.GetFileName(path), File.ReadAllBytes);
        return new(File.ReadAllBytes(Path.Combine(folder, SaveName)), battles, battles.ContainsKey(pending) ? pending : "", level);
    }

    public static void Drop(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }
}
