using System.Globalization;

/// <summary>Numbers as players and files see them: 0.15f * 100 is 15, not 15.000001, and the decimal point is a point in every language.</summary>
public static class NumberText
{
    public static string Of(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Without it a long number would be rounded like a share.</summary>
    public static string Of(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Large sums, in groups of three that every language reads.</summary>
    public static string Grouped(int number) => number.ToString("#,0", CultureInfo.InvariantCulture).Replace(',', '\u202f');

    /// <summary>A value of a unit, rounded up: whoever has a little strength left does not stand there with 0.</summary>
    public static string Grouped(float value) => Grouped((int)MathF.Ceiling(value));

    /// <summary>How many of something, such as "×100".</summary>
    public static string Times(int count) => "×" + Grouped(count);

    /// <summary>From the least to the most, such as "13–16"; one number where they are the same.</summary>
    public static string Range(int least, int most) => least == most ? Of(least) : $"{Of(least)}–{Of(most)}";

    public static string Stars(int count) => count == 1 ? Msg.getMsgByKey("key_oneStar") : Msg.getMsgByKey("key_starsCounted", count);

    /// <summary>A length of time as players count it, such as "64 h 43 min".</summary>
    public static string Hours(double seconds)
    {
        var minutes = (int)(seconds / 60);
        return minutes < 60 ? Msg.getMsgByKey("key_minutesPlayed", minutes) : Msg.getMsgByKey("key_hoursPlayed", minutes / 60, minutes % 60);
    }

    /// <summary>A moment as one remembers it, such as "Today, 23:15" or "3 days ago".</summary>
    public static string Ago(DateTime moment)
    {
        var days = (World.Current.Clock.Now.Date - moment.Date).Days;
        // One that lies ahead comes from a clock that was set wrong.
        return days >= 2 ? Msg.getMsgByKey("key_daysAgo", days) : Msg.getMsgByKey(days == 1 ? "key_yesterdayAt" : "key_todayAt", moment.ToString("HH:mm", CultureInfo.InvariantCulture));
    }

    /// <summary>A date as each language writes it, such as "24.12.2026".</summary>
    public static string Day(DateTime date) => Msg.getMsgByKey("key_dateForm", Of(date.Day), Of(date.Month), Of(date.Year));

    /// <summary>As Romans wrote it, up to 39.</summary>
    public static string Roman(int number) => new string('X', number / 10) + (number % 10) switch
    {
        4 => "IV",
        9 => "IX",
        var ones and >= 5 => "V" + new string('I', ones - 5),
        var ones => new string('I', ones),
    };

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
