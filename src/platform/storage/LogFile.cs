using System.Runtime.InteropServices;

namespace Platform;

/// <summary>
/// The file with everything that went wrong in this run of the game, for whoever helps the player.
/// A run without warnings and errors leaves no file; those of the last few runs stay.
/// </summary>
/// <param name="data">The folder with the player's files. The log files lie in its folder "logs".</param>
public sealed class LogFile(string data)
{
    const int MostFiles = 5;

    /// <summary>The most characters of one run. A fault that comes back in each frame must not fill the disk.</summary>
    const int MostCharacters = 1_000_000;

    readonly Lock writing = new();
    readonly DateTime start = DateTime.Now;
    int written;

    /// <summary>The path of the log file; <c>null</c> while nothing went wrong, or when it cannot be written.</summary>
    public string? Path { get; private set; }

    /// <summary>Adds text to the file, with the time of day. Safe to call from any thread.</summary>
    public void Write(string text)
    {
        lock (writing)
        {
            if (written > MostCharacters) return;
            written += text.Length;
            try
            {
                Path ??= Begin();
                File.AppendAllText(Path, $"{DateTime.Now:HH:mm:ss} {text}\n");
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                // A log file that cannot be written must not disturb the game, which has other ways to tell that the disk is full.
                Path = null;
            }
        }
    }

    string Begin()
    {
        var folder = Directory.CreateDirectory(System.IO.Path.Combine(data, "logs"));
        var older = folder.GetFiles("*.txt").OrderByDescending(static file => file.Name, StringComparer.Ordinal).Skip(MostFiles - 1);
        foreach (var file in older) file.Delete();
        var path = System.IO.Path.Combine(folder.FullName, $"{start:yyyy-MM-dd HH.mm.ss}.txt");
        var version = typeof(LogFile).Assembly.GetName().Version?.ToString(3);
        File.AppendAllText(path, $"Vorn {version}, {RuntimeInformation.OSDescription}\n\n");
        return path;
    }
}
