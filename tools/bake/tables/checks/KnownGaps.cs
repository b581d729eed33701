namespace Bake.Tables;

/// <summary>
/// The things that may be missing, because their screen or level is still to be made. The list only shrinks: an entry that is no gap any
/// more is a fault, and so is every missing thing that is not listed.
/// </summary>
sealed class KnownGaps(Kitchen kitchen)
{
    public const string File = "known-gaps.txt";

    readonly Dictionary<string, int> open = Read(Path.Combine(kitchen.Content, File));
    readonly HashSet<string> met = [];

    /// <summary>Reports a missing thing as a fault of that line, unless it is a known gap.</summary>
    public void Missing(Origin at, string thing)
    {
        if (open.ContainsKey(thing)) met.Add(thing);
        else kitchen.Fault(at.File, at.Line, $"there is no {thing}");
    }

    public void ReportClosed()
    {
        foreach (var (thing, line) in open)
            if (!met.Contains(thing)) kitchen.Fault(File, line, $"\"{thing}\" is no gap any more; take the line away");
    }

    static Dictionary<string, int> Read(string file)
    {
        var gaps = new Dictionary<string, int>();
        var number = 0;
        foreach (var line in System.IO.File.ReadLines(file))
        {
            number++;
            if (line.Length > 0 && line[0] != '#') gaps[line] = number;
        }
        return gaps;
    }
}
