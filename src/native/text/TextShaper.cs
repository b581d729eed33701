namespace Native;

/// <summary>
/// Turns strings into letters in their places. Picks fonts by language, breaks lines by the rules of the script, and knows the
/// tags &lt;color=#RRGGBB&gt;…&lt;/color&gt;. What was laid out once is remembered. Fonts are read when a letter first needs them.
/// </summary>
/// <param name="folder">The folder with the game's font files. Where one is missing, the system's fonts stand in.</param>
public sealed class TextShaper(string folder) : IDisposable
{
    public string Folder => folder;

    /// <summary>"en", "de", "fr", "it", "es", "zh-Hans", "zh-Hant" or "ja": decides which form of a Chinese letter is drawn.</summary>
    public string Language { get; set; } = "en";

    /// <summary>Breaks, measures and keeps a text. Cheap when the same was asked for a short while ago.</summary>
    public TextBlock Lay(string text, in TextStyle style, in TextRoom room = default) => new();

    public void Dispose() { }
}
