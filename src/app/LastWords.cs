using Platform;

namespace App;

/// <summary>Tells the person why the game cannot start or go on: on the console, and in a box if there is no console to read.</summary>
/// <param name="forPlayer">True when a window was asked for. Pictures, measures and questions are asked for by developers, who read the console.</param>
sealed class LastWords(bool forPlayer)
{
    /// <summary>The log file that faults are written to; <c>null</c> as long as the start arguments are not known.</summary>
    public LogFile? LogFile { get; set; }

    static bool SomebodyReadsConsole => !(Console.IsInputRedirected && Console.IsOutputRedirected && Console.IsErrorRedirected);

    /// <summary>Tells the player a sentence about something that he can put right himself, such as a wrong start argument.</summary>
    public void Say(string sentence)
    {
        Console.Error.WriteLine(sentence);
        Tell(sentence);
    }

    /// <summary>Tells the player why an exception ended the game, and writes all of its details into the log file.</summary>
    public void Say(Exception exception)
    {
        // Only ArgumentException itself means a wrong start argument. Classes derived from it are faults of the game.
        if (exception.GetType() == typeof(ArgumentException))
        {
            Say(exception.Message);
            return;
        }
        var isKnown = exception is InvalidDataException or InvalidOperationException or IOException or UnauthorizedAccessException or vorn.Common.TableException;
        Console.Error.WriteLine(isKnown ? exception.Message : $"Vorn met a fault and had to end. Whoever mends it needs these lines:\n{exception}");
        if (forPlayer) LogFile?.Write(exception.ToString());
        TellFault(isKnown ? exception.Message : "Vorn met a fault and had to end.", exception.ToString());
    }

    /// <summary>Tells the player about a fault that others have to mend, and names the log file that they need.</summary>
    /// <param name="details">All that is known about the fault. It is shown only if no log file could be written.</param>
    public void TellFault(string sentence, string details) =>
        Tell(LogFile?.Path is { } file ? $"{sentence}\n\nWhoever helps you needs this file:\n{Folders.InWords(file)}" : $"{sentence}\n\n{details}");

    void Tell(string text)
    {
        if (forPlayer && !SomebodyReadsConsole) Native.Desktop.Tell("Vorn", text);
    }
}
