namespace Bake.Sound;

/// <summary>
/// The sounds that exist, from the table that tells where each is played. The build keeps this table complete, so other steps can ask here
/// whether a name in code or tables has a sound.
/// </summary>
static class ClipTable
{
    public const string File = "sound/CLIPS.md";

    /// <summary>The name of each sound and the line of its row in the table. A row may name several.</summary>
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
