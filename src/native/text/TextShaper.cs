namespace Native;

/// <summary>
/// Turns texts into letters at their positions. Picks fonts by language, breaks lines by the rules of the script, and reads the tags
/// &lt;color=#RRGGBB&gt;…&lt;/color&gt;. Texts that were laid out lately are kept. Fonts are read when a letter first needs them.
/// </summary>
/// <param name="folder">The folder with the game's font files. If one is missing, the system's fonts replace it.</param>
/// <param name="report">Is told of damaged font files.</param>
public sealed class TextShaper(string folder, Action<string>? report = null)
{
    const int Remembered = 2000;

    readonly record struct Wish(string Text, TextStyle Style, TextRoom Room, string Language, bool Tags);

    readonly FontSet fonts = new(folder, report);

    // Two groups of texts that were laid out lately. When the newer one is full, the older one is dropped: texts that are drawn in every frame
    // always stay.
    Dictionary<Wish, TextBlock> newer = [], older = [];

    /// <summary>
    /// The language of the texts: "en", "de", "fr", "it", "es", "zh-Hans", "zh-Hant" or "ja". It decides which form of a Chinese letter is
    /// drawn.
    /// </summary>
    public string Language { get; set; } = "en";

    /// <summary>Breaks a text into lines and measures it. Costs little if the same text was laid out lately.</summary>
    /// <param name="tags">False for text that players have typed: colour tags in it are shown as they stand.</param>
    public TextBlock Lay(string text, in TextStyle style, in TextRoom room = default, bool tags = true)
    {
        var wish = new Wish(text, style, room, Language, tags);
        if (newer.TryGetValue(wish, out var block)) return block;
        if (!older.TryGetValue(wish, out block)) block = Lay(wish);
        if (newer.Count >= Remembered / 2) (older, newer) = (newer, []);
        return newer[wish] = block;
    }

    TextBlock Lay(in Wish wish)
    {
        var (text, colours) = wish.Tags ? ColourTags.Read(wish.Text) : (wish.Text, []);
        var shaped = new ShapedText(text, fonts, wish.Style.Face, wish.Style.Spacing, wish.Language);
        return new(shaped, colours, new LineMaker(shaped, wish.Style.Face, wish.Room), wish.Style.Size);
    }
}
