/// <summary>
/// The player's file on the disk, the version before it, and the saved battles beside it. The game does not wait while they are written: a worker thread does that, and of
/// several waiting images writes only the last.
/// </summary>
public sealed class PlayerFile(World world, string path)
{
    const string BattleFiles = "Level_*.assets";

    readonly Lock gate = new();

    /// <summary>Functions to call as soon as the disk, which has refused so far, can be written again.</summary>
    readonly List<Action> overdue = [];

    /// <summary>Saved battles that are not on the disk yet, by their paths.</summary>
    readonly Dictionary<string, byte[]> battles = [];

    /// <summary>The codes that were last seen in the files of saved battles, by the paths of these files.</summary>
    readonly Dictionary<string, string> codes = [];

    Image? waiting;

    /// <summary>The codes of the battles that are over in the image that was stored last.</summary>
    string[] over = [];

    /// <summary>True when there is a damaged file that cannot be moved.</summary>
    bool isBlocked;

    /// <summary>True when nothing may be written: there is a file that can neither be read nor moved, and that must not be lost.</summary>
    public bool IsClosed => isBlocked || world.HeldFile != null;

    /// <param name="Over">The codes of all battles that are over in this image.</param>
    sealed record Image(byte[] Bytes, string[] Over);

    /// <param name="over">The codes of all battles that are over in this image.</param>
    /// <param name="tell">Called on the main thread when the image could not be written, with the reason. It is then written some seconds later, or with the next one.</param>
    /// <param name="then">Runs on the worker thread as soon as this image, or a later one, is safely on the disk.</param>
    public void Store(byte[] image, string[] over, Action<SaveFault> tell, Action? then = null)
    {
        if (IsClosed) return;
        lock (gate) waiting = new(image, over);
        Write(() => WriteLast(then), fault =>
        {
            if (fault != null) tell(fault);
        });
    }

    /// <summary>Writes something on the worker thread. What could not be written is tried again some seconds later.</summary>
    void Write(Func<SaveFault?> write, Action<SaveFault?> tell) => world.Files.Run(write, fault =>
    {
        if (fault != null) LateSaves.Begin();
        tell(fault);
    });

    /// <summary>The files of all battles that are saved in a folder, also of those that are over.</summary>
    public static IEnumerable<string> BattlesIn(string folder) => Directory.EnumerateFiles(folder, BattleFiles);

    /// <summary>The code of a saved battle. While another program holds its file, the code that was last seen there counts; null when none was.</summary>
    /// <param name="read">The code if it has just been read; null to read it now.</param>
    public string? CodeOf(string battle, string? read = null)
    {
        var code = read ?? CodeIn(battle);
        lock (gate) return code == null ? codes.GetValueOrDefault(battle) : codes[battle] = code;
    }

