using System.Globalization;

namespace vorn.Common;

/// <summary>Reads attributes with a single value. The attribute must exist, unless the name of the method says "Optional" or "Filled".</summary>
sealed partial class TableRow
{
    public bool Has(string attribute) => xml.GetAttribute(attribute) != null;

    public string Text(string attribute) => xml.GetAttribute(attribute) ?? throw Fault(attribute, "it is missing");

    public string? OptionalText(string attribute) => xml.GetAttribute(attribute);

    public int Int(string attribute) => ToInt(attribute, Text(attribute));

    /// <summary>Reads a whole number. An empty text gives <c>whenEmpty</c>.</summary>
    public int Int(string attribute, int whenEmpty) => Text(attribute) is { Length: > 0 } text ? ToInt(attribute, text) : whenEmpty;

    public int OptionalInt(string attribute, int whenAbsent) => xml.GetAttribute(attribute) is { } text ? ToInt(attribute, text) : whenAbsent;

    /// <summary>Reads a whole number. An absent or empty attribute gives <c>otherwise</c>.</summary>
    public int FilledInt(string attribute, int otherwise) => Filled(attribute) is { } text ? ToInt(attribute, text) : otherwise;

    public float Float(string attribute) => ToFloat(attribute, Text(attribute));

    public float OptionalFloat(string attribute, float whenAbsent) => xml.GetAttribute(attribute) is { } text ? ToFloat(attribute, text) : whenAbsent;

    /// <summary>Reads a switch: true when its number is 1.</summary>
    public bool Flag(string attribute) => Int(attribute) == 1;

    /// <summary>Reads a text; null when the attribute is absent or empty.</summary>
    public string? Filled(string attribute) => xml.GetAttribute(attribute) is { Length: > 0 } text ? text : null;

    public int ToInt(string attribute, ReadOnlySpan<char> text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number
        : throw Fault(attribute, $"\"{text}\" is no whole number");

    public float ToFloat(string attribute, ReadOnlySpan<char> text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number
        : throw Fault(attribute, $"\"{text}\" is no number");
}
