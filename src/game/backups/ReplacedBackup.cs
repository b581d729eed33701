/// <summary>The backup of another army that this one replaced last. It stays beside the player's file until the next upload, and can be stored again.</summary>
static class ReplacedBackup
{
    static string Place => Global.mWritePath + "replaced.backup";

    /// <summary>What was told of a backup. How long it was played stands in the army itself, if this game can read it.</summary>
    public static BackupFacts Examine(BackupFacts facts, byte[] save) =>
        Restore.WhyNot(save) == null ? facts with { PlayTime = (int)PlayerData.LookInto(save, static () => PlayerData.m_playTime) } : facts;

    /// <summary>Before another takes its place. A task, since it goes to the disk first. The one from before stays if there is no room.</summary>
    /// <param name="whenKept">Not called when it could not be stored.</param>
    public static IEnumerator<Wait> Keep(BackupAccount account, BackupFacts facts, byte[] save, Action whenKept)
    {
        var (place, isOver) = (Place, false);
        var backup = new KeptBackup(facts, account.Id, new BackupPayload(save, "version,").ToBytes());
        World.Current.Files.Run(() =>
        {
            SafeFile.Write(place, backup.ToBytes());
            whenKept();
            SafeFile.Forget(place + SafeFile.PreviousEnding);
        }, () => isOver = true);
        yield return Wait.Until(() => isOver);
    }

    /// <returns>None when there is none of this account, or a damaged one.</returns>
    public static (BackupFacts Facts, byte[] Save)? Read(BackupAccount account)
    {
        try
        {
            var kept = KeptBackup.Read(File.ReadAllBytes(Place));
            return kept.Code == account.Id ? (kept.Facts, BackupPayload.Read(kept.Body).Save) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return null;
        }
    }

    public static void Forget()
    {
        var place = Place;
        World.Current.Files.Run(() => SafeFile.Delete(place));
    }
}
