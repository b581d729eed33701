namespace Platform;

/// <summary>Waits for files that another program holds, such as a virus scanner or a program that synchronises folders. Most of them let go after a moment.</summary>
public static class HeldFile
{
    /// <summary>How long to wait for a file that is in use. A virus scanner needs less for one of the game's files, and the player does not wait too long for the start.</summary>
    static readonly TimeSpan longest = TimeSpan.FromSeconds(3);

    const int PauseMilliseconds = 50;

    /// <summary>Error codes of Windows, as in <see cref="Exception.HResult"/>: the file is open elsewhere, or a part of it is locked.</summary>
    const int SharingViolation = unchecked((int)0x80070020), LockViolation = unchecked((int)0x80070021);

    /// <summary>Error codes of Windows for a file or a folder that cannot be moved, deleted or replaced because it is open elsewhere.</summary>
    const int AccessDenied = unchecked((int)0x80070005), DeletePending = unchecked((int)0x8007012F),
        NotReplaced = unchecked((int)0x80070497), NotMoved = unchecked((int)0x80070498), NotMovedEither = unchecked((int)0x80070499), Mapped = unchecked((int)0x800704C8);

    /// <summary>Error codes of Linux and the Mac for a file that another program has locked.</summary>
    const int LockedOnLinux = 11, LockedOnMac = 35;

    /// <summary>Reads a whole file. If another program holds it, this waits for up to three seconds.</summary>
    /// <exception cref="HeldFileException">The file still cannot be opened after three seconds, so its content is unknown.</exception>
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

    /// <summary>Opens, moves or deletes files. While another program prevents that, it is tried again for up to three seconds; after that the exception is passed on.</summary>
    /// <param name="access">What to do with the files. It may run several times.</param>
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

    /// <summary>True when the exception says that another program has the file open and does not share it.</summary>
    public static bool IsInUse(Exception exception) => exception is IOException { HResult: SharingViolation or LockViolation or LockedOnLinux or LockedOnMac };

    /// <summary>True when a file cannot be opened, moved or deleted because another program uses it. Windows then often says no more than that it refuses.</summary>
    public static bool IsHeld(Exception exception) => exception is HeldFileException || IsInUse(exception) || OperatingSystem.IsWindows() && IsRefused(exception);

    /// <summary>True when the player has no right to read a file. Never on Windows, where a file that another program holds looks the same.</summary>
    public static bool IsForbidden(string path)
    {
        if (OperatingSystem.IsWindows()) return false;
        try
        {
            File.OpenRead(path).Dispose();
            return false;
        }
        catch (IOException)
        {
            // The file is missing, or another program holds it. Neither is a question of rights.
            return false;
        }
        catch (UnauthorizedAccessException)
        {
            return true;
        }
    }

    static bool IsRefused(Exception exception) =>
        exception is UnauthorizedAccessException or IOException { HResult: AccessDenied or DeletePending or NotReplaced or NotMoved or NotMovedEither or Mapped } || IsInUse(exception);
}

/// <summary>Says that a file cannot be opened, most likely because another program uses it. It is neither missing nor damaged, so no older copy may replace it.</summary>
public sealed class HeldFileException(string path, Exception reason) : IOException($"{path} cannot be opened: {reason.Message}", reason)
{
    public string Path { get; } = path;
}
