/*
 * Picks a command by the shape of the argument list and hands the remaining words to the class
 * that does the work. Its answer becomes the exit code: for "saves", "same" and "place" 0 means
 * that nothing was wrong and 1 that something was, while 2 means that the words fit no command.
 * Saves starts this same program again with Saver.Word and reads its standard output line by line,
 * so a line printed ahead of the switch could be taken there for a fault.
 */
using Lab;

// Tries levels out: the computer fights them against itself many times, and whole boards are drawn without fog.
const string usage =
    """
    usage: lab fight [LEVEL ...] [--seeds N] [--from N] [--alone] [--clicks] [--harder N] [--player FOLDER]
               fights each level N times, on all cores, and prints a line for each.
               "campaign" is the main battles of all chapters, without the other sides; "endless" is the endless war, with one army for all its battles.
               Without levels all of them. Levels can be given by their beginning: Level_7 is the seventh chapter.
               --alone leaves the player without the army that he would bring; --clicks is a player who strikes
               by one click on an enemy, whatever pays best, and lets the computer move the others; --harder adds N levels to the enemies, or takes them.
               --player FOLDER fights with the legions of a player whom "lab campaign --keep" has left there.
           lab tell LEVEL [SEED]
               tells one fight step by step.
           lab picture LEVEL FILE.png
               draws the whole board.
           lab saves [N]
               ends N games while they save, end battles and let armies change places, most of them by force and
               many while another program uses their files, and looks whether the player lost anything or is paid twice.
           lab same [LEVEL ...] [--rounds N] [--whole]
               looks whether a battle comes out the same watched, skipped, and taken up from its save at each turn;
               with --whole it is not taken up. Without levels the first of each chapter.
           lab place
               lets "Place all" put an army on every board, and names whom no good officer would leave there.
           lab speed
               measures a round of a large battle, without and with generals.
           lab campaign [CHAPTERS] [SEED] [--seeds N] [--trials] [--claims] [--keep FOLDER]
               plays the campaign from a new profile, with the army that the player has by then;
               with --seeds N times, on all cores, and prints the means. --trials also fights each level
               against weaker and stronger enemies. --claims is a player who also takes everything that
               the days give, and spends his patron's purse. --keep stores a single player's files before each
               level, so that one can go on from there: ./play --data FOLDER/Level_507
           lab days [SEED]
               prints thirty days of that player: what came in, from where, and what he had in the evening.
           lab economy [--claims]
               prints what the campaign pays and what an army costs, chapter by chapter; with --claims for a
               player who also takes everything that the days give.
           lab texts [LANGUAGE ...] [SCREEN ...]
               opens every screen in every form and language, and names the texts that do not fit their place.
    """;

Entrance.Register();
switch (args)
{
    case ["fight", .. var words]:
        return Fights.Run(words);
    // The slice takes any number of words, but only a single one is read as the seed: with none,
    // or with two, the seed is 1. A word that is no number makes int.Parse throw.
    case ["tell", var level, .. var seed]:
        Story.Tell(level, seed is [var chosen] ? int.Parse(chosen) : 1);
        return 0;
    case ["picture", var level, var file]:
        BoardPicture.Draw(level, file);
        return 0;
    // N must be at least 1, since Saves clamps its number of workers between 1 and N, and
    // Math.Clamp throws when the upper bound is below the lower.
    case ["saves", .. var count]:
        return Saves.Run(count is [var number] ? int.Parse(number) : 100);
    case ["same", .. var levels]:
        return Resumed.Run(levels);
    case ["place"]:
        var misplaced = PlacedArmy.Try();
        foreach (var fault in misplaced) Console.WriteLine(fault);
        Console.WriteLine($"{misplaced.Count} faults.");
        return misplaced.Count == 0 ? 0 : 1;
    case ["speed"]:
        // Each kind is measured twice, in turn. The second pair runs in a process that has already
        // compiled this code, so its times can differ from the first.
        foreach (var led in (bool[])[false, true, false, true])
        {
            using var game = new Headless();
            GameLoader.initData();
            Console.WriteLine(BattleMeasure.RoundOfMany(game.World, led));
        }
        return 0;
    case ["campaign", .. var words]:
        return Journeys.Run(words);
    case ["days", .. var seed]:
        return ThirtyDays.Print(seed is [var first] ? int.Parse(first) : 1);
    case ["economy", .. var words]:
        // Looks for this one word and ignores others, so a misspelt option prints the table
        // without claims.
        return Economy.Print(claims: words.Contains("--claims"));
    case ["texts", .. var wishes]:
        return Misfits.Print(wishes);
    // Given by Saves, not by a person, so the usage text leaves it out. Serve returns once its
    // standard input has ended, which also happens when the starting program dies.
    case [Saver.Word, var folder]:
        Saver.Serve(folder);
        return 0;
    case [Workers.Word, var kind]:
        Workers.Serve(kind);
        return 0;
    // Also reached by a known command with the wrong number of words, such as "picture" without a
    // file or "place" with a level.
    default:
        Console.Error.WriteLine(usage);
        return 2;
}
