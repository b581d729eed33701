namespace Platform;

/// <summary>
/// Two copies of the game on one folder would overwrite each other's money and stars. The first holds the folder while it runs;
/// the next one asks it to come to the front, and ends.
/// </summary>
public sealed class OneCopy : IDisposable
{
    const string LockName = "running", CallName = "to-the-front";

    readonly string folder;
    readonly FileStream? held;

    OneCopy(string folder, FileStream? held) => (this.folder, this.held) = (folder, held);

    /// <summary>Nothing can be kept in this folder.</summary>
    public bool IsReadOnly => held == null;

    /// <summary>Takes the folder for this copy; none when another one has it.</summary>
    /// <param name="folder">With "/" at its end.</param>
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

    /// <summary>Asks the copy that has the folder to show itself.</summary>
    /// <returns>Whether it heard.</returns>
    public static bool Call(string folder)
    {
        var call = folder + CallName;
        try
        {
            File.WriteAllText(call, "");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // A third copy calls at the same moment. It will be heard for both.
        }
        for (var waited = 0; waited < 30 && File.Exists(call); waited++) Thread.Sleep(100);
        if (!File.Exists(call)) return true;
        SafeFile.Forget(call);
        return false;
    }

    /// <summary>Whether another copy was started meanwhile. Its call is answered by asking.</summary>
    /// <remarks>While the other one still writes, Windows does not let go of the file: then it is answered a moment later.</remarks>
    public bool WasCalled() => !IsReadOnly && File.Exists(folder + CallName) && SafeFile.Forget(folder + CallName);

    public void Dispose() => held?.Dispose();
}
