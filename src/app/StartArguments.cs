/*
 * Turns the command line into one object that only Read fills. Read walks the words once, and its
 * local functions take and convert the value that follows a name; rules that join several
 * arguments are checked after the walk. What was not given stays null, false or at its default, so
 * callers choose the fallback. Names of languages, screens and prepared players pass unchecked,
 * because Entrance compares them with the game's own lists later.
 */
using System.Globalization;

namespace App;

/// <summary>
/// The start arguments of the program, read from the command line. A wrong one ends the program with one sentence that explains it.
/// </summary>
sealed class StartArguments
{
    public const string Help = """
        vorn [arguments]

        Without arguments the game opens in its window.

          --lang CODE          zh_CN, zh_TW, en, de, jp, fr, it or sp, for this start only
          --size WIDTHxHEIGHT  the window's or the picture's size in pixels
          --view NAME          opens one screen alone, by its name in the screen table
          --play LEVEL         starts a level directly, such as Level_101
          --seed NUMBER        makes chance repeat itself
          --auto               the computer plays the user's side, too; with --play it continues the saved battle or brings the legions
          --data FOLDER        keeps preferences and saves there
          --backups PLACE      keeps backups there from now on: a server such as http://192.168.1.5:8642, a folder, or "documents"

        For developers:
          --player NAME        begins as a prepared player: new, chapter3 or full; your own state stays as it is, so --data must be a new folder
          --gallery            shows what the stage can do; --view PAGE opens one of its pages
          --opengl             draws as on graphics hardware, also on machines without
          --picture FILE.png   draws what the window would show, without a window, and ends
          --after SECONDS      how long the game runs before the picture is drawn
          --headless           with --play and --auto: plays to the end at full speed and prints one line
          --events             prints what the game notes of the player's deeds, as it comes
          --strict             ends at the first fault, with code 1
          --benchmark          plays fixed scenes and prints one line of measures
          --help               this text

        In the window: F3 names what lies under the pointer, F2 shows frame times, F5 shows what was changed in the content, F11 fills the screen.
        """;

    public string? Picture { get; private set; }
    /// <summary>
    /// Together with Gallery it names a page of the gallery instead of a screen.
    /// </summary>
    public string? View { get; private set; }
    public string? Language { get; private set; }
    public string? Level { get; private set; }
    public string? Data { get; private set; }
    public string? Backups { get; private set; }
    public string? Player { get; private set; }
    /// <summary>
    /// Null leaves the choice to the user of the value: pictures and measurements then take 1280 by
    /// 720.
    /// </summary>
    public (int Width, int Height)? Size { get; private set; }
    /// <summary>
    /// Seconds of game time, not of waiting: DrawPicture runs them as frames of 1/60 second, so the
    /// default gives about 60 frames.
    /// </summary>
    public float After { get; private set; } = 1;
    /// <summary>
    /// With null the world takes its seed from the machine's tick count, so each start differs.
    /// </summary>
    public int? Seed { get; private set; }
    public bool Gallery { get; private set; }
    public bool OpenGl { get; private set; }
    public bool Benchmark { get; private set; }
    public bool Events { get; private set; }
    /// <summary>
    /// An error in the log then quits the running world, and Play returns 1 instead of 0.
    /// </summary>
    public bool Strict { get; private set; }
    public bool Auto { get; private set; }
    public bool Headless { get; private set; }
    public bool WantsHelp { get; private set; }

    /// <summary>
    /// True when the start arguments ask for a window. Works even if another argument is wrong, so that the player is told in a box.
    /// </summary>
    public static bool OpenWindow(string[] arguments) => !arguments.Any(static name => name is "--picture" or "--headless" or "--benchmark" or "--help" or "-h");

    /// <summary>
    /// If an argument is repeated, its last value counts. Throws ArgumentException at the first
    /// wrong one.
    /// </summary>
    public static StartArguments Read(string[] arguments)
    {
        var read = new StartArguments();
        for (var i = 0; i < arguments.Length; i++)
        {
            var name = arguments[i];
            switch (name)
            {
                case "--picture": read.Picture = Value(); break;
                case "--view": read.View = Value(); break;
                case "--lang": read.Language = Value(); break;
                case "--play": read.Level = Value(); break;
                case "--data": read.Data = Value(); break;
                case "--backups": read.Backups = Value(); break;
                case "--player": read.Player = Value(); break;
                case "--size": read.Size = SizeOf(Value()); break;
                case "--after": read.After = Number<float>(0); break;
                case "--seed": read.Seed = Number(int.MinValue); break;
                case "--gallery": read.Gallery = true; break;
                case "--opengl": read.OpenGl = true; break;
                case "--benchmark": read.Benchmark = true; break;
                case "--events": read.Events = true; break;
                case "--strict": read.Strict = true; break;
                case "--auto": read.Auto = true; break;
                case "--headless": read.Headless = true; break;
                case "--help" or "-h": read.WantsHelp = true; break;
                default: throw new ArgumentException($"There is no argument \"{name}\". --help lists them.");
            }

            // Moves i on to the value, so that the loop's own step then skips it: in "--lang de
            // --auto" i goes from 0 to 1 here, and the loop goes on at 2. The value may begin with
            // a dash, as in "--seed -5".
            string Value() => ++i < arguments.Length ? arguments[i] : throw new ArgumentException($"{name} needs a value.");

            // The type of the least value chooses the type to parse: 0 as a float for --after,
            // int.MinValue for --seed, which thus takes any int. The invariant culture keeps the
            // dot as decimal sign on every machine. NaN fails the comparison and infinity fails
            // IsFinite. In the message arguments[i] is already the value, since Value has moved i.
            T Number<T>(T least) where T : System.Numerics.INumber<T> =>
                T.TryParse(Value(), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && number >= least && T.IsFinite(number)
                    ? number
                    : throw new ArgumentException($"{name} needs a number, not \"{arguments[i]}\".");
        }
        // Checked after the loop, so the order of the two arguments does not matter. Without
        // --data a prepared player gets a temporary folder, but a named folder goes before that
        // one and would be written to.
        if (read is { Player: not null, Data: { } data } && PlayerData.LiesIn(data))
            throw new ArgumentException($"In {Platform.Folders.InWords(data)} lies an army, which --player would replace. Name a new folder, or leave --data out.");
        // FightOut uses the level without a null check and has no window in which anybody could
        // play, so both must be there.
        if (read.Headless && (read.Level == null || !read.Auto)) throw new ArgumentException("--headless needs --play LEVEL and --auto.");
        return read;
    }

    /// <summary>
    /// Needs exactly two parts around a small x, each from 1 to 16384: "1920x1080" gives (1920,
    /// 1080), while "1920", "1920x" and "0x1080" are refused.
    /// </summary>
    static (int, int) SizeOf(string text) =>
        text.Split('x') is [var width, var height] && Side(width) is { } w && Side(height) is { } h
            ? (w, h)
            : throw new ArgumentException($"--size needs a size such as 1920x1080, not \"{text}\".");

    /// <summary>Width or height of a picture; null when it is no number, or none that a picture can have.</summary>
    static int? Side(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var pixels) && pixels is > 0 and <= 16384 ? pixels : null;
}
