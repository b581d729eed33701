using System.Runtime.InteropServices;
using Platform;

namespace App;

/// <summary>What somebody reads when the game cannot start or go on: on the console, and in a box when he started it with a click and sees no console.</summary>
/// <param name="forPlayer">There is to be a window. Pictures, measures and questions are asked for by those who read the console.</param>
sealed class LastWords(bool forPlayer)
{
    /// <summary>Where the text of a fault is kept.</summary>
    public string? Folder { get; set; }

    static bool SomebodyReadsConsole => !(Console.IsInputRedirected && Console.IsOutputRedirected && Console.IsErrorRedirected);

    /// <summary>Says what the person can mend himself.</summary>
    public void Say(string sentence)
    {
        Console.Error.WriteLine(sentence);
        Tell(sentence);
    }

    public void Say(Exception exception)
    {
        // Those that follow from it are faults of the game, not of an argument.
        if (exception.GetType() == typeof(ArgumentException))
        {
            Say(exception.Message);
            return;
        }
        var isKnown = exception is InvalidDataException or InvalidOperationException or IOException or UnauthorizedAccessException or vorn.Common.TableException;
        Console.Error.WriteLine(isKnown ? exception.Message : $"Vorn met a fault and had to end. Whoever mends it needs these lines:\n{exception}");
        TellFault(isKnown ? exception.Message : "Vorn met a fault and had to end.", exception.ToString());
    }

    /// <summary>Tells the player what others have to mend, and keeps for them what they need to know.</summary>
    public void TellFault(string sentence, string details)
    {
        if (forPlayer) Tell(Keep(details) is { } file ? $"{sentence}\n\nWhoever helps you needs this file:\n{Folders.InWords(file)}" : $"{sentence}\n\n{details}");
    }

    void Tell(string text)
    {
        if (forPlayer && !SomebodyReadsConsole) Native.Desktop.Tell("Vorn", text);
    }

    /// <returns>The file; none where nothing can be written.</returns>
    string? Keep(string details)
    {
        var version = typeof(LastWords).Assembly.GetName().Version?.ToString(3);
        try
        {
            var file = Path.Combine(Directory.CreateDirectory(Folder ?? Folders.DataOfThisMachine).FullName, "fault.txt");
            File.WriteAllText(file, $"Vorn {version}, {RuntimeInformation.OSDescription}, {DateTime.Now:yyyy-MM-dd HH:mm}\n\n{details}\n");
            return file;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
