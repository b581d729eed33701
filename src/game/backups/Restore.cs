/// <summary>
/// Brings an army from a backup here, whole or not at all. First the present one is kept with all its saved battles; then the other takes its place in one
/// step. When anything fails everything is as it was.
/// </summary>
public static class Restore
{
    const string Waiting = ".waiting";

    public static bool CanUndo => ArmyBefore.Exists;

    /// <summary>Why a file from a backup cannot come here, as the key of a text; none when it can.</summary>
    public static string? WhyNot(byte[] save)
    {
        try
        {
            return PlayerData.IsOfLaterGame(save) ? "key_backupLater" : PlayerData.CheckAccountID(save) ? null : "key_backupDamaged";
        }
        catch (InvalidDataException)
        {
            return "key_backupDamaged";
        }
    }

    /// <param name="save">A file of which <see cref="WhyNot"/> knows nothing bad.</param>
    /// <param name="end">Told whether the army stands here now.</param>
    public static void Bring(byte[] save, Action<bool> end)
    {
        var (place, present, battles, kept) = (ArmyBefore.Place, PlayerData.ToImage(), PendingBattle.Files().ToArray(), false);
        var (pending, level) = PendingBattle.Remembered;
        World.Current.Files.Run(() =>
        {
            ArmyBefore.Keep(place, present, battles, pending, level);
            kept = true;
        }, () =>
        {
            if (!kept) end(false);
            else PlayerData.Exchange(save, AwayInBattle.ReleaseAll, [new(ArmyBefore.NewFolder, ArmyBefore.Folder), .. Sequel.End(battles)], isStored =>
            {
                if (isStored)
                {
                    PendingBattle.Remember("", Global.invalid);
                    // He has come for his army, and wants to see whether it is all there.
                    Global.WantNothingToday();
                }
                else World.Current.Files.Run(() => ArmyBefore.Drop(place + SafeFile.NewEnding));
                end(isStored);
            });
        });
    }

    /// <summary>The army from before stands here again, and its battles wait for it. What was won since the restore is gone.</summary>
    /// <param name="end">Told whether it is so.</param>
    public static void Undo(Action<bool> end)
    {
        var (place, data) = (ArmyBefore.Place, Global.mWritePath);
        ArmyBefore? before = null;
        World.Current.Files.Run(() =>
        {
            var found = ArmyBefore.Read(place);
            // Later they only get their names, for which there is always room.
            foreach (var (name, battle) in found.Battles) SafeFile.Write(data + name + Waiting, battle);
            before = found;
        }, () =>
        {
            if (before == null || WhyNot(before.Save) != null)
            {
                end(false);
                return;
            }
            // A battle of the same name is replaced; the others end with the army that fought them.
            var ended = PendingBattle.Files().Where(battle => !before.Battles.ContainsKey(Path.GetFileName(battle)));
            // A battle comes before the save of its turn before: whatever has its name goes together with that.
            Sequel[] next = [.. Sequel.End(ended), .. before.Battles.Keys.Order(StringComparer.Ordinal).Select(static name => new Sequel(name + Waiting, name)), new(ArmyBefore.Folder)];
            PlayerData.Exchange(before.Save, null, next, isStored =>
            {
                if (isStored)
                {
                    PendingBattle.Remember(before.Pending.Length > 0 ? data + before.Pending : "", before.PendingLevel);
                    PendingBattle.LookUp();
                }
                end(isStored);
            });
        });
    }

    /// <summary>At the start of a run, when all is done that an army on its way here had to bring about: what still waits belongs to one that never arrived.</summary>
    public static void CleanUp()
    {
        try
        {
            ArmyBefore.Drop(Global.mWritePath + ArmyBefore.NewFolder);
            foreach (var battle in Directory.EnumerateFiles(Global.mWritePath, $"*{Waiting}*")) File.Delete(battle);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning("what is left of a restore takes room: " + exception.Message);
        }
    }

    /// <summary>The army from before is not wanted any more.</summary>
    public static void Forget()
    {
        var place = ArmyBefore.Place;
        World.Current.Files.Run(() => ArmyBefore.Drop(place));
    }
}
