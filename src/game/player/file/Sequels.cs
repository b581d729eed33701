using System.Security.Cryptography;
using System.Text;

/// <summary>
/// What follows when an image of the player's file is stored. Should the game be ended between the two, a note beside the file tells the next run:
/// nobody wins the last turn of a battle twice, and no army comes back without its battles.
/// </summary>
/// <param name="path">The player's file.</param>
sealed class Sequels(string path)
{
    readonly string note = path + ".battles", folder = Path.GetDirectoryName(path)!;
    readonly List<Sequel> steps = [];

    /// <summary>What is still to be done, in this order.</summary>
    public Sequel[] Steps => [.. steps];

    public void Add(IEnumerable<Sequel> more) => steps.AddRange(more);

    public void Forget(IEnumerable<Sequel> done) => steps.RemoveAll(done.Contains);

    /// <summary>Something new stands under a name: nothing that was to happen to it before does.</summary>
    public void Keep(string name) => steps.RemoveAll(step => step.Target == name);

    /// <summary>Before an image is stored. The note counts only together with exactly this image: one that never reached the disk changes nothing else.</summary>
    public void Announce(byte[] image, IReadOnlyCollection<Sequel> next)
    {
        if (next.Count == 0) return;
        using var file = new FileStream(note, FileMode.Create, FileAccess.Write, FileShare.None);
        using var writer = new StreamWriter(file);
        writer.Write(string.Join('\n', next.Select(static step => step.ToString()).Prepend(MarkOf(image))));
        writer.Flush();
        file.Flush(flushToDisk: true);
    }

    /// <summary>When the image is safe.</summary>
    public void Do(IReadOnlyCollection<Sequel> next)
    {
        if (next.Count == 0) return;
        foreach (var step in next) step.Do(folder);
        File.Delete(note);
    }

    /// <summary>At the start of a run: does what the last one could not do any more. What cannot be done now either comes with the next image.</summary>
    /// <param name="image">The player's file as it was found.</param>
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
