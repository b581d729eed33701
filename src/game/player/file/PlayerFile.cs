/// <summary>
/// The player's file on the disk, and the version before it. The game does not wait while it is written: a worker thread does that, and of several waiting images writes only the last.
/// </summary>
public sealed class PlayerFile(World world, string path)
{
    readonly Lock gate = new();

    /// <summary>Functions to call as soon as the disk, which has refused so far, can be written again.</summary>
    readonly List<Action> overdue = [];

    readonly Sequels sequels = new(path);

    /// <summary>Saved battles that are not on the disk yet, by the names of their files.</summary>
    readonly Dictionary<string, byte[]> battles = [];

    byte[]? waiting;

    /// <summary>True when there is a damaged file that cannot be moved.</summary>
    bool isBlocked;

    /// <summary>True when nothing may be written: there is a file that can neither be read nor moved, and that must not be lost.</summary>
    public bool IsClosed => isBlocked || world.HeldFile != null;

    /// <summary>True when some steps beside the player's file could not be done yet. They are tried again with the next image.</summary>
    public bool IsBehind => sequels.Steps.Length > 0;

    /// <param name="tell">Called on the main thread when the image could not be written, with the reason. It is then written with the next one.</param>
    /// <param name="then">Runs on the worker thread as soon as this image, or a later one, is safely on the disk.</param>
    /// <param name="next">Steps with other files that must follow when the image is stored, even if the game is cut off in between.</param>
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
                // If a battle that has just ended were written after this, it would exist again.
                foreach (var step in steps) battles.Remove(step.Target);
            }
        }
        world.Files.Run(() => WriteLast(then), fault =>
        {
            if (fault != null) tell(fault);
        });
    }

    /// <summary>Saves a battle beside the player's file. One that the disk refuses waits for <see cref="StoreAgain"/>, or for the save of the next turn.</summary>
    /// <param name="tell">Called on the main thread with the reason why the battle could not be saved; null when all is well.</param>
    public void StoreBattle(string file, byte[] battle, Action<string?> tell)
    {
        if (IsClosed) return;
        lock (gate)
        {
            // An ended battle with this file name may still be waiting to be deleted. That must not happen to the new one.
            sequels.Keep(Path.GetFileName(file));
            battles[Path.GetFileName(file)] = battle;
        }
        world.Files.Run(WriteBattles, tell);
    }

    /// <summary>Changes a saved battle.</summary>
    /// <param name="change">Returns the changed battle. Runs on the worker thread, with the battle as it was saved.</param>
    /// <param name="tell">Called on the main thread with the reason why it failed; null when all is well.</param>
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
                    // A newer turn may have been saved meanwhile. It already contains the change, so it stays.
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
    /// <param name="tell">Called on the main thread with the reason why it still fails; null when everything is saved.</param>
    public void StoreAgain(Action<string?> tell) => world.Files.Run(() => IsClosed ? null : WriteBattles() ?? WriteLast(then: null), tell);

    /// <summary>Drops steps that were to follow an image, because that image no longer counts.</summary>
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
            // Without a waiting image, an earlier job has already written it.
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

    /// <summary>Does the steps that follow an image. Those that fail are tried again with the next image.</summary>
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

    /// <summary>Finds the newest copy of the player's file that is whole. Damaged copies are renamed, never deleted.</summary>
    /// <param name="check">True when an image is whole. It throws an exception when the image cannot be read at all.</param>
    public (byte[]? Image, PlayerFileState State) Open(Func<byte[], bool> check)
    {
        FinishSwap(check);
        var copies = new List<Copy>();
        foreach (var file in (ReadOnlySpan<string>)[path, path + SafeFile.PreviousEnding])
            if (!copies.Exists(static copy => copy.IsWhole) && Path.Exists(file)) copies.Add(Examine(file, check));
        // If no copy is whole, one that only ends too early is better than none.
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
        // Steps that were still to follow count only together with the file that was found. Without a readable file they are dropped.
        if (!IsClosed) Finish(best?.Image);
        return (best?.Image, state);
    }

    /// <summary>Keeps a copy of an image under another name, before the file is written anew. If that fails, nothing is written in this run, and the result is false.</summary>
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

    /// <summary>Completes the replacement of the file. Some systems can be stopped after the old file is gone and before the new one has its name.</summary>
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

    /// <summary>Notes that a file cannot be opened now. It may be whole, so nothing may replace it.</summary>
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

/// <summary>The state in which the player's file was found when the game started.</summary>
public enum PlayerFileState
{
    /// <summary>There was no file, as for a new player.</summary>
    Missing,
    Whole,

    /// <summary>The last file was damaged, and the one before it has replaced it.</summary>
    Restored,

    /// <summary>There was a file, but nothing of it can be read. It is kept under another name.</summary>
    Lost,

    /// <summary>The file can be neither read nor moved, or another program holds it. Nothing is saved in this run.</summary>
    Untouchable,
}
