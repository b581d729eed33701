using System.Globalization;

/// <summary>
/// The marks of the army that stands here. It gets one when it is backed up and has changed since the last one. They lie in its own file, so every copy
/// brings its past along. What the game changes by itself is no play.
/// </summary>
public static class ArmyMarks
{
    /// <summary>The most marks that are kept: 6.5 KB of the player's file.</summary>
    const int Most = 500;

    /// <summary>Stands in the file for a value that is not there.</summary>
    const string None = "-";

    /// <summary>Stands for the content at the last mark where nobody knows it. No digest is like it.</summary>
    const string Unknown = "?";

    static readonly List<string> marks = [];

    /// <summary>Digests of what the army had at its last mark, and when it was last looked at.</summary>
    static string marked = Unknown, seen = "";

    static DateTimeOffset? changed;

    /// <summary>The day whose pay was no play since the last mark; none when there was no pay.</summary>
    static DateTime? payday;

    static bool overlooks;

    static void Reset()
    {
        marks.Clear();
        (marked, seen, changed, payday, overlooks) = (Unknown, "", null, null, false);
    }

    /// <summary>When the army last changed by play; none where an older game wrote its file.</summary>
    public static DateTimeOffset? Changed
    {
        get
        {
            Look();
            return changed;
        }
    }

    /// <summary>The past of the army that stands here.</summary>
    public static ArmyPast Present
    {
        get
        {
            Look();
            return new([.. marks], seen != marked, seen);
        }
    }

    /// <summary>A new player's army begins.</summary>
    public static void Begin()
    {
        Reset();
        seen = marked = PlayerData.DigestOfArmy();
        changed = World.Current.Clock.Source();
    }

    /// <summary>The army is about to be backed up. If it has changed since its last mark, it gets a new one.</summary>
    public static void Set()
    {
        Look();
        if (seen == marked) return;
        marks.Add(TypedCode.New());
        if (marks.Count > Most) marks.RemoveRange(0, marks.Count - Most);
        (marked, payday) = (seen, null);
    }

    /// <summary>An older game has written no time of the last change: its file tells it.</summary>
    public static void ChangedAt(DateTimeOffset time) => changed ??= time;

    /// <summary>Notices whether the army was played since the last look.</summary>
    static void Look()
    {
        var now = PlayerData.DigestOfArmy();
        if (now == seen) return;
        if (!overlooks) changed = World.Current.Clock.Source();
        else if (seen == marked) marked = now;
        seen = now;
    }

    /// <summary>Makes a change that is no play, since the game makes it by itself.</summary>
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
    /// Hands out what a day owes without asking. For one day after a mark that is no play: the other army has its own pay for that day.
    /// From the second day on the pay would be lost with the army.
    /// </summary>
    public static void OverlookPay(Action pay)
    {
        var (today, before) = (World.Current.Clock.Now.Date, Present.Content);
        if (payday is { } day && day != today) pay();
        else Overlook(pay);
        if (seen != before) payday ??= today;
    }

    /// <summary>The last text of the player's file: when the army changed, its payday, the digest at the last mark if it was played since, and the marks.</summary>
    internal static void Write(BinaryWriter writer)
    {
        Look();
        writer.Write(string.Join(' ', [
            changed?.ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture) ?? None,
            payday?.Ticks.ToString(CultureInfo.InvariantCulture) ?? None,
            // A later game may reckon the digest in another way: an army at rest is told by none.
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

    /// <summary>The file has been read: what the army has now is what it had when the file was written.</summary>
    internal static void HasBeenRead()
    {
        seen = PlayerData.DigestOfArmy();
        if (marked == None) marked = seen;
    }

    /// <summary>Before a file is read: one without marks has none.</summary>
    internal static void Forget() => Reset();
}
