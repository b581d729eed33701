using System.Globalization;

namespace vorn;

/// <summary>Today's date, from a server or, without one, from the computer.</summary>
public static partial class Global
{
    /// <summary>The date that <see cref="m_serverTime"/> has while today's date is not known.</summary>
    static readonly DateTime noDate = new(2000, 1, 1);

    /// <summary>Today's date, at midnight. See <see cref="IsDateKnown"/>.</summary>
    public static DateTime m_serverTime;

    /// <summary>The last date that was known. It stays when a later request for the date fails.</summary>
    [Outside] public static DateTime m_7daysServerTime;

    [Outside] public static bool m_isOpenRecriut;

    /// <summary>When the player's file was last sent to the backup service.</summary>
    public static DateTime lastUploadTime;

    /// <summary>The day from which the rounds of the challenge mode are counted.</summary>
    public static DateTime ChallengeModeOpenTime;

    static void ResetDates()
    {
        m_serverTime = m_7daysServerTime = noDate;
        m_isOpenRecriut = false;
        lastUploadTime = DateTime.MinValue;
        ChallengeModeOpenTime = new(2023, 4, 17);
        ResetSpringEvent();
    }

    /// <summary>True when today's date is known.</summary>
    public static bool IsDateKnown => m_serverTime.Year != noDate.Year;

    /// <summary>Takes over today's date from the answer of a server: year, month from 0, day. After any other answer today's date is not known.</summary>
    public static void timeCallBack(int stage, string data)
    {
        if (stage == 1 && DateOf(data) is { } date)
        {
            Begin(date);
            return;
        }
        m_serverTime = noDate;
        m_isOpenRecriut = false;
    }

    /// <summary>Takes over today's date from the computer, for players without a server.</summary>
    public static void UseDateOfMachine() => Begin(World.Current.Clock.Now.Date);

    static void Begin(DateTime date)
    {
        m_serverTime = m_7daysServerTime = date;
        DailyRewardInit();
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

    /// <summary>The number of whole days until the next month begins.</summary>
    public static int GetLeftDaysInThisMonth()
    {
        var today = IsDateKnown ? m_serverTime : World.Current.Clock.Now;
        var next = today.AddMonths(1);
        return (new DateTime(next.Year, next.Month, 1) - today).Days;
    }
}
