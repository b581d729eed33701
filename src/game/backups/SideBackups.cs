/// <summary>
/// Backups in the player's own folder whose army is not contained in the newest one. There are some when two computers save without seeing each other's backups.
/// They stand among the kept armies, and none is deleted before this computer has kept its army.
/// </summary>
public static class SideBackups
{
    /// <summary>Reads all backups of an account in the player's folder, the newest first. There are none for a server: the games keep what they replace there.</summary>
    /// <param name="then">Called on the main thread. The list is empty when the folder cannot be read now.</param>
    public static void Read(BackupAccount? account, Action<IReadOnlyList<BackupFile>> then)
    {
        if (account == null || BackupPlace.IsServer)
        {
            then([]);
            return;
        }
        var (store, place) = (new BackupStore(BackupPlace.Folder), account.Place);
        World.Current.Beside(() =>
        {
            try
            {
                return store.AllOf(place);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                return [];
            }
        }, then);
    }

    /// <summary>
    /// Deletes the backups before the last three. If the army of one is in none of those three, it is kept on this computer first; if that fails, the backup stays.
    /// </summary>
    public static IEnumerator<Wait> DropOld(BackupAccount account)
    {
        IReadOnlyList<BackupFile>? all = null;
        Read(account, found => all = found);
        yield return Wait.Until(() => all != null);
        var staying = all!.Where(static file => file is { IsRenamed: false, Backup: not null }).Take(BackupStore.Kept).ToArray();
        if (staying.Length < BackupStore.Kept) yield break;
        var pasts = staying.Select(static file => Restore.PastOf(file.Backup!.Save)).OfType<ArmyPast>().ToArray();
        foreach (var old in all!.SkipWhile(file => file != staying[^1]).Skip(1).Where(static file => file.Fault == null))
        {
            var isSafe = old.Backup == null || Restore.PastOf(old.Backup.Save) is { } past && pasts.Any(past.HasGoneInto);
            if (!isSafe)
                for (var keeping = KeptArmies.Keep(old.Backup!.Save, isKept => isSafe = isKept); keeping.MoveNext();) yield return keeping.Current;
            if (isSafe) World.Current.Files.Run(() => SafeFile.Forget(old.Path));
        }
    }
}
