using System.Globalization;

/// <summary>
/// Remembers what the date was before it went back, as after an empty battery. The first week of tasks and the packs for new players then begin anew. When the clock
/// is right again, both go on from the remembered state; otherwise years would seem to have passed, and both would be over.
/// </summary>
static class ClockSetBack
{
    const string DateFormat = "yyyy-MM-dd";
    const char Between = '|', InNote = ' ';

    /// <param name="Date">The last date before the clock went back.</param>
    /// <param name="Day">The day of the first week of tasks at that time, from 0.</param>
    /// <param name="PacksEnd">When the packs for new players end, as in the player's file; empty if he had not seen them yet.</param>
    readonly record struct Note(DateTime Date, int Day, string PacksEnd)
    {
        public override string ToString() => string.Join(InNote, Date.ToString(DateFormat, CultureInfo.InvariantCulture), Day.ToString(CultureInfo.InvariantCulture), PacksEnd);

        public static Note? Read(string text) => text.Split(InNote, 3) is [var date, var day, var end]
            && DateTime.TryParseExact(date, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var known)
            && int.TryParse(day, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? new(known, number, end) : null;
    }

    /// <summary>The remembered states. There may be several, since a clock can go back again before it is right. One from a clock that was ahead goes with the end of the first week.</summary>
    static readonly List<Note> notes = [];

    static void Reset() => notes.Clear();

    /// <summary>All remembered states as one text, for the player's file.</summary>
    internal static string Text
    {
        get => string.Join(Between, notes);
        set
        {
            notes.Clear();
            notes.AddRange(value.Split(Between).Select(Note.Read).OfType<Note>());
        }
    }

    /// <summary>Remembers the last date, and what counts from it. Must be called before the date goes back.</summary>
    internal static void Remember() => notes.Add(new(PlayerData.m_lastGetDailySignTime.Date, SevenDayActivityManager.OpenDay, PlayerData.SevenDaystime));

    /// <summary>Called on each new day. If it reaches a remembered date, the clock is right again, and the first week and the packs go on from there.</summary>
    internal static void CountOn(DateTime today)
    {
        if (notes.Where(note => note.Date <= today).OrderBy(static note => note.Date).ToArray() is not [.., var last])
        {
            // The first week has been played to its end, so the remembered date was the wrong one. When it comes, the week must not come again.
            if (!SevenDayActivityManager.enable()) notes.Clear();
            return;
        }
        notes.RemoveAll(note => note.Date <= today);
        SevenDayActivityManager.GoOnWith(last.Day + (today - last.Date).Days);
        PlayerData.SevenDaystime = last.PacksEnd;
    }
}
