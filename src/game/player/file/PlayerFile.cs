/// <summary>
/// The player's file on the disk, and the one before it. Storing costs the game no time: a worker writes, and of several images that wait only the last.
/// </summary>
public sealed class PlayerFile(World world, string path)
{
    readonly Lock gate = new();

    /// <summary>What waits for a disk that could not be written.</summary>
    readonly List<Action> overdue = [];

    readonly Sequels sequels = new(path);

    /// <summary>Saved battles that are not on the disk yet, by the names of their files.</summary>
    readonly Dictionary<string, byte[]> battles = [];

    byte[]? waiting;

    /// <summary>True when there is a damaged file that cannot be moved.</summary>
    bool isBlocked;

    /// <summary>Nothing is written: there is a file that can neither be read nor moved, and it must not be lost.</summary>
    public bool IsClosed => isBlocked || world.HeldFile != null;

    /// <summary>Whether something still waits for the next image, since it could not be done.</summary>
    public bool IsBehind => sequels.Steps.Length > 0;

    /// <param name="tell">Hears on the main thread what went wrong. The image is written with the next one.</param>
    /// <param name="then">Runs on the worker when this image, or a later one, is safe on the disk.</param>
    /// <param name="next">What happens beside it then, even if the game is ended in the middle.</param>
    public void Store(byte[] image, Action<string> tell, Action? then = null, IEnumerable<Sequel>? next = null)
    {
        if (IsClosed) return;
        lock (gate)
        {
            waiting = image;
            if (next != null)
            {
                Sequel[] steps = [.. next];
                sequels.Add(steps);
                // Written later, a battle that has ended would be there again.
                foreach (var step in steps) battles.Remove(step.Target);
            }
        }
        world.Files.Run(() => WriteLast(then), fault =>
        {
            if (fault != null) tell(fault);
        });
    }

    /// <summary>Saves a battle beside the player's file. One that the disk refuses waits for <see cref="StoreAgain"/>, or for the save of the next turn.</summary>
    /// <param name="tell">Hears on the main thread what went wrong; null when all is well.</param>
    public void StoreBattle(string file, byte[] battle, Action<string?> tell)
    {
        if (IsClosed) return;
        lock (gate)
        {
            // One of this name that ended may not be deleted yet: the new one stays.
            sequels.Keep(Path.GetFileName(file));
            battles[Path.GetFileName(file)] = battle;
        }
        world.Files.Run(WriteBattles, tell);
    }

