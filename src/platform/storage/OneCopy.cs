namespace Platform;

/// <summary>
/// Keeps two copies of the game from using one folder: they would overwrite each other's money and stars. The first copy locks the folder while it runs;
/// a second one asks the first to come to the front, and ends.
/// </summary>
public sealed class OneCopy : IDisposable
{
    const string LockName = "running", CallName = "to-the-front";

    readonly string folder;
    readonly FileStream? held;

    OneCopy(string folder, FileStream? held) => (this.folder, this.held) = (folder, held);

    /// <summary>True when the game cannot write into the folder, so nothing is saved.</summary>
    public bool IsReadOnly => held == null;

    /// <summary>Locks the folder for this copy of the game. Returns null when another copy has locked it.</summary>
    /// <param name="folder">The path of the folder, with "/" at its end.</param>
    public static OneCopy? Take(string folder)
    {
        try
        {
            var file = new FileStream(folder + LockName, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, FileOptions.DeleteOnClose);
            SafeFile.Forget(folder + CallName);
            return new(folder, file);
        }
        catch (IOException exception) when (HeldFile.IsInUse(exception))
        {
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return new(folder, null);
        }
    }

    /// <summary>Asks the copy of the game that has locked the folder to come to the front.</summary>
    /// <returns>True when that copy answered.</returns>
    public static bool Call(string folder)
    {
        var call = folder + CallName;
        try
        {
            File.WriteAllText(call, "");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // A third copy may be writing the file at this moment. The running copy needs only one call.
        }
        for (var waited = 0; waited < 30 && File.Exists(call); waited++) Thread.Sleep(100);
        if (!File.Exists(call)) return true;
        SafeFile.Forget(call);
        return false;
    }

    /// <summary>True when another copy was started and asks this one to come to the front. Asking here also answers that copy.</summary>
    /// <remarks>While the other copy still writes its file, Windows does not let it be deleted. The answer then comes at the next call.</remarks>
    public bool WasCalled() => !IsReadOnly && File.Exists(folder + CallName) && SafeFile.Forget(folder + CallName);

    public void Dispose() => held?.Dispose();
}
