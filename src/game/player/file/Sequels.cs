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

    /// <summary>The steps that are still to be done, in this order.</summary>
    public Sequel[] Steps => [.. steps];

    public void Add(IEnumerable<Sequel> more) => steps.AddRange(more);

    public void Forget(IEnumerable<Sequel> done) => steps.RemoveAll(done.Contains);

    /// <summary>Drops the steps that would change a file, because a new one has its name now.</summary>
    public void Keep(string name) => steps.RemoveAll(step => step.Target == name);

    /// <summary>Writes the note before an image is stored. It counts only together with exactly this image: if that never reaches the disk, nothing else changes.</summary>
    public void Announce(byte[] image, IReadOnlyCollection<Sequel> next)
    {
        if (next.Count == 0) return;
        using var file = new FileStream(note, FileMode.Create, FileAccess.Write, FileShare.None);
        using var writer = new StreamWriter(file);
        writer.Write(string.Join('\n', next.Select(static step => step.ToString()).Prepend(MarkOf(image))));
        writer.Flush();
        file.Flush(flushToDisk: true);
    }

    /// <summary>Does the steps as soon as the image is safely stored, and deletes the note.</summary>
    public void Do(IReadOnlyCollection<Sequel> next)
    {
        if (next.Count == 0) return;
        foreach (var step in next) step.Do(folder);
        File.Delete(note);
    }

    /// <summary>Does, at the start of the game, what the last run could no longer do. What still fails is tried again with the next image.</summary>
    /// <param name="image">The content of the player's file as it was found; null if there is none.</param>
    public void Finish(byte[]? image)
    {
        if (!File.Exists(note)) return;
        var lines = Encoding.UTF8.GetString(HeldFile.Read(note)).Split('\n');
        if (image != null && lines.FirstOrDefault() == MarkOf(image)) Add(lines.Skip(1).Where(static line => line.Length > 0).Select(Sequel.Read));
        if (steps.Count == 0) File.Delete(note);
        Do(steps);
        steps.Clear();
    }

    static string MarkOf(byte[] image) => Convert.ToHexString(SHA256.HashData(image));
}