    /// <summary>Changes a battle that was saved.</summary>
    /// <param name="change">Runs on the worker, with the battle as it was saved.</param>
    /// <param name="tell">Hears on the main thread what went wrong; null when all is well.</param>
    public void ChangeBattle(string file, Func<byte[], byte[]> change, Action<string?> tell)
    {
        if (IsClosed) return;
        var name = Path.GetFileName(file);
        world.Files.Run(() =>
        {
            try
            {
                byte[]? saved;
                lock (gate) saved = battles.GetValueOrDefault(name);
                var changed = change(saved ?? HeldFile.Read(file));
                lock (gate)
                {
                    // Meanwhile a newer turn may have been saved, which knows of the change.
                    if (battles.GetValueOrDefault(name) == saved) battles[name] = changed;
                }
                return WriteBattles();
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
            {
                return exception.Message;
            }
        }, tell);
    }

    string? WriteBattles()
    {
        KeyValuePair<string, byte[]>[] unwritten;
        lock (gate) unwritten = [.. battles];
        try
        {
            foreach (var (name, battle) in unwritten)
            {
                SafeFile.Write(Path.Combine(Path.GetDirectoryName(path)!, name), battle);
                lock (gate)
                {
                    if (battles.GetValueOrDefault(name) == battle) battles.Remove(name);
                }
            }
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return exception.Message;
        }
    }

    /// <summary>Writes what the disk has refused so far.</summary>
    /// <param name="tell">Hears on the main thread what still goes wrong; null when everything is safe.</param>
    public void StoreAgain(Action<string?> tell) => world.Files.Run(() => IsClosed ? null : WriteBattles() ?? WriteLast(then: null), tell);

    /// <summary>The image that asked for them is not the player's any more.</summary>
    public void Forget(IEnumerable<Sequel> next)
    {
        lock (gate) sequels.Forget(next);
    }

    string? WriteLast(Action? then)
    {
        if (then != null) overdue.Add(then);
        byte[]? image;
        Sequel[] next;
        lock (gate) (image, waiting, next) = (waiting, null, sequels.Steps);
        try
        {
            // Without one, an earlier job has written it already.
            if (image != null)
            {
                sequels.Announce(image, next);
                SafeFile.Write(path, image);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            lock (gate) waiting ??= image;
            return exception.Message;
        }
        foreach (var action in overdue) action();
        overdue.Clear();
        Follow(next);
        return null;
    }

    /// <summary>What cannot be done now comes with the next image.</summary>
    void Follow(Sequel[] next)
    {
        try
        {
            sequels.Do(next);
            lock (gate) sequels.Forget(next);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            world.Log.Error("the player's file is stored, but not all is done that belongs to it", exception);
        }
    }

    /// <summary>Finds the newest copy that is whole. Damaged ones are set aside, never deleted.</summary>
    /// <param name="check">Whether an image is whole; a fault when it cannot be read at all.</param>
    public (byte[]? Image, PlayerFileState State) Open(Func<byte[], bool> check)
    {
        FinishSwap(check);
        var copies = new List<Copy>();
        foreach (var file in (ReadOnlySpan<string>)[path, path + SafeFile.PreviousEnding])
            if (!copies.Exists(static copy => copy.IsWhole) && Path.Exists(file)) copies.Add(Examine(file, check));
        // A file that only ends too early is better than none.
        var best = copies.FirstOrDefault(static copy => copy.IsWhole) ?? copies.FirstOrDefault(static copy => copy.Image != null);
        foreach (var copy in copies)
        {
            if (copy == best || IsClosed) break;
            SetAside(copy);
        }
        var state = IsClosed ? PlayerFileState.Untouchable
            : copies.Count == 0 ? PlayerFileState.Missing
            : best == null ? PlayerFileState.Lost
            : best.Path == path && best.IsWhole ? PlayerFileState.Whole
            : PlayerFileState.Restored;
        // What was to follow belongs to a file that nobody can read.
        if (!IsClosed) Finish(best?.Image);
        return (best?.Image, state);
    }

    /// <summary>Keeps an image under a name of its own before the file is written anew. Where that is not possible nothing is written in this run.</summary>
    public bool KeepBeside(byte[] image, string ending)
    {
        try
        {
            SafeFile.Write($"{path}.{ending}", image);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            world.Log.Error($"{path} cannot be kept as it is: nothing is stored in this run", exception);
            isBlocked = true;
        }
        return !IsClosed;
    }

    void Finish(byte[]? image)
    {
        try
        {
            sequels.Finish(image);
        }
        catch (HeldFileException exception)
        {
            Hold(exception);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            world.Log.Error("what belongs to the player's file is not done yet", exception);
        }
    }

    /// <summary>Some systems can be stopped when the old file has gone and the new one has not yet its name.</summary>
    void FinishSwap(Func<byte[], bool> check)
    {
        var beside = path + SafeFile.NewEnding;
        if (!Path.Exists(path) && File.Exists(beside) && Examine(beside, check).IsWhole) SafeFile.Move(beside, path);
    }

    sealed record Copy(string Path, byte[]? Image, bool IsWhole);

    Copy Examine(string copy, Func<byte[], bool> check)
    {
        try
        {
            var image = HeldFile.Read(copy);
            return new(copy, image, check(image));
        }
        catch (HeldFileException exception)
        {
            Hold(exception);
            return new(copy, null, false);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            world.Log.Warning($"{copy}: {exception.Message}");
            return new(copy, null, false);
        }
    }

    /// <summary>A file that cannot be read now may be whole: nothing takes its place.</summary>
    void Hold(HeldFileException exception)
    {
        world.HeldFile ??= exception.Path;
        world.Log.Warning(exception.Message);
    }

    void SetAside(Copy copy)
    {
        try
        {
            world.Log.Warning($"{copy.Path} is damaged; it is kept as {SafeFile.SetAside(copy.Path)}");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            world.Log.Error($"{copy.Path} is damaged and cannot be moved: nothing is stored in this run", exception);
            isBlocked = true;
        }
    }
}

/// <summary>In which state the player's file was found.</summary>
public enum PlayerFileState
{
    /// <summary>There was none.</summary>
    Missing,
    Whole,

    /// <summary>The last file was damaged; the one before it took its place.</summary>
    Restored,

    /// <summary>There was one, but nothing of it can be read. It is kept under another name.</summary>
    Lost,

    /// <summary>It can be neither read nor moved, or another program holds it, so nothing is stored in this run.</summary>
    Untouchable,
}
