namespace Platform;

/// <summary>Waits for files that another program holds, such as a virus scanner or a program that synchronises folders. Most of them let go after a moment.</summary>
public static class HeldFile
{
    /// <summary>Longer than a scanner needs for one of the game's files, and short enough for a start of the game.</summary>
    static readonly TimeSpan longest = TimeSpan.FromSeconds(3);

    const int PauseMilliseconds = 50;

    /// <summary>What Windows answers, as <see cref="Exception.HResult"/>: the file is open elsewhere, or part of it is locked.</summary>
    const int SharingViolation = unchecked((int)0x80070020), LockViolation = unchecked((int)0x80070021);

    /// <summary>What Windows answers when a file or a folder cannot be moved, deleted or replaced because it is open elsewhere.</summary>
    const int AccessDenied = unchecked((int)0x80070005), DeletePending = unchecked((int)0x8007012F),
        NotReplaced = unchecked((int)0x80070497), NotMoved = unchecked((int)0x80070498), NotMovedEither = unchecked((int)0x80070499), Mapped = unchecked((int)0x800704C8);

    /// <summary>What Linux and the Mac answer when another program has locked the file.</summary>
    const int LockedOnLinux = 11, LockedOnMac = 35;

    /// <summary>Reads a whole file.</summary>
    /// <exception cref="HeldFileException">After three seconds it still cannot be opened. Nothing is known of what it holds.</exception>
    public static byte[] Read(string path)
    {
        if (Directory.Exists(path)) throw new IOException($"{path} is a folder");
        byte[] bytes = [];
        try
        {
            Wait(() => bytes = File.ReadAllBytes(path));
        }
        catch (Exception exception) when (IsRefused(exception))
        {
            throw new HeldFileException(path, exception);
        }
        return bytes;
    }

    /// <summary>Opens, moves or deletes files. While another program refuses that, it is tried again for up to three seconds; then the last fault comes through.</summary>
    /// <param name="access">May be begun several times.</param>
    public static void Wait(Action access)
    {
        for (var end = Environment.TickCount64 + (long)longest.TotalMilliseconds; ;)
            try
            {
                access();
                return;
            }
            catch (Exception exception) when (IsRefused(exception) && Environment.TickCount64 < end)
            {
                Thread.Sleep(PauseMilliseconds);
            }
    }

    /// <summary>True when another program has the file open and shares it with nobody.</summary>
    public static bool IsInUse(Exception exception) => exception is IOException { HResult: SharingViolation or LockViolation or LockedOnLinux or LockedOnMac };

    static bool IsRefused(Exception exception) =>
        exception is UnauthorizedAccessException or IOException { HResult: AccessDenied or DeletePending or NotReplaced or NotMoved or NotMovedEither or Mapped } || IsInUse(exception);
}

/// <summary>A file cannot be opened, most likely because another program uses it. It is neither missing nor damaged, so nothing older may take its place.</summary>
public sealed class HeldFileException(string path, Exception reason) : IOException($"{path} cannot be opened: {reason.Message}", reason)
{
    public string Path { get; } = path;
}
