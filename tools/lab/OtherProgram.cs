using System.Diagnostics;

namespace Lab;

/// <summary>A program that opens one of the player's files after the other, mostly for a moment and sometimes for seconds, as virus scanners do.</summary>
sealed class OtherProgram : IDisposable
{
    const int Moment = 20, Long = 6000;

    readonly CancellationTokenSource end = new();
    readonly Task work;

    public OtherProgram(string folder) => work = Task.Run(() =>
    {
        while (!end.IsCancellationRequested)
            try
            {
                var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
                Hold(files[Random.Shared.Next(files.Length)], Random.Shared.Next(Random.Shared.Next(8) == 0 ? Long : Moment));
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                // The file is gone, or the game is using it.
            }
    });

    /// <summary>Locks a file. On Linux that does not keep it from being moved or deleted, so there it is sometimes made unchangeable instead, which needs an administrator.</summary>
    void Hold(string file, int milliseconds)
    {
        var isFixed = OperatingSystem.IsLinux() && Random.Shared.Next(2) == 0;
        using var locked = isFixed ? null : new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None);
        if (isFixed) Change("+i");
        end.Token.WaitHandle.WaitOne(milliseconds);
        if (isFixed) Change("-i");

        void Change(string attribute)
        {
            using var change = Process.Start("chattr", ["-f", attribute, file]);
            change.WaitForExit();
        }
    }

    public void Dispose()
    {
        end.Cancel();
        work.Wait();
    }
}
