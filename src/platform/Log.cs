using System.Collections.Concurrent;

namespace Platform;

/// <summary>How much a line of the log matters. A <see cref="Detail"/> stays in the log's memory and reaches neither console nor file.</summary>
public enum LogKind { Detail, Info, Warning, Error }

/// <summary>The game's log for its developers. Safe to call from any thread.</summary>
public sealed class Log
{
    readonly Lock writing = new();
    readonly List<(LogKind Kind, string Text)> lines = [];
    readonly HashSet<string> once = [];
    readonly ConcurrentQueue<(string Text, string Trace)> untold = [];
    [ThreadStatic] static bool telling;

    /// <summary>Gets each line except details, for the console and the log file. Tests read <see cref="Lines"/> instead.</summary>
    public Action<LogKind, string>? Output { get; set; }

    /// <summary>Reports every exception with its stack trace, on the main thread and within a frame. Exceptions of its own listeners are not reported.</summary>
    public event Action<string, string>? ExceptionLogged;

    public IReadOnlyList<(LogKind Kind, string Text)> Lines { get { lock (writing) return lines.ToArray(); } }

    public IEnumerable<string> Errors => Lines.Where(line => line.Kind == LogKind.Error).Select(line => line.Text);

    public void Detail(string text) => Write(LogKind.Detail, text);
    public void Info(string text) => Write(LogKind.Info, text);
    public void Warning(string text) => Write(LogKind.Warning, text);
    public void Error(string text) => Write(LogKind.Error, text);

    public void Error(string text, Exception exception)
    {
        Write(LogKind.Error, $"{text}: {exception}");
        if (!telling && ExceptionLogged != null) untold.Enqueue((text, exception.StackTrace ?? ""));
    }

    /// <summary>Logs a warning the first time only, such as a missing text that is asked for in each frame.</summary>
    public void WarnOnce(string text)
    {
        lock (writing)
            if (!once.Add(text)) return;
        Warning(text);
    }

    internal void TellExceptions()
    {
        telling = true;
        while (untold.TryDequeue(out var exception))
        {
            try
            {
                ExceptionLogged?.Invoke(exception.Text, exception.Trace);
            }
            catch (Exception own)
            {
                Error("who hears of exceptions has one", own);
            }
        }
        telling = false;
    }

    void Write(LogKind kind, string text)
    {
        lock (writing)
        {
            if (lines.Count >= 10_000) lines.RemoveRange(0, 5_000);
            lines.Add((kind, text));
        }
        if (kind != LogKind.Detail) Output?.Invoke(kind, text);
    }
}
