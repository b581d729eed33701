using System.Globalization;

/// <summary>
/// What stood when the date went back: on a clock that is behind, after an empty battery, the first week of tasks and the packs for new players begin anew. When the
/// clock is right again they go on from here; otherwise years would seem to have passed, and both would be over.
/// </summary>
static class ClockSetBack
{
    const string DateFormat = "yyyy-MM-dd";
    const char Between = '|', InNote = ' ';

    /// <param name="Date">The last date before it went back.</param>
    /// <param name="Day">The day of the first week then, from 0.</param>
    /// <param name="PacksEnd">When the packs for new players end, as the player's file has it; empty when he had not seen them.</param>
    readonly record struct Note(DateTime Date, int Day, string PacksEnd)
    {
        public override string ToString() => string.Join(InNote, Date.ToString(DateFormat, CultureInfo.InvariantCulture), Day.ToString(CultureInfo.InvariantCulture), PacksEnd);

        public static Note? Read(string text) => text.Split(InNote, 3) is [var date, var day, var end]
            && DateTime.TryParseExact(date, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var known)
            && int.TryParse(day, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? new(known, number, end) : null;
    }

    /// <summary>Several notes, since a clock may go back again before it is right. A clock that was ahead leaves a note that is never reached.</summary>
    static readonly List<Note> notes = [];

    static void Reset() => notes.Clear();

    /// <summary>All notes as the player's file has them.</summary>
    internal static string Text
    {
        get => string.Join(Between, notes);
        set
        {
            notes.Clear();
            notes.AddRange(value.Split(Between).Select(Note.Read).OfType<Note>());
        }
    }

    /// <summary>Notes the last date and what counts from it. Called before the date goes back.</summary>
    internal static void Remember() => notes.Add(new(PlayerData.m_lastGetDailySignTime.Date, SevenDayActivityManager.OpenDay, PlayerData.SevenDaystime));

    /// <summary>A new day has begun. When it reaches a date that went back, the week and the packs count on from there.</summary>
    internal static void CountOn(DateTime today)
    {
        if (notes.Where(note => note.Date <= today).OrderBy(static note => note.Date).ToArray() is not [.., var last]) return;
        notes.RemoveAll(note => note.Date <= today);
        SevenDayActivityManager.GoOnWith(last.Day + (today - last.Date).Days);
        PlayerData.SevenDaystime = last.PacksEnd;
    }
}
