namespace Platform;

/// <summary>Writes a file so that whatever happens meanwhile, the old or the new one is whole: written beside, flushed to disk, read back, swapped in, the one before kept.</summary>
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
            // On a full disk its half would take the room that the next one needs.
            Forget(beside);
            throw;
        }
        Patiently(() =>
        {
            if (File.Exists(path)) File.Replace(beside, path, path + PreviousEnding);
            else File.Move(beside, path);
        });
    }

    /// <summary>A worker waits for a file that another program holds. The game's own thread does not: whatever it stores it stores again.</summary>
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
        // A medium that is about to fail gives back something else.
        if (!File.ReadAllBytes(beside).AsSpan().SequenceEqual(bytes)) throw new IOException($"{beside} was not written as it should be");
    }

    /// <summary>Deletes a file that nobody needs.</summary>
    /// <returns>Whether it is gone.</returns>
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

    /// <summary>Moves a file that cannot be read out of the way, never deleting it. Returns its new name.</summary>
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

    /// <summary>Deletes a file together with what was kept of it.</summary>
    public static void Delete(string path)
    {
        File.Delete(path);
        File.Delete(path + PreviousEnding);
    }
}
