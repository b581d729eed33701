using System.Globalization;

namespace vorn;

public static partial class Global
{
    /// <summary>The date of year 2000 means that nobody told one.</summary>
    static readonly DateTime noDate = new(2000, 1, 1);

    /// <summary>Today as the server-time service tells it.</summary>
    public static DateTime m_serverTime;

    /// <summary>When the player's file was last sent to the backup service.</summary>
    public static DateTime lastUploadTime;

    /// <summary>The day from which the rounds of the challenge count.</summary>
    public static DateTime ChallengeModeOpenTime;

    /// <summary>The first day of the spring event, and whether it has begun and ended.</summary>
    public static DateTime EasterActivityStartTime;
    public static bool IsEasterActivityStart, IsEasterActivityOver;

    static void ResetDates()
    {
        m_serverTime = noDate;
        lastUploadTime = DateTime.MinValue;
        ChallengeModeOpenTime = new(2023, 4, 17);
        EasterActivityStartTime = new(2021, 4, 1);
        IsEasterActivityStart = IsEasterActivityOver = false;
    }

    /// <summary>The answer of the server-time service: year, month from 0, day. Anything else counts as no date.</summary>
    public static void timeCallBack(int stage, string data)
    {
        m_serverTime = stage == 1 && DateOf(data) is { } date ? date : noDate;
    }

    static DateTime? DateOf(string data)
    {
        var parts = data.Split(',');
        if (parts.Length != 3 ||
            !int.TryParse(parts[0], CultureInfo.InvariantCulture, out var year) ||
            !int.TryParse(parts[1], CultureInfo.InvariantCulture, out var month) ||
            !int.TryParse(parts[2], CultureInfo.InvariantCulture, out var day)) return null;
        if (year is < 1 or > 9999 || month is < 0 or > 11 || day < 1 || day > DateTime.DaysInMonth(year, month + 1)) return null;
        return new(year, month + 1, day);
    }
}
