using System.Globalization;

/// <summary>Numbers as players and files see them: 0.15f * 100 is 15, not 15.000001, and the decimal point is a point in every language.</summary>
public static class NumberText
{
    public static string Of(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Large sums, in groups of three that every language reads.</summary>
    public static string Grouped(int number) => number.ToString("#,0", CultureInfo.InvariantCulture).Replace(',', '\u202f');

    public static string Of(float number) => number.ToString("G7", CultureInfo.InvariantCulture);

    public static string Of(object? value) => value switch
    {
        null => "",
        string text => text,
        float number => Of(number),
        IFormattable other => other.ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString() ?? "",
    };
}
