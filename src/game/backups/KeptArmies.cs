/// <summary>The armies that were replaced by others on this computer. Their number is not limited, because each takes only some kilobytes.</summary>
public static class KeptArmies
{
    /// <summary>Names from older versions of the game: the army before a backup was restored, and the backup that was replaced last.</summary>
    const string BeforeRestore = "before-restore", Replaced = "replaced.backup";

    /// <summary>Keeps the army of a backup on this computer, before another one replaces it there. This is a task, because the army must first be on the disk.</summary>
    /// <param name="end">Called with true when the army is kept.</param>
    public static IEnumerator<Wait> Keep(byte[] save, Action<bool> end)
    {
        var (data, name, isKept, isOver) = (Global.mWritePath, KeptArmy.NewName(World.Current.Clock.Source(), KeptWhy.Backup), false, false);
        World.Current.Files.Run(() =>
        {
            // The army may already be here, from an earlier attempt whose upload failed.
            if (!KeptArmy.AllIn(data).Any(army => army.Save.AsSpan().SequenceEqual(save))) Add(data, name, save);
            isKept = true;
        }, () => isOver = true);
        yield return Wait.Until(() => isOver);
        end(isKept);
    }

    static void Add(string data, string name, byte[] save)
    {
        var beside = data + name + SafeFile.NewEnding;
        KeptArmy.Write(beside, save, [], ("", Global.invalid));
        SafeFile.Move(beside, data + name);
    }

    /// <summary>Called at the start of the game. It finishes what the last run could not, and takes over the armies that older versions of the game kept.</summary>
    public static void TakeUp()
    {
        var data = Global.mWritePath;
        foreach (var step in (ReadOnlySpan<Action>)[() => FinishBegun(data), () => TakeOverBeforeRestore(data), () => TakeOverReplaced(data), () => Restore.CleanUp(data)])
            try
            {
                step();
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                World.Current.Log.Warning("not every army that gave way is in its place: " + exception.Message);
            }
    }

    /// <summary>Finishes the keeping of an army when the game was ended in the middle of it. The copy is deleted if the army is still the present one; otherwise it is kept.</summary>
    static void FinishBegun(string data)
    {
        foreach (var folder in KeptArmy.BegunIn(data).Append(data + BeforeRestore + SafeFile.NewEnding).Where(Directory.Exists).ToArray())
            if (!KeptArmy.IsWhole(folder)) KeptArmy.Drop(folder);
            else if (KeptArmy.Read(folder) is not { } army) continue;
            else if (IsHere(army, folder, data)) KeptArmy.Drop(folder);
            else SafeFile.Move(folder, data + KeptArmy.NewName(army.Since));
    }

    static bool IsHere(KeptArmy army, string folder, string data) =>
        KeptArmy.BattlesIn(folder).All(battle => File.Exists(data + battle)) && Restore.PastOf(army.Save)?.HasGoneInto(ArmyMarks.Present) == true;

    static void TakeOverBeforeRestore(string data)
    {
        var folder = data + BeforeRestore;
        if (Directory.Exists(folder) && KeptArmy.Read(folder) is { } army) SafeFile.Move(folder, data + KeptArmy.NewName(army.Since));
    }

    static void TakeOverReplaced(string data)
    {
        var file = data + Replaced;
        if (!File.Exists(file)) return;
        try
        {
            var (save, name) = (BackupPayload.Read(KeptBackup.Read(HeldFile.Read(file)).Body).Save, KeptArmy.NewName(File.GetLastWriteTimeUtc(file)));
            if (!KeptArmy.AllIn(data).Any(army => army.Save.AsSpan().SequenceEqual(save))) Add(data, name, save);
            SafeFile.Delete(file);
        }
        catch (InvalidDataException exception)
        {
            World.Current.Log.Warning($"{file} is damaged: {exception.Message}");
        }
    }
}
