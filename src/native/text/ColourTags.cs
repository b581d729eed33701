using System.Globalization;
using System.Text;

namespace Native;

/// <summary>A part of a text that has a colour of its own.</summary>
readonly record struct ColouredPart(int Start, int End, uint Colour);

/// <summary>Reads the colour tags &lt;color=#RRGGBB&gt;…&lt;/color&gt; in texts. Anything else in angle brackets is shown as text.</summary>
public static class ColourTags
{
    const string Opening = "<color=#", Closing = "</color>";

    /// <summary>
    /// The beginning of a text, by the part of its visible letters: for texts that appear letter by letter. A colour tag may stay open at
    /// its end.
    /// </summary>
    public static string Begin(string text, float part)
    {
        if (part >= 1) return text;
        var seen = (int)(Read(text).Text.Length * part);
        var (end, open) = (0, 0);
        while (end < text.Length && seen > 0)
        {
            var tag = TagAt(text.AsSpan(end), open > 0, out var colour);
            if (tag > 0) open += colour == null ? -1 : 1;
            else seen--;
            end += Math.Max(1, tag);
        }
        // A letter that takes two characters is never cut in half.
        return text[..(end > 0 && end < text.Length && char.IsHighSurrogate(text[end - 1]) ? end + 1 : end)];
    }

    /// <summary>The text without its colour tags, and the parts that they colour.</summary>
    internal static (string Text, List<ColouredPart> Parts) Read(string text)
    {
        var parts = new List<ColouredPart>();
        if (!text.Contains(Opening, StringComparison.Ordinal)) return (text, parts);
        var plain = new StringBuilder(text.Length);
        var open = new Stack<(int Start, uint Colour)>();
        for (var i = 0; i < text.Length;)
        {
            var tag = TagAt(text.AsSpan(i), open.Count > 0, out var colour);
            if (tag == 0) plain.Append(text[i]);
            else if (colour is { } begun) open.Push((plain.Length, begun));
            else Close();
            i += Math.Max(1, tag);
        }
        while (open.Count > 0) Close();
        return (plain.ToString(), parts);

        void Close()
        {
            var (start, colour) = open.Pop();
            if (plain.Length > start) parts.Add(new(start, plain.Length, colour));
        }
    }

    /// <summary>
    /// The length of the colour tag with which a text begins; 0 when it begins with a letter. An ending tag has no colour, and is text
    /// where no tag is open.
    /// </summary>
    static int TagAt(ReadOnlySpan<char> text, bool isOpen, out uint? colour)
    {
        colour = null;
        if (text[0] != '<') return 0;
        if (isOpen && text.StartsWith(Closing, StringComparison.Ordinal)) return Closing.Length;
        if (!text.StartsWith(Opening, StringComparison.Ordinal) || text.IndexOf('>') is not (var end and (14 or 16))) return 0;
        if (!uint.TryParse(text[Opening.Length..end], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return 0;
        colour = end == 14 ? 0xFF000000 | value : value >> 8 | value << 24;
        return end + 1;
    }
}
