using System.Globalization;

/// <summary>Writes numbers for players and files. 0.15f * 100 gives 15 and not 15.000001, and the decimal point is a point in every language.</summary>
public static class NumberText
{
    public static string Of(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Writes a whole number. Without this method a long one would be converted into a fraction and rounded.</summary>
    public static string Of(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Writes a large number in groups of three digits, with a narrow space between them that is understood in every language.</summary>
    public static string Grouped(int number) => number.ToString("#,0", CultureInfo.InvariantCulture).Replace(',', '\u202f');

    /// <summary>Writes a value of a unit, rounded up, so that a unit with little strength left does not show 0.</summary>
    public static string Grouped(float value) => Grouped((int)MathF.Ceiling(value));

    /// <summary>Writes how many there are of something, such as "×100".</summary>
    public static string Times(int count) => "×" + Grouped(count);

    /// <summary>Writes a range of numbers, such as "13–16"; only one number if both ends are equal.</summary>
    public static string Range(int least, int most) => least == most ? Of(least) : $"{Of(least)}–{Of(most)}";

    public static string Stars(int count) => count == 1 ? Msg.getMsgByKey("key_oneStar") : Msg.getMsgByKey("key_starsCounted", count);

    /// <summary>Writes a length of time in hours and minutes, such as "64 h 43 min".</summary>
    public static string Hours(double seconds)
    {
        var minutes = (int)(seconds / 60);
        return minutes < 60 ? Msg.getMsgByKey("key_minutesPlayed", minutes) : Msg.getMsgByKey("key_hoursPlayed", minutes / 60, minutes % 60);
    }

    /// <summary>Writes a past moment as people remember it, such as "Today, 23:15" or "3 days ago".</summary>
    public static string Ago(DateTime moment)
    {
        var days = (World.Current.Clock.Now.Date - moment.Date).Days;
        // A moment in the future comes from a clock that was set wrong. It is shown as if it were today.
        return days >= 2 ? Msg.getMsgByKey("key_daysAgo", days) : Msg.getMsgByKey(days == 1 ? "key_yesterdayAt" : "key_todayAt", moment.ToString("HH:mm", CultureInfo.InvariantCulture));
    }

    /// <summary>Writes a date as the player's language does, such as "24.12.2026".</summary>
    public static string Day(DateTime date) => Msg.getMsgByKey("key_dateForm", Of(date.Day), Of(date.Month), Of(date.Year));

    /// <summary>Writes a number up to 39 in Roman digits.</summary>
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
