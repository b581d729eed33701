namespace Native;

/// <summary>
/// Turns strings into letters in their places. Picks fonts by language, breaks lines by the rules of the script, and knows the
/// tags &lt;color=#RRGGBB&gt;…&lt;/color&gt;. What was laid out lately is remembered. Fonts are read when a letter first needs them.
/// </summary>
/// <param name="folder">The folder with the game's font files. Where one is missing, the system's fonts stand in.</param>
/// <param name="report">Told of damaged fonts.</param>
public sealed class TextShaper(string folder, Action<string>? report = null)
{
    const int Remembered = 2000;

    readonly record struct Wish(string Text, TextStyle Style, TextRoom Room, string Language, bool Tags);

    readonly FontSet fonts = new(folder, report);

    // When the newer half is full, the older one is forgotten: what is drawn in every frame always stays.
    Dictionary<Wish, TextBlock> newer = [], older = [];

    /// <summary>"en", "de", "fr", "it", "es", "zh-Hans", "zh-Hant" or "ja": decides which form of a Chinese letter is drawn.</summary>
    public string Language { get; set; } = "en";

    /// <summary>Breaks, measures and keeps a text. Cheap when the same was asked for lately.</summary>
    /// <param name="tags">Off for what players typed: it is shown as it stands.</param>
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
