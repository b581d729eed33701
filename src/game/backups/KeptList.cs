/// <summary>An army in the list of kept armies.</summary>
/// <param name="Kept">The army. Its name is empty when it lies only in a backup.</param>
/// <param name="State">By what the player recognises it; null if it cannot be read.</param>
/// <param name="Backups">Backups that contain this army or an earlier state of it. They are deleted together with it, and so are folders with an equal army.</param>
public sealed record ListedArmy(KeptArmy Kept, SavedArmy? State, List<string> Backups);

/// <summary>
/// The list of kept armies: those that were replaced on this computer, and those in the player's folder that have not gone into the newest backup.
/// An army without a saved battle is left out if it is the same as the present one.
/// </summary>
public static class KeptList
{
    /// <summary>Reads the list. Examines one army in each frame, since that takes time.</summary>
    /// <param name="account">The account whose backups belong to the list; null if nobody is signed in.</param>
    public static IEnumerator<Wait> Read(BackupAccount? account, Action<IReadOnlyList<ListedArmy>> then)
    {
        IReadOnlyList<KeptArmy>? armies = null;
        IReadOnlyList<BackupFile>? backups = null;
        World.Current.Beside(KeptArmy.All, found => armies = found);
        SideBackups.Read(account, found => backups = found);
        yield return Wait.Until(() => armies != null && backups != null);

        List<ListedArmy> list = [];
        // The first army comes last: it gets no line if another one has gone on from it.
        foreach (var army in armies!.OrderBy(static army => army.IsFirst))
        {
            var state = army.IsHeld || Restore.WhyNot(army) != null ? null : SavedArmy.In(army.Save, army.Since.LocalDateTime);
            if (state == null || army.Battles().Length > 0) list.Add(new(army, state, []));
            else if (!IsIn(ArmyMarks.Present))
                if (list.Find(other => other.State != null && IsIn(other.State.Past)) is not { } owner) list.Add(new(army, state, []));
                else if (!army.IsFirst) owner.Backups.Add(KeptArmy.FolderOf(army.Name));
            yield return Wait.Frame;

            bool IsIn(ArmyPast other) => army.IsFirst ? state.Past.HasGoneInto(other) : state.Past.To(other) == Kinship.Same;
        }
        var newest = backups!.FirstOrDefault(static file => !file.IsRenamed && (file.Backup != null || file.Fault != null));
        var past = newest?.Backup == null ? null : Restore.PastOf(newest.Backup.Save);
        foreach (var file in backups!.Where(file => file.Backup != null && file != newest))
        {
            var (save, saved) = (file.Backup!.Save, file.Backup.Facts.Saved);
            if (Restore.WhyNot(save) != null) continue;
            var state = SavedArmy.In(save, saved.LocalDateTime);
            if (past != null && state.Past.HasGoneInto(past) || state.Past.HasGoneInto(ArmyMarks.Present)) continue;
            if (list.Find(other => other.State != null && state.Past.HasGoneInto(other.State.Past)) is { } owner) owner.Backups.Add(file.Path);
            else list.Add(new(new("", saved, KeptWhy.Backup, save), state, [file.Path]));
            yield return Wait.Frame;
        }
        then([.. list.OrderByDescending(static army => army.Kept.Since)]);
    }

    /// <summary>Deletes an army that the player no longer wants.</summary>
    /// <param name="end">Called with true when it is deleted.</param>
    public static void Disband(ListedArmy army, Action<bool> end)
    {
        var isGone = false;
        World.Current.Files.Run(() =>
        {
            if (army.Kept.Name.Length > 0 && !KeptArmy.Drop(KeptArmy.FolderOf(army.Kept.Name))) return;
            foreach (var other in army.Backups)
                if (Directory.Exists(other)) KeptArmy.Drop(other);
                else HeldFile.Wait(() => File.Delete(other));
            isGone = true;
        }, () => end(isGone));
    }
}
