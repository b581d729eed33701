namespace Bake.Sound;

/// <summary>
/// The clips that exist, from the table that tells where each is played. The build keeps it complete, so other
/// steps can ask here whether a name that they found in code or tables has a clip.
/// </summary>
static class ClipTable
{
    public const string File = "sound/CLIPS.md";

    /// <summary>Each name and the line of its row. A row may name several.</summary>
    public static Dictionary<string, int> Read(string content)
    {
        var clips = new Dictionary<string, int>(StringComparer.Ordinal);
        var number = 0;
        foreach (var line in System.IO.File.ReadLines(Path.Combine(content, File)))
        {
            number++;
            if (!line.StartsWith("| `", StringComparison.Ordinal)) continue;
            foreach (var name in line.Split('|')[1].Split('`').Where((_, index) => index % 2 == 1)) clips.TryAdd(name, number);
        }
        return clips;
    }
}
