namespace Platform;

/// <summary>Writes files so that the old or the new version is always whole, even if the power fails: the new one is written beside the old, flushed, checked and then swapped in.</summary>
public static class SafeFile
{
    public const string PreviousEnding = ".previous", NewEnding = ".new";

    public static void Write(string path, byte[] bytes)
    {
        var beside = path + NewEnding;
        foreach (var place in (ReadOnlySpan<string>)[path, path + PreviousEnding])
            if (Directory.Exists(place)) SetAside(place);
        try
        {
            Patiently(() => WriteWhole(beside, bytes));
        }
        catch
        {
            // On a full disk the half-written file would take the room that the next attempt needs.
            Forget(beside);
            throw;
        }
        Patiently(() =>
        {
            if (File.Exists(path)) File.Replace(beside, path, path + PreviousEnding);
            else File.Move(beside, path);
        });
    }

    /// <summary>Writes a file. If another program holds it, a worker thread waits. The main thread does not, since it saves again later anyway.</summary>
    static void Patiently(Action write)
    {
        if (Thread.CurrentThread.IsThreadPoolThread) HeldFile.Wait(write);
        else write();
    }

    static void WriteWhole(string beside, byte[] bytes)
    {
        using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        // A disk that is about to fail gives back other bytes than were written.
        if (!File.ReadAllBytes(beside).AsSpan().SequenceEqual(bytes)) throw new IOException($"{beside} was not written as it should be");
    }

    /// <summary>Deletes a file that is no longer needed. A fault does not matter.</summary>
    /// <returns>True when the file is gone.</returns>
    public static bool Forget(string file)
    {
        try
        {
            File.Delete(file);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Renames a file that cannot be read, so that a new one can take its place. It is never deleted. Returns its new name.</summary>
    public static string SetAside(string path)
    {
        var aside = path + ".broken";
        for (var i = 2; Path.Exists(aside); i++) aside = $"{path}.broken{i}";
        Move(path, aside);
        return aside;
    }

    /// <summary>Gives a file or a folder another name, as soon as no other program holds it.</summary>
    public static void Move(string path, string target) => HeldFile.Wait(() =>
    {
        if (Directory.Exists(path)) Directory.Move(path, target);
        else File.Move(path, target);
    });

    /// <summary>Deletes a file together with the older version that is kept beside it.</summary>
    public static void Delete(string path)
    {
        File.Delete(path);
        File.Delete(path + PreviousEnding);
    }
}
