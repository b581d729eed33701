using System.Globalization;
using System.Text;

namespace Native;

/// <summary>A stretch of a text that has a colour of its own.</summary>
readonly record struct ColouredPart(int Start, int End, uint Colour);

/// <summary>Takes &lt;color=#RRGGBB&gt;…&lt;/color&gt; out of a text. Whatever is no such tag stays as it is.</summary>
static class ColourTags
{
    const string Opening = "<color=#", Closing = "</color>";

    public static (string Text, List<ColouredPart> Parts) Read(string text)
    {
        var parts = new List<ColouredPart>();
        if (!text.Contains(Opening, StringComparison.Ordinal)) return (text, parts);
        var plain = new StringBuilder(text.Length);
        var open = new Stack<(int Start, uint Colour)>();
        for (var i = 0; i < text.Length;)
        {
            var rest = text.AsSpan(i);
            if (rest.StartsWith(Opening, StringComparison.Ordinal) && rest.IndexOf('>') is var end and (14 or 16) &&
                uint.TryParse(rest[Opening.Length..end], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
            {
                open.Push((plain.Length, end == 14 ? 0xFF000000 | value : value >> 8 | value << 24));
                i += end + 1;
            }
            else if (open.Count > 0 && rest.StartsWith(Closing, StringComparison.Ordinal))
            {
                Close();
                i += Closing.Length;
            }
            else plain.Append(text[i++]);
        }
        while (open.Count > 0) Close();
        return (plain.ToString(), parts);

        void Close()
        {
            var (start, colour) = open.Pop();
            if (plain.Length > start) parts.Add(new(start, plain.Length, colour));
        }
    }
}
