using System.Globalization;

namespace vorn.Common;

/// <summary>The forms that a value can take. An attribute must be there unless the method says "optional".</summary>
sealed partial class TableRow
{
    public bool Has(string attribute) => xml.GetAttribute(attribute) != null;

    public string Text(string attribute) => xml.GetAttribute(attribute) ?? throw Fault(attribute, "it is missing");

    public string? OptionalText(string attribute) => xml.GetAttribute(attribute);

    public int Int(string attribute) => ToInt(attribute, Text(attribute));

    /// <summary>A whole number; an empty text stands for the given one.</summary>
    public int Int(string attribute, int whenEmpty) => Text(attribute) is { Length: > 0 } text ? ToInt(attribute, text) : whenEmpty;

    public int OptionalInt(string attribute, int whenAbsent) => xml.GetAttribute(attribute) is { } text ? ToInt(attribute, text) : whenAbsent;

    /// <summary>An attribute that may be absent and may be empty.</summary>
    public int FilledInt(string attribute, int otherwise) => Filled(attribute) is { } text ? ToInt(attribute, text) : otherwise;

    public float Float(string attribute) => ToFloat(attribute, Text(attribute));

    public float OptionalFloat(string attribute, float whenAbsent) => xml.GetAttribute(attribute) is { } text ? ToFloat(attribute, text) : whenAbsent;

    /// <summary>On when the number is 1.</summary>
    public bool Flag(string attribute) => Int(attribute) == 1;

    /// <summary>The text of an attribute that is there and not empty.</summary>
    public string? Filled(string attribute) => xml.GetAttribute(attribute) is { Length: > 0 } text ? text : null;

    public int ToInt(string attribute, ReadOnlySpan<char> text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number
        : throw Fault(attribute, $"\"{text}\" is no whole number");

    public float ToFloat(string attribute, ReadOnlySpan<char> text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number
        : throw Fault(attribute, $"\"{text}\" is no number");
}
