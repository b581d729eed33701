/*
 * Plays the campaign for one seed or for several, prints a table of how hard the levels were, and
 * returns an exit code. Run reads the words and chooses between TellOne, which plays here and
 * prints a row for each level, and TellMany, which gives a job for each seed to Workers.Do and
 * prints averages. Both return their victories in one list, from which Run names the defeats that
 * end a campaign and the level with the most tries. Line makes the rows for both.
 */
using System.Globalization;

namespace Lab;

/// <summary>Prints one player's way through the campaign level by level, or the averages of many players.</summary>
static class Journeys
{
    /// <summary>The most tries that a level should need.</summary>
    const int Patience = 5;

    /// <summary>
    /// The widths here have to match those in Line. The columns of the trials follow on the right
    /// without a heading, in the order of the steps.
    /// </summary>
    const string Head = "level        tries  worst  at once  detours  strength  rounds  own lost  stars  silver   gold  armies  troops' level  generals' level";

    /// <summary>For the argument "--trials": the numbers by which the enemies' levels are changed.</summary>
    static readonly int[] steps = [-4, -2, 0, 2, 4, 6];

    /// <returns>0 when every player won the last level, and no level took more than five tries.</returns>
    public static int Run(string[] words)
    {
        // Plain numbers are the last chapter and then the first seed: "8 3 --seeds 5" plays to
        // chapter 8 with seeds 3 to 7. Any other word has to be a number, or parsing throws.
        var (chapters, first, count, tries, claims, keep) = (12, 1, 1, false, false, "");
        var plain = new List<int>();
        for (var i = 0; i < words.Length; i++)
            if (words[i] == "--seeds") count = Number(words[++i]);
            else if (words[i] == "--trials") tries = true;
            else if (words[i] == "--claims") claims = true;
            else if (words[i] == "--keep") keep = words[++i];
            else plain.Add(Number(words[i]));
        if (plain.Count > 0) chapters = plain[0];
        if (plain.Count > 1) first = plain[1];
        Console.WriteLine(Head);
        // The word after "--keep" matters only when a single player is followed.
        var victories = count > 1 ? TellMany(chapters, first, count, tries ? steps : [], claims) : TellOne(chapters, first, tries ? steps : [], claims, keep);
        // A level told from the enemy's side may be lost without ending the campaign, so it is
        // left out here. Its tries still count for the hardest level.
        var beaten = victories.Where(static victory => victory is { IsWon: false, IsOtherSide: false }).ToArray();
        foreach (var defeat in beaten) Console.WriteLine($"A campaign ends at {defeat.Level}: {defeat.Tries} defeats.");
        var hardest = victories.MaxBy(static victory => victory.Tries)!;
        Console.WriteLine($"The hardest level, {hardest.Level}, took {hardest.Tries} tries.");
        return beaten.Length == 0 && hardest.Tries <= Patience ? 0 : 1;
    }

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    static List<Victory> TellOne(int chapters, int seed, int[] steps, bool claims, string keep)
    {
        var all = new List<Victory>();
        // A row for one victory shows that victory's own values as averages.
        foreach (var victory in Campaign.Play(chapters, seed, steps, claims ? new() : null, keep: keep))
        {
            all.Add(victory);
            Console.WriteLine(Line(victory.Level, [victory]));
        }
        return all;
    }

    /// <summary>
    /// Prints a row for each level, then for each chapter, then one for all.
    /// </summary>
    static List<Victory> TellMany(int chapters, int first, int count, int[] steps, bool claims)
    {
        var journeys = Workers.Do([.. Enumerable.Range(first, count).Select(seed => new JourneyJob(chapters, seed, steps, claims))]);
        // A journey without victories is only reported here and adds nothing to the averages.
        foreach (var journey in journeys.Where(static journey => journey.Victories.Length == 0)) Console.WriteLine($"seed {journey.Seed}: the program ended on the way");
        var all = journeys.SelectMany(static journey => journey.Victories).ToList();
        // Groups keep the order in which their levels first appear. A level's row averages only
        // the players who came to it.
        foreach (var level in all.GroupBy(static victory => victory.Level)) Console.WriteLine(Line(level.Key, [.. level]));
        Console.WriteLine(Head);
        // The chapter is the level's name without its last two characters, so Level_1203 counts
        // for "chapter 12".
        foreach (var chapter in all.GroupBy(static victory => victory.Chapter)) Console.WriteLine(Line($"chapter {chapter.Key["Level_".Length..]}", [.. chapter]));
        Console.WriteLine(Line("all", [.. all]));
        return all;
    }

    /// <summary>
    /// Needs at least one victory, because Average and Max throw on none. "At once" is the share
    /// won at the first try: 3 of 4 give 0.75, which the format shows as 75 %; without the cast to
    /// double the division would drop the fraction.
    /// </summary>
    static string Line(string name, Victory[] of) => string.Create(CultureInfo.InvariantCulture,
        $"{name,-11} {of.Average(static one => one.Tries),6:0.0} {of.Max(static one => one.Tries),6} {of.Count(static one => one is { IsWon: true, Tries: 1 }) / (double)of.Length,8:0 %} ")
        + string.Create(CultureInfo.InvariantCulture, $"{of.Average(static one => one.Detours),8:0.0} {of.Average(static one => one.Strength),7:0} % {of.Average(static one => one.Rounds),7:0} ")
        + string.Create(CultureInfo.InvariantCulture, $"{of.Average(static one => one.Losses),9:0} {of.Average(static one => one.Stars),6:0.0} {of.Average(static one => one.Silver),7:0} ")
        + string.Create(CultureInfo.InvariantCulture, $"{of.Average(static one => one.Gold),6:0} {of.Average(static one => one.Armies),7:0.0} {of.Average(static one => one.Troops),14:0.0} ")
        + string.Create(CultureInfo.InvariantCulture, $"{of.Average(static one => one.Generals),16:0.0}{Trials(of)}");

    /// <summary>How many players won against enemies of changed levels, a column for each change.</summary>
    static string Trials(Victory[] of) => string.Concat(Enumerable.Range(0, of.Min(static one => one.Trials.Length)).Select(step => $"{of.Count(one => one.Trials[step]),6}"));
}
