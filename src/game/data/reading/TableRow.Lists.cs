namespace vorn.Common;

/// <summary>Reads attributes with several values: "," stands between entries, ";" between groups and "|" between parameters.</summary>
sealed partial class TableRow
{
    /// <summary>Reads a list with at least one whole number. An empty text is a fault.</summary>
    public int[] Ints(string attribute) => ToInts(attribute, Text(attribute));

    /// <summary>Reads a list of whole numbers. An empty text gives an empty list.</summary>
    public int[] IntsOrEmpty(string attribute) => Text(attribute) is { Length: > 0 } text ? ToInts(attribute, text) : [];

    /// <summary>Reads a list of whole numbers. An empty text gives null.</summary>
    public int[]? IntsOrNone(string attribute) => Text(attribute) is { Length: > 0 } text ? ToInts(attribute, text) : null;

    /// <summary>Reads a list of whole numbers. An absent or empty attribute gives null.</summary>
    public int[]? OptionalInts(string attribute) => Filled(attribute) is { } text ? ToInts(attribute, text) : null;

    public (int First, int Second) IntPair(string attribute) => ToIntPair(attribute, Text(attribute));

    public (int First, int Second) ToIntPair(string attribute, string text)
    {
        var (first, second) = Pair(attribute, text);
        return (ToInt(attribute, first), ToInt(attribute, second));
    }

    public (float First, float Second) ToFloatPair(string attribute, string text)
    {
        var (first, second) = Pair(attribute, text);
        return (ToFloat(attribute, first), ToFloat(attribute, second));
    }

    (string First, string Second) Pair(string attribute, string text) =>
        text.Split(',') is [var first, var second, ..] ? (first, second)
        : throw Fault(attribute, $"\"{text}\" should be two numbers with \",\" between them");

    public int[][] IntGroups(string attribute) =>
        Text(attribute) is { Length: > 0 } text ? [.. text.Split(';').Select(group => ToInts(attribute, group))] : [];

    /// <summary>Reads a list of texts. An empty text gives a list with one empty entry.</summary>
    public string[] Texts(string attribute) => Text(attribute).Split(',');

    public string[] TextsOrEmpty(string attribute) => Text(attribute) is { Length: > 0 } text ? text.Split(',') : [];

    public string[]? OptionalTexts(string attribute) => Filled(attribute)?.Split(',');

    /// <summary>Reads entries of the form "key=value". The attribute must exist; an empty text gives an empty map.</summary>
    public Dictionary<string, string> Parameters(string attribute) =>
        Text(attribute) is { Length: > 0 } text ? ToParameters(attribute, text, value => value) : [];

    public Dictionary<string, T> ToParameters<T>(string attribute, string text, Func<string, T> convert)
    {
        var parameters = new Dictionary<string, T>();
        foreach (var entry in text.Split('|'))
        {
            var parts = entry.Split('=');
            if (parts.Length < 2) throw Fault(attribute, $"\"{entry}\" should be a key and a value with \"=\" between them");
            if (!parameters.TryAdd(parts[0], convert(parts[1]))) throw Fault(attribute, $"\"{parts[0]}\" stands there twice");
        }
        return parameters;
    }

    public int[] ToInts(string attribute, ReadOnlySpan<char> text)
    {
        var numbers = new int[text.Count(',') + 1];
        for (var i = 0; i < numbers.Length - 1; i++)
        {
            var comma = text.IndexOf(',');
            numbers[i] = ToInt(attribute, text[..comma]);
            text = text[(comma + 1)..];
        }
        numbers[^1] = ToInt(attribute, text);
        return numbers;
    }
}
