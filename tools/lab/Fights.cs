/*
 * Fights each chosen level once for each seed, and the levels of the challenge once more for each
 * further difficulty, then prints a table and returns an exit code. Run reads the words, lets
 * Levels turn them into level names, and makes one Job for each fight. Workers.Do turns the jobs
 * into results, which are grouped by level and difficulty. Line makes a row from each group, and
 * TellOfEnds adds a sentence about the victories.
 */
using System.Globalization;

namespace Lab;

/// <summary>Fights many levels many times, and prints a line for each level.</summary>
static class Fights
{
    /// <returns>0 when every fight was decided and no game met a fault.</returns>
    public static int Run(string[] words)
    {
        // An option takes its value from the next word, so an option that needs one and stands
        // last runs past the end of the array. Words that are no option, misspelt ones too, are
        // taken as levels.
        var (levels, seeds, first, alone, harder, player, byClick) = (new List<string>(), 10, 1, false, 0, default(string), false);
        for (var i = 0; i < words.Length; i++)
            if (words[i] == "--seeds") seeds = Number(words[++i]);
            else if (words[i] == "--from") first = Number(words[++i]);
            else if (words[i] == "--alone") alone = true;
            else if (words[i] == "--clicks") byClick = true;
            else if (words[i] == "--harder") harder = Number(words[++i]);
            else if (words[i] == "--player") player = words[++i];
            else levels.Add(words[i]);
        var chosen = Levels(levels);
        // With "--seeds 10 --from 5" the seeds are 5 to 14. A challenge level then gives 30 jobs,
        // another level 10.
        var jobs = (from level in chosen
                    from difficulty in IsChallenge(level) ? (int[])[1, 2, 3] : [1]
                    from seed in Enumerable.Range(first, seeds)
                    select new Job(level, difficulty, seed, alone, harder, player, byClick)).ToArray();
        var results = Workers.Do(jobs);
        var isSound = true;
        Console.WriteLine("level        won  open  strength  rounds      own lost  enemies lost  2nd star  3rd  all  decided");
        // Shorter names come first, since by ordinal order alone Level_1001 would stand before
        // Level_201.
        var ofLevels = results.GroupBy(static result => (result.Level, result.Difficulty))
            .OrderBy(static fights => fights.Key.Level.Length).ThenBy(static fights => fights.Key.Level, StringComparer.Ordinal).ThenBy(static fights => fights.Key.Difficulty);
        foreach (var fights in ofLevels)
        {
            // Fights with a fault stay out of the averages and are listed below the row with their
            // seeds.
            Console.WriteLine(Line(IsChallenge(fights.Key.Level) ? $"{fights.Key.Level}.{fights.Key.Difficulty}" : fights.Key.Level, [.. fights.Where(static fight => fight.Fault == "")]));
            foreach (var fight in fights.Where(static fight => fight.Fault != "")) Console.WriteLine($"    seed {fight.Seed}: {fight.Fault}");
            // One fault or one undecided fight in any group is enough for exit code 1; a lost
            // fight is not.
            isSound &= fights.All(static fight => fight is { Fault: "", IsDecided: true });
        }
        Console.WriteLine(Line("all", [.. results.Where(static fight => fight.Fault == "")]));
        TellOfEnds([.. results.Where(static fight => fight.IsWon)]);
        var givenUp = results.Where(static fight => fight.GivenUp > 0).ToArray();
        // Each entry brings its own leading space, so the list joins on to the word "won", and
        // nothing follows it when the list is empty.
        var wonAllTheSame = givenUp.Where(static fight => fight.IsWon).Select(static fight => $" {fight.Level} by seed {fight.Seed}").ToArray();
        Console.WriteLine($"{givenUp.Length} fights came to where a player may give up, {wonAllTheSame.Length} of them were still won{string.Join(",", wonAllTheSame)}");
        return isSound ? 0 : 1;
    }

