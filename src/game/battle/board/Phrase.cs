/// <summary>
/// The pattern of a line in a level file: fixed words, and places for values, as in "gather {number} {number} {number}". {tile:targetTileId} also
/// names the field that gets the value. Parts in [...] may be left out and come in any order. A place in quotes or of digits stands for no word in
/// the file, but sets a fixed value: {'march_and_fight':aiName}, {2:triggerType}. The build reads levels with the same patterns.
/// </summary>
public sealed class Phrase
{
    public Phrase(string text)
    {
        Text = text;
        var at = 0;
        Parts = Read(text, ref at);
        Numbers = Parts.Count(static part => part is Place { Kind: "number" or "class" });
    }

    public string Text { get; }
    public IReadOnlyList<Part> Parts { get; }

    /// <summary>How many numbers the pattern asks for. A class of units counts as a number.</summary>
    public int Numbers { get; }

    public static implicit operator Phrase(string text) => new(text);

    /// <summary>The pattern as an author of levels would write it, for error messages.</summary>
    public override string ToString() => string.Join(' ', Parts.Select(static part => part.ToString()).Where(static part => part!.Length > 0));

    static List<Part> Read(string text, ref int at)
    {
        var parts = new List<Part>();
        while (at < text.Length && text[at] != ']')
        {
            switch (text[at])
            {
                case ' ': at++; break;
                case '[':
                    at++;
                    parts.Add(new Choice(Read(text, ref at)));
                    at++;
                    break;
                case '{':
                    var end = text.IndexOf('}', at);
                    var place = text[(at + 1)..end].Split(':');
                    parts.Add(new Place(place[0], place.Length > 1 ? place[1] : ""));
                    at = end + 1;
                    break;
                default:
                    var last = text.IndexOfAny([' ', ']'], at);
                    if (last < 0) last = text.Length;
                    parts.Add(new Fixed(text[at..last].Split('/')));
                    at = last;
                    break;
            }
        }
        return parts;
    }

    public abstract record Part;

    /// <summary>A fixed word, or several words of which one is written: fall/falls.</summary>
    public sealed record Fixed(string[] Words) : Part
    {
        public override string ToString() => Words[^1];
    }

    /// <summary>A place for a value: which kind of value, and the name of the field that gets it.</summary>
    public sealed record Place(string Kind, string Name) : Part
    {
        /// <summary>The fixed value of a place that stands for no word in the file; null if the author writes the value.</summary>
        public object? Value => Kind[0] == '\'' ? Kind[1..^1] : Kind is "yes" ? true : Kind is "no" ? false
            : Kind.EndsWith("byte", StringComparison.Ordinal) ? byte.Parse(Kind.AsSpan(0, Kind.Length - 4), System.Globalization.CultureInfo.InvariantCulture)
            : int.TryParse(Kind, System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : null;

        public override string ToString() => Value == null ? $"<{Kind}>" : "";
    }

    /// <summary>A part that may be left out. It begins with a fixed word.</summary>
    public sealed record Choice(IReadOnlyList<Part> Parts) : Part
    {
        public override string ToString() => $"[{string.Join(' ', Parts.Select(static part => part.ToString()).Where(static part => part!.Length > 0))}]";
    }
}
