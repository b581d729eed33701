using System.Security.Cryptography;

/// <summary>
/// Saved battles whose end the player's file already holds. They go as soon as it is stored. Should the game be ended between the two, a note beside
/// the file tells the next run: nobody wins the last turn of a battle twice.
/// </summary>
/// <param name="path">The player's file.</param>
sealed class OutdatedBattles(string path)
{
    readonly string note = path + ".battles", folder = Path.GetDirectoryName(path)!;
    readonly List<string> names = [];

    /// <summary>Those that have to go.</summary>
    public string[] Names => [.. names];

    public void Add(IEnumerable<string> battles) => names.AddRange(battles.Select(Path.GetFileName).OfType<string>());

    public void Forget(IEnumerable<string> gone) => names.RemoveAll(gone.Contains);

    /// <summary>Before an image is stored. The note counts only together with exactly this image: one that never reached the disk takes no battle away.</summary>
    public void Announce(byte[] image, IReadOnlyCollection<string> battles)
    {
        if (battles.Count == 0) return;
        using var file = new FileStream(note, FileMode.Create, FileAccess.Write, FileShare.None);
        using var writer = new StreamWriter(file);
        writer.Write(string.Join('\n', battles.Prepend(MarkOf(image))));
        writer.Flush();
        file.Flush(flushToDisk: true);
    }

    /// <summary>When the image is safe.</summary>
    public void Delete(IReadOnlyCollection<string> battles)
    {
        if (battles.Count == 0) return;
        foreach (var battle in battles) SafeFile.Delete(Path.Combine(folder, battle));
        File.Delete(note);
    }

    /// <summary>At the start of a run: does what the last one could not do any more.</summary>
    /// <param name="image">The player's file as it was found.</param>
    public void Finish(byte[]? image)
    {
        if (!File.Exists(note)) return;
        var lines = File.ReadAllLines(note);
        if (image != null && lines.FirstOrDefault() == MarkOf(image)) Delete([.. lines.Skip(1).Select(Path.GetFileName).OfType<string>().Where(static name => name.Length > 0)]);
        else File.Delete(note);
    }

    static string MarkOf(byte[] image) => Convert.ToHexString(SHA256.HashData(image));
}
