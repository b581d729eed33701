using System.Globalization;

namespace vorn;

public static partial class Global
{
    /// <summary>A length of time such as "2D:05H:07M", or "05H:07M" without days; empty below a minute.</summary>
    [Outside] public static string timeFormat(TimeSpan time)
    {
        if (time < TimeSpan.FromMinutes(1)) return "";
        var hoursAndMinutes = string.Create(CultureInfo.InvariantCulture, $"{time.Hours:00}H:{time.Minutes:00}M");
        return time.Days > 0 ? $"{time.Days}D:{hoursAndMinutes}" : hoursAndMinutes;
    }

    /// <summary>The whole days of a length of time, such as "3D".</summary>
    [Outside] public static string timeFormat1(TimeSpan time) => $"{time.Days}D";

    /// <summary>A length of time in hours, minutes and seconds, such as "01:02:03".</summary>
    public static string GetTime(float seconds)
    {
        var hours = MathF.Floor(seconds / 3600);
        var minutes = MathF.Floor(seconds / 60 - 60 * hours);
        var rest = MathF.Floor(seconds - 60 * minutes - 3600 * hours);
        return string.Create(CultureInfo.InvariantCulture, $"{hours:00}:{minutes:00}:{rest:00}");
    }

    [Outside] public static string getDiffStr(int mode) => mode switch { 0 => "Easy", 1 => "Normal", 2 => "Hard", _ => "" };
}
