using System.Globalization;

/// <summary>Writes and reads the dates in the player's files, such as "12/31/2024 11:59:59 PM".</summary>
public static class DateTexts
{
    const string Form = "M/d/yyyy h:mm:ss tt";

    public static string ToText(DateTime date) => date.ToString(Form, CultureInfo.InvariantCulture);

    /// <exception cref="FormatException">The text is no date.</exception>
    public static DateTime Parse(string text) =>
        // Some systems write a narrow space before AM and PM.
        DateTime.Parse(text.Replace('\u202f', ' '), CultureInfo.InvariantCulture, DateTimeStyles.NoCurrentDateDefault);

    public static void WriteDate(this BinaryWriter writer, DateTime date) => writer.Write(ToText(date));

    public static DateTime ReadDate(this BinaryReader reader) => Parse(reader.ReadString());
}