    /// <summary>True for the levels of the challenge, which are fought at each difficulty.</summary>
    static bool IsChallenge(string level) => level.Length == "Level_20001".Length && level.StartsWith("Level_2000", StringComparison.Ordinal);

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>
    /// The words "endless" and "campaign" have their meaning only when they stand alone; beside
    /// other words they are beginnings of names.
    /// </summary>
    static string[] Levels(List<string> beginnings)
    {
        // The game stays open until the names are copied into an array, because it is disposed on
        // return.
        using var game = new Headless();
        if (beginnings is ["endless"])
        {
            GameLoader.parserConfig();
            return [.. GameConfigData.mEndLessLevelDataConfig.Keys.Order().Select(NumberText.Of)];
        }
        if (beginnings is ["campaign"])
        {
            // Takes the levels up to chapter twelve that name no level before them.
            GameLoader.initData();
            return [.. from levels in GameConfigData.mLevelDatas where levels.Key <= game_ChapterState.game_ChapterTwelve
                       from level in levels.Value where level.mPreLevel == Global.invalid select level.mPrefab];
        }
        var all = Battles.Names(game.World).ToArray();
        // A full name chooses itself. Otherwise a word chooses the names that are exactly two
        // characters longer: Level_1 finds Level_101 but not Level_1001. A word that fits nothing
        // adds nothing, and a level found by two words is fought twice.
        return beginnings.Count == 0 ? all
            : [.. beginnings.SelectMany(word => all.Contains(word) ? [word] : all.Where(level => level.StartsWith(word, StringComparison.Ordinal) && level.Length == word.Length + 2))];
    }

    /// <summary>Prints how many victories took two rounds or more when they were already certain.</summary>
    static void TellOfEnds(Fight[] won)
    {
        // Without a victory nothing is printed, as the share would divide by zero.
        if (won.Length > 0) Console.WriteLine($"of {won.Length} victories {ShareWith(2)} had two or more decided rounds at their end, {ShareWith(3)} three or more");

        string ShareWith(int rounds) => string.Create(CultureInfo.InvariantCulture, $"{100.0 * won.Count(fight => fight.Decided >= rounds) / won.Length:0} %");
    }

    /// <summary>
    /// Expects fights without a fault. If none are left, the row is only the name, because an
    /// average of nothing throws.
    /// </summary>
    static string Line(string level, Fight[] fights)
    {
        if (fights.Length == 0) return level;
        // Sorted, so that the first, middle and last entries are the least, median and most
        // rounds. Of ten fights the sixth smallest counts as the middle.
        var rounds = fights.Select(static fight => fight.Rounds).Order().ToArray();
        // The length is asked for first, since All is true for an empty list.
        var withAllStars = fights.Count(static fight => fight.Stars.Length > 0 && fight.Stars.All(static isMet => isMet));
        return string.Create(CultureInfo.InvariantCulture,
            $"{level,-11} {fights.Count(static fight => fight.IsWon),3}/{fights.Length,-3} {fights.Count(static fight => !fight.IsDecided),3}  ")
            + string.Create(CultureInfo.InvariantCulture, $"{fights.Average(static fight => fight.Strength),6:0} %  ")
            + string.Create(CultureInfo.InvariantCulture, $"{rounds[0],3} {rounds[rounds.Length / 2],3} {rounds[^1],3}  {fights.Average(static fight => fight.OwnLost),8:0.0}  ")
            + string.Create(CultureInfo.InvariantCulture, $"{fights.Average(static fight => fight.EnemiesLost),12:0.0}  {Starred(1),8}  {Starred(2),3}  {withAllStars,3}  ")
            + string.Create(CultureInfo.InvariantCulture, $"{fights.Where(static fight => fight.IsWon).Select(static fight => fight.Decided).DefaultIfEmpty().Average(),7:0.00}");

        // Counts from zero, so 1 is the second star. A fight with fewer stars counts as not having
        // it.
        int Starred(int star) => fights.Count(fight => fight.IsWon && fight.Stars.ElementAtOrDefault(star));
    }
}
