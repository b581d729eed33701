/// <summary>
/// How something is written in a level's file: fixed words, and between them what its author chooses, as in "gather {number} {number} {number}".
/// A place may name the value that it fills, {tile:targetTileId}; [...] may be left out, and several of them come in any order.
/// A place in quotes or of digits takes no word, it fills in itself: {'march_and_fight':aiName}, {2:triggerType}.
/// The build reads levels by these, so whoever adds a phrase has taught it the word.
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

    /// <summary>How many numbers it asks for; a class of units is one, too.</summary>
    public int Numbers { get; }

    public static implicit operator Phrase(string text) => new(text);

    /// <summary>The phrase as people write it, for messages.</summary>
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

    /// <summary>A word that stands as it is, or one of several: fall/falls.</summary>
    public sealed record Fixed(string[] Words) : Part
    {
        public override string ToString() => Words[^1];
    }

    /// <summary>Something to choose, and the name of the value that it fills.</summary>
    public sealed record Place(string Kind, string Name) : Part
    {
        /// <summary>What it fills in by itself, or nothing.</summary>
        public object? Value => Kind[0] == '\'' ? Kind[1..^1] : Kind is "yes" ? true : Kind is "no" ? false
            : Kind.EndsWith("byte", StringComparison.Ordinal) ? byte.Parse(Kind.AsSpan(0, Kind.Length - 4), System.Globalization.CultureInfo.InvariantCulture)
            : int.TryParse(Kind, System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : null;

        public override string ToString() => Value == null ? $"<{Kind}>" : "";
    }

    /// <summary>What may be left out. It begins with a word.</summary>
    public sealed record Choice(IReadOnlyList<Part> Parts) : Part
    {
        public override string ToString() => $"[{string.Join(' ', Parts.Select(static part => part.ToString()).Where(static part => part!.Length > 0))}]";
    }
}
