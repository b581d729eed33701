using System.Security.Cryptography;
using System.Text;

/// <summary>
/// The steps that follow as soon as an image of the player's file is stored. In case the game is cut off in between, a note beside the file tells the next run:
/// the last turn of a battle cannot be won twice, and no army returns without its saved battles.
/// </summary>
/// <param name="path">The path of the player's file.</param>
sealed class Sequels(string path)
{
    readonly string note = path + ".battles", folder = Path.GetDirectoryName(path)!;
    readonly List<Sequel> steps = [];

    /// <summary>Stands in the note between the steps of two images.</summary>
    const string BetweenParts = "\n\n";

    /// <summary>True while some steps that follow the stored image could not be done yet.</summary>
    bool isLate;

    /// <summary>The steps that are still to be done, in this order.</summary>
    public Sequel[] Steps => [.. steps];

    public void Add(IEnumerable<Sequel> more) => steps.AddRange(more);

    public void Forget(IEnumerable<Sequel> done) => steps.RemoveAll(done.Contains);
    public void Forget(Sequel done) => steps.Remove(done);

    /// <summary>The last step that will change the file with this name; null when it stays as it is.</summary>
    public Sequel? LastOn(string name) => steps.FindLastIndex(step => step.Target == name) is >= 0 and var last ? steps[last] : null;

    /// <summary>
    /// Drops the return of a battle, because a new one has its name. It stays in the folder of its army, so that folder must not be deleted either.
    /// </summary>
    public void StayAway(string name)
    {
        if (LastOn(name) is not { Becomes: not null }) return;
        steps.RemoveAll(step => step.Becomes == name || step.Becomes == name + SafeFile.PreviousEnding || step.Becomes == null && KeptArmy.IsFolder(step.Name));
    }

    /// <summary>
    /// Writes the note before an image is stored. Each part of it counts only together with one image: if this one never reaches the disk, the steps that still
    /// follow the stored one must be known to the next run, so their part stays.
    /// </summary>
    public void Announce(byte[] image, IReadOnlyCollection<Sequel> next)
    {
        if (next.Count == 0) return;
        using var file = new FileStream(note, isLate ? FileMode.Append : FileMode.Create, FileAccess.Write, FileShare.None);
        using var writer = new StreamWriter(file);
        if (isLate) writer.Write(BetweenParts);
        writer.Write(string.Join('\n', next.Select(static step => step.ToString()).Prepend(MarkOf(image))));
        writer.Flush();
        file.Flush(flushToDisk: true);
    }

    /// <summary>Does the steps as soon as the image is safely stored, and deletes the note.</summary>
    /// <param name="done">Called after each step that succeeded.</param>
    /// <returns>Why some steps could not be done; null when all are.</returns>
    public string? Do(IReadOnlyCollection<Sequel> next, Action<Sequel> done)
    {
        if (next.Count == 0) return null;
        string? reason = null;
        // Battles that end can be deleted one without the other. With an army that returns, the order matters.
        var isOrdered = next.Any(static step => step.Becomes != null);
        foreach (var step in next)
            try
            {
                if (isOrdered && reason != null) break;
                step.Do(folder);
                done(step);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                reason = exception.Message;
            }
        isLate = reason != null;
        if (!isLate) SafeFile.Forget(note);
        return reason;
    }

    /// <summary>Does, at the start of the game, what the last run could no longer do. What still fails is tried again some seconds later.</summary>
    /// <param name="image">The content of the player's file as it was found; null if there is none.</param>
    /// <returns>Why some of it could not be done; null when nothing is left.</returns>
    public string? Finish(byte[]? image)
    {
        if (!File.Exists(note)) return null;
        var parts = Encoding.UTF8.GetString(HeldFile.Read(note)).Split(BetweenParts).Select(static part => part.Split('\n'));
        if (image != null && parts.LastOrDefault(part => part[0] == MarkOf(image)) is { } lines) Add(lines.Skip(1).Where(static line => line.Length > 0).Select(Sequel.Read));
        if (steps.Count == 0) File.Delete(note);
        return Do([.. steps], Forget);
    }

    static string MarkOf(byte[] image) => Convert.ToHexString(SHA256.HashData(image));
}