    /// <summary>Reads the code of a saved battle. Null when there is no file, or another program holds it.</summary>
    static string? CodeIn(string battle)
    {
        try
        {
            using var file = File.OpenRead(battle);
            return BoardData.CodeIn(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>The codes of everything that is saved at a path: the turn that still waits for the disk, the file, and the turn before.</summary>
    public string[] CodesAt(string battle)
    {
        byte[]? turn;
        lock (gate) turn = battles.GetValueOrDefault(battle);
        return [.. new[] { turn == null ? null : CodeIn(turn), CodeOf(battle), CodeOf(battle + SafeFile.PreviousEnding) }.OfType<string>().Distinct()];
    }

    static string CodeIn(byte[] battle) => BoardData.CodeIn(new MemoryStream(battle));

    /// <summary>Saves a battle beside the player's file. One that the disk refuses waits for <see cref="StoreAgain"/>, or for the save of the next turn.</summary>
    /// <param name="tell">Called on the main thread with the reason why the battle could not be saved; null when all is well.</param>
    public void StoreBattle(string file, byte[] battle, Action<SaveFault?> tell)
    {
        if (IsClosed) return;
        lock (gate) battles[file] = battle;
        Write(WriteBattles, tell);
    }

    /// <summary>Changes a saved battle.</summary>
    /// <param name="change">Returns the changed battle. Runs on the worker thread, with the battle as it was saved.</param>
    /// <param name="tell">Called on the main thread with the reason why it failed; null when all is well.</param>
    public void ChangeBattle(string file, Func<byte[], byte[]> change, Action<SaveFault?> tell)
    {
        if (IsClosed) return;
        Write(() => Attempt(() =>
        {
            byte[]? saved;
            lock (gate) saved = battles.GetValueOrDefault(file);
            var changed = change(saved ?? HeldFile.Read(file));
            lock (gate)
            {
                // A newer turn may have been saved meanwhile. It already contains the change, so it stays.
                if (battles.GetValueOrDefault(file) == saved) battles[file] = changed;
            }
        }) ?? WriteBattles(), tell);
    }

    SaveFault? WriteBattles()
    {
        KeyValuePair<string, byte[]>[] unwritten;
        lock (gate) unwritten = [.. battles];
        foreach (var (file, battle) in unwritten)
        {
            // The battle there may have ended just now. Until its end is stored, no new one may replace it.
            if (waiting != null && CodeOf(file) is { } there && there != CodeIn(battle) && !over.Contains(there) && WriteLast() is { } refused) return refused;
            if (Attempt(() => SafeFile.Write(file, battle)) is { } fault) return fault;
            lock (gate)
            {
                codes[file] = CodeIn(battle);
                if (battles.GetValueOrDefault(file) == battle) battles.Remove(file);
            }
        }
        return null;
    }

    /// <summary>Writes an image and what the disk has refused so far.</summary>
    /// <param name="then">Runs on the worker thread when everything is saved.</param>
    public void StoreAll(byte[] image, string[] over, Action then, Action<SaveFault?> tell)
    {
        lock (gate) waiting = new(image, over);
        StoreAgain(tell, then);
    }

    /// <summary>Writes what the disk has refused so far.</summary>
    /// <param name="tell">Called on the main thread with the reason why something still fails; null when everything is done.</param>
    public void StoreAgain(Action<SaveFault?> tell, Action? then = null)
    {
        // Asked before the worker begins: until then the game may meet the held file of another army, and this save would be left out.
        var isClosed = IsClosed;
        Write(() =>
        {
            if (isClosed) return null;
            // Each is tried, even if the other fails: the disk may have room for the smaller one, or another program may hold only one of them.
            var (player, battle) = (WriteLast(), WriteBattles());
            return player ?? battle ?? Attempt(then ?? (static () => { }));
        }, tell);
    }

    /// <returns>Why the disk has refused it; null when all is well.</returns>
    static SaveFault? Attempt(Action access)
    {
        try
        {
            access();
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return SaveFault.Of(exception);
        }
    }

    SaveFault? WriteLast(Action? then = null)
    {
        if (then != null) overdue.Add(then);
        Image? image;
        lock (gate) (image, waiting) = (waiting, null);
        // Without a waiting image, an earlier job has already written it.
        if (image != null && Attempt(() => SafeFile.Write(path, image.Bytes)) is { } fault)
        {
            lock (gate) waiting ??= image;
            return fault;
        }
        foreach (var action in overdue) action();
        overdue.Clear();
        if (image != null) TidyUp(image.Over);
        return null;
    }

    /// <summary>
    /// Deletes the battles that are over in the stored image and in the one before it: should the newest be damaged, the older one still finds its battle. What
    /// another program holds is deleted after a later image, since a newer battle may be in it.
    /// </summary>
    void TidyUp(string[] stored)
    {
        lock (gate)
        {
            foreach (var (file, battle) in battles.ToArray())
                if (stored.Contains(CodeIn(battle))) battles.Remove(file);
        }
        var folder = Path.GetDirectoryName(path)!;
        string[] gone = [.. stored.Intersect(over)];
        if (gone.Length > 0)
            foreach (var file in BattlesIn(folder).Concat(Directory.EnumerateFiles(folder, BattleFiles + SafeFile.PreviousEnding)).Where(file => gone.Contains(CodeIn(file))).ToArray())
                SafeFile.Forget(file);
        over = stored;
    }

    /// <summary>Finds the newest copy of the player's file that is whole. Damaged copies are renamed, never deleted.</summary>
    /// <param name="check">True when an image is whole. It throws an exception when the image cannot be read at all.</param>
    public (byte[]? Image, PlayerFileState State) Open(Func<byte[], bool> check)
    {
        FinishSwaps();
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
        // A damaged file that can be read is kept beside the new one, since somebody may be able to repair it.
        if (best is { IsWhole: false } && !IsClosed)
        {
            world.Log.Warning($"{best.Path} is damaged, and no other copy is whole; the game goes on with what can be read, and keeps {path}.damaged");
            KeepBeside(best.Image!, "damaged");
        }
        var state = IsClosed ? PlayerFileState.Untouchable
            : copies.Count == 0 ? PlayerFileState.Missing
            : best == null ? PlayerFileState.Lost
            : best.Path != path ? PlayerFileState.Restored
            : best.IsWhole ? PlayerFileState.Whole
            : PlayerFileState.Damaged;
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

    /// <summary>
    /// Gives files their names when they are there under other ones. An army that comes for the first time has its file from the one who kept it. And Windows can be stopped after
    /// the old version of a file has made room, and before the new one has its name.
    /// </summary>
    void FinishSwaps()
    {
        var folder = Path.GetDirectoryName(path)!;
        var kept = Path.Combine(folder, KeptArmy.SaveName);
        try
        {
            if (!Path.Exists(path) && File.Exists(kept)) SafeFile.Move(kept, path);
            foreach (var previous in Directory.GetFiles(folder, BattleFiles + SafeFile.PreviousEnding).Append(path + SafeFile.PreviousEnding))
            {
                var file = previous[..^SafeFile.PreviousEnding.Length];
                var beside = file + SafeFile.NewEnding;
                if (!Path.Exists(file) && File.Exists(previous) && File.Exists(beside) && Checksum.IsRight(HeldFile.Read(beside))) SafeFile.Move(beside, file);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Hold(new(path, exception));
        }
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

    /// <summary>The last file is damaged, and there is no whole one before it. What can be read of it counts.</summary>
    Damaged,

    /// <summary>There was a file, but nothing of it can be read. It is kept under another name.</summary>
    Lost,

    /// <summary>The file can be neither read nor moved, or another program holds it. Nothing is saved in this run.</summary>
    Untouchable,
}
