using System.Collections.Concurrent;

namespace Platform;

public enum LogKind { Info, Warning, Error }

/// <summary>What the game tells its developers. Safe to call from any thread.</summary>
public sealed class Log
{
    readonly Lock writing = new();
    readonly List<(LogKind Kind, string Text)> lines = [];
    readonly HashSet<string> once = [];
    readonly ConcurrentQueue<(string Text, string Trace)> untold = [];
    [ThreadStatic] static bool telling;

    /// <summary>Where lines go besides the memory that tests read.</summary>
    public Action<LogKind, string>? Output { get; set; }

    /// <summary>Hears of every error with its stack trace, on the main thread and within a frame. Errors that it raises itself are not told.</summary>
    public event Action<string, string>? ErrorLogged;

    public IReadOnlyList<(LogKind Kind, string Text)> Lines { get { lock (writing) return lines.ToArray(); } }

    public IEnumerable<string> Errors => Lines.Where(line => line.Kind == LogKind.Error).Select(line => line.Text);

    public void Info(string text) => Write(LogKind.Info, text);
    public void Warning(string text) => Write(LogKind.Warning, text);
    public void Error(string text) => Error(text, Environment.StackTrace, "");
    public void Error(string text, Exception exception) => Error(text, exception.StackTrace ?? "", $": {exception}");

    /// <summary>A warning that is worth saying one time, such as a missing text.</summary>
    public void WarnOnce(string text)
    {
        lock (writing)
            if (!once.Add(text)) return;
        Warning(text);
    }

    void Error(string text, string trace, string details)
    {
        Write(LogKind.Error, text + details);
        if (!telling && ErrorLogged != null) untold.Enqueue((text, trace));
    }

    internal void TellErrors()
    {
        telling = true;
        while (untold.TryDequeue(out var error))
        {
            try
            {
                ErrorLogged?.Invoke(error.Text, error.Trace);
            }
            catch (Exception exception)
            {
                Error("who hears of errors has one", exception);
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
        Output?.Invoke(kind, text);
    }
}
