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

    /// <summary>What the log was last told about steps that could not be done. They are tried every few seconds, and each reason is told once.</summary>
    string? toldReason;

    /// <summary>True when there is a damaged file that cannot be moved.</summary>
    bool isBlocked;

    /// <summary>True when nothing may be written: there is a file that can neither be read nor moved, and that must not be lost.</summary>
    public bool IsClosed => isBlocked || world.HeldFile != null;

    /// <summary>True when some steps beside the player's file could not be done yet. They are tried again some seconds later.</summary>
    public bool IsBehind
    {
        get
        {
            lock (gate) return sequels.Steps.Length > 0;
        }
    }

    /// <param name="tell">Called on the main thread when the image could not be written, with the reason. It is then written some seconds later, or with the next one.</param>
    /// <param name="then">Runs on the worker thread as soon as this image, or a later one, is safely on the disk.</param>
    /// <param name="next">Steps with other files that must follow when the image is stored, even if the game is cut off in between.</param>
    public void Store(byte[] image, Action<SaveFault> tell, Action? then = null, IEnumerable<Sequel>? next = null)
    {
        lock (gate)
        {
            // Even when nothing may be written, an ended battle is over for the rest of this run.
            if (!IsClosed) waiting = image;
            if (next != null)
            {
                Sequel[] steps = [.. next];
                sequels.Add(steps);
                // If a battle that has just ended were written after this, it would exist again.
                foreach (var step in steps) battles.Remove(step.Target);
            }
        }
        if (!IsClosed) Write(() => WriteLast(then), fault =>
        {
            if (fault != null) tell(fault);
        });
    }

    /// <summary>Writes something on the worker thread. What could not be written, or done beside the player's file, is tried again some seconds later.</summary>
    void Write(Func<SaveFault?> write, Action<SaveFault?> tell) => world.Files.Run(() => (Fault: write(), IsStuck: toldReason != null), end =>
    {
        if (end.Fault != null || end.IsStuck) LateSaves.Begin();
        tell(end.Fault);
    });

    /// <summary>Finds a saved battle. What the player's file says counts, even while another program still keeps the disk from following it.</summary>
    /// <param name="file">The path at which the battle is saved.</param>
    /// <returns>
    /// The same path; another one while the battle has come back with its army, but cannot take its place yet; null when there is no battle, or it is over.
    /// </returns>
    public string? Find(string file)
    {
        Sequel? last;
        lock (gate) last = sequels.LastOn(Path.GetFileName(file));
        return last is not { } step ? Existing(file) : step.Becomes == null ? null : Existing(Path.Combine(Path.GetDirectoryName(path)!, step.Name)) ?? Existing(file);

        static string? Existing(string file) => File.Exists(file) ? file : null;
    }

    /// <summary>The names under which files still have to return from the folder of their army.</summary>
    public string[] Returning()
    {
        lock (gate) return [.. sequels.Steps.Select(static step => step.Becomes).OfType<string>()];
    }

    /// <summary>Saves a battle beside the player's file. One that the disk refuses waits for <see cref="StoreAgain"/>, or for the save of the next turn.</summary>
    /// <param name="tell">Called on the main thread with the reason why the battle could not be saved; null when all is well.</param>
    public void StoreBattle(string file, byte[] battle, Action<SaveFault?> tell)
    {
        if (IsClosed) return;
        lock (gate)
        {
            sequels.StayAway(Path.GetFileName(file));
            battles[Path.GetFileName(file)] = battle;
        }
        Write(WriteBattles, tell);
    }

    /// <summary>Changes a saved battle.</summary>
    /// <param name="change">Returns the changed battle. Runs on the worker thread, with the battle as it was saved.</param>
    /// <param name="tell">Called on the main thread with the reason why it failed; null when all is well.</param>
    public void ChangeBattle(string file, Func<byte[], byte[]> change, Action<SaveFault?> tell)
    {
        if (IsClosed) return;
        var name = Path.GetFileName(file);
        Write(() =>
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
                return SaveFault.Of(exception);
            }
        }, tell);
    }

    SaveFault? WriteBattles()
    {
        KeyValuePair<string, byte[]>[] unwritten;
        lock (gate) unwritten = [.. battles];
        // A battle that ended under the same name is deleted first. Later that would happen to the new one.
        if (unwritten.Any(IsTaken) && WriteLast(then: null) is { } refused) return refused;
        if (unwritten.Any(IsTaken)) return new(toldReason ?? "the battle before has not been deleted yet", IsHeld: true);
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
            return SaveFault.Of(exception);
        }

        bool IsTaken(KeyValuePair<string, byte[]> battle)
        {
            lock (gate) return battles.GetValueOrDefault(battle.Key) == battle.Value && sequels.LastOn(battle.Key) != null;
        }
    }

    /// <summary>Writes what the disk has refused so far.</summary>
    /// <param name="tell">Called on the main thread with the reason why it still fails; null when everything is saved.</param>
    public void StoreAgain(Action<SaveFault?> tell) => Write(() =>
    {
        if (IsClosed) return null;
        // Each is tried, even if the other fails: the disk may have room for the smaller one, or another program may hold only one of them.
        var (player, battle) = (WriteLast(then: null), WriteBattles());
        return player ?? battle;
    }, tell);

    /// <summary>Drops steps that were to follow an image, because that image no longer counts.</summary>
    public void Forget(IEnumerable<Sequel> next)
    {
        lock (gate) sequels.Forget(next);
    }

    SaveFault? WriteLast(Action? then)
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
            return SaveFault.Of(exception);
        }
        foreach (var action in overdue) action();
        overdue.Clear();
        Follow(next);
        return null;
    }

    /// <summary>Does the steps that follow an image. Those that fail are tried again some seconds later.</summary>
    void Follow(Sequel[] next)
    {
        var reason = sequels.Do(next, done =>
        {
            lock (gate) sequels.Forget(done);
        });
        if (reason != null && reason != toldReason) world.Log.Warning("the player's file is stored, but not all is done that belongs to it: " + reason);
        toldReason = reason;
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
            if (sequels.Finish(image) is not { } reason) return;
            world.Log.Warning("what belongs to the player's file is not done yet: " + reason);
            LateSaves.Begin();
        }
        catch (HeldFileException exception)
        {
            Hold(exception);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            world.Log.Warning("what belongs to the player's file is not known: " + exception.Message);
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
