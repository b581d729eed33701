using System.Globalization;

/// <summary>
/// The marks of the player's present army. The army gets a new one when it is backed up and has changed since the last. The marks are stored in its own file, so every copy
/// of the army has them, too. Changes that the game makes by itself do not count as playing.
/// </summary>
public static class ArmyMarks
{
    /// <summary>The most marks that are kept. They take up to 6.5 KB of the player's file.</summary>
    const int Most = 500;

    /// <summary>Stands in the file for a value that does not exist.</summary>
    const string None = "-";

    /// <summary>Stands for the army's content at its last mark when that is unknown. No digest looks like it.</summary>
    const string Unknown = "?";

    static readonly List<string> marks = [];

    /// <summary>A digest of the army's content at its last mark, and one of its content when it was last examined.</summary>
    static string marked = Unknown, seen = "";

    static DateTimeOffset? changed;

    /// <summary>The day whose rewards did not count as playing since the last mark; null if there was none.</summary>
    static DateTime? payday;

    static bool overlooks;

    static void Reset()
    {
        marks.Clear();
        (marked, seen, changed, payday, overlooks) = (Unknown, "", null, null, false);
    }

    /// <summary>When the army was last changed by playing. Null if an older version of the game wrote its file.</summary>
    public static DateTimeOffset? Changed
    {
        get
        {
            Look();
            return changed;
        }
    }

    /// <summary>The past of the player's present army, as its marks tell it.</summary>
    public static ArmyPast Present
    {
        get
        {
            Look();
            return new([.. marks], seen != marked, seen);
        }
    }

    /// <summary>Begins the marks for the army of a new player.</summary>
    public static void Begin()
    {
        Reset();
        seen = marked = PlayerData.DigestOfArmy();
        changed = World.Current.Clock.Source();
    }

    /// <summary>Called before the army is backed up. If it has changed since its last mark, it gets a new one.</summary>
    public static void Set()
    {
        Look();
        if (seen == marked) return;
        marks.Add(TypedCode.New());
        if (marks.Count > Most) marks.RemoveRange(0, marks.Count - Most);
        (marked, payday) = (seen, null);
    }

    /// <summary>Sets the time of the last change from the file's own date, because an older version of the game did not store it.</summary>
    public static void ChangedAt(DateTimeOffset time) => changed ??= time;

    /// <summary>Checks whether the army was changed since the last time, and notes when.</summary>
    static void Look()
    {
        var now = PlayerData.DigestOfArmy();
        if (now == seen) return;
        if (!overlooks) changed = World.Current.Clock.Source();
        else if (seen == marked) marked = now;
        seen = now;
    }

    /// <summary>Makes a change that does not count as playing, because the game makes it by itself.</summary>
    public static void Overlook(Action change)
    {
        Look();
        var before = overlooks;
        overlooks = true;
        try
        {
            change();
            Look();
        }
        finally
        {
            overlooks = before;
        }
    }

    /// <summary>
    /// Gives the army a day's rewards. For one day after each mark this does not count as playing, since a copy of the army elsewhere gets its own rewards for that day.
    /// From the second day on it counts, because the rewards would be lost together with the army.
    /// </summary>
    public static void OverlookPay(Action pay)
    {
        var (today, before) = (World.Current.Clock.Now.Date, Present.Content);
        if (payday is { } day && day != today) pay();
        else Overlook(pay);
        if (seen != before) payday ??= today;
    }

    /// <summary>Writes a text of the player's file: when the army changed, the day of its rewards, its digest at the last mark if it was played since, and its marks.</summary>
    internal static void Write(BinaryWriter writer)
    {
        Look();
        writer.Write(string.Join(' ', [
            changed?.ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture) ?? None,
            payday?.Ticks.ToString(CultureInfo.InvariantCulture) ?? None,
            // A later version may compute the digest in another way. So an army that was not played since its last mark is stored without one.
            seen == marked ? None : marked,
            .. marks,
        ]));
    }

    internal static void Read(BinaryReader reader)
    {
        Reset();
        if (reader.ReadString().Split(' ') is not [var time, var pay, var digest, .. var codes]) return;
        if (long.TryParse(time, CultureInfo.InvariantCulture, out var seconds) && seconds is >= 0 and < 100_000_000_000) changed = DateTimeOffset.FromUnixTimeSeconds(seconds);
        if (long.TryParse(pay, CultureInfo.InvariantCulture, out var ticks) && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks) payday = new(ticks);
        marked = digest;
        marks.AddRange(codes.TakeLast(Most));
    }

    /// <summary>Called after a file was read: what the army has now is what it had when the file was written.</summary>
    internal static void HasBeenRead()
    {
        seen = PlayerData.DigestOfArmy();
        if (marked == None) marked = seen;
    }

    /// <summary>Removes all marks before a file is read, because a file without marks must not keep the old ones.</summary>
    internal static void Forget() => Reset();
}
