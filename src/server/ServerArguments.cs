/*
 * Turns the words of the command line into one object, which starts with defaults and is filled
 * from left to right. Reading stops with an ArgumentException at the first word that is unknown or
 * lacks a fitting value. An argument given twice keeps its last value. Combinations are not
 * refused here, so the caller's order decides which of them counts.
 */
using System.Globalization;
using Platform;

namespace Server;

/// <summary>The start arguments of the server, read from the command line. A wrong one ends the program with one sentence that explains it.</summary>
sealed class ServerArguments
{
    /// <summary>The name by which the program was started: that of its file, or that of the script that builds it and lets .NET run it.</summary>
    static string Name => Path.GetFileName(Environment.ProcessPath) is { } file && Path.GetFileNameWithoutExtension(file) != "dotnet" ? file : "./serve";

    /// <summary>
    /// The port in this text is typed by hand and has to change together with the initial value of
    /// Port.
    /// </summary>
    public static string Help => $"""
        {Name} [arguments]

        Keeps backups of Vorn for a family or a club, until it is ended with Ctrl+C.

          --port N          where it listens; 8642 unless given
          --everywhere      also answers callers with a public address; without it only this machine, with any proxy on it, and the private network around it
          --folder DIR      where backups lie; without it "Vorn" in your documents, which the game uses, too

        These do one thing and end. They work while the server or the game runs:

          --code CLASS      makes a gift code that works once, for games and servers that use this folder: 3 brings 20 gold medals, 4 brings 50, 5 brings 100, 6 brings 500, 7 brings 3000
          --earlier NAME    the last backup of this account steps back, and the one before it counts again
        """;

    public int Port { get; private set; } = 8642;
    /// <summary>
    /// This initial value is worked out before any argument is read, even if --folder replaces it
    /// later.
    /// </summary>
    public string Folder { get; private set; } = BackupPlace.FolderIn(Folders.DocumentsOfThisMachine);
    public bool Everywhere { get; private set; }
    /// <summary>
    /// Null means that no code was asked for, so the caller tests for null and not for a certain
    /// number.
    /// </summary>
    public int? Code { get; private set; }
    public string? Earlier { get; private set; }
    public bool WantsHelp { get; private set; }

    public static ServerArguments Read(string[] arguments)
    {
        var read = new ServerArguments();
        for (var i = 0; i < arguments.Length; i++)
        {
            switch (arguments[i])
            {
                case "--port": read.Port = Number(0, 65535); break;
                case "--everywhere": read.Everywhere = true; break;
                // A relative folder is resolved against the current directory at once, so later
                // messages show the whole path.
                case "--folder": read.Folder = Path.GetFullPath(Value()); break;
                case "--code": read.Code = Number(GiftCodeRequest.LeastClass, GiftCodeRequest.MostClass); break;
                case "--earlier": read.Earlier = Value(); break;
                // Reading goes on after this, so a wrong word behind --help is still refused.
                case "--help" or "-h": read.WantsHelp = true; break;
                default: throw new ArgumentException($"There is no argument \"{arguments[i]}\". --help lists them.");
            }

            // Moves the loop's own index, so that the loop doesn't read the value as an argument.
            // Whatever comes next is taken: in "--folder --everywhere" the folder is called
            // "--everywhere".
            string Value() => ++i < arguments.Length ? arguments[i] : throw new ArgumentException($"{arguments[i - 1]} needs a value.");

            // Only plain digits pass, so "+5" and "-1" are refused. Value() has moved the index
            // before a message is made: for "--port 70000", i - 1 is "--port" and i is "70000".
            int Number(int least, int most) =>
                int.TryParse(Value(), NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number >= least && number <= most
                    ? number
                    : throw new ArgumentException($"{arguments[i - 1]} needs a number from {least} to {most}, not \"{arguments[i]}\".");
        }
        return read;
    }
}
