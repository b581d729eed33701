/// <summary>Tells the title whether the backup holds an army that the player may want to look at: a newer state of his own, or one that went on apart from it.</summary>
public sealed class BackupNews
{
    public static BackupNews Latest => World.Current.The<BackupNews>();

    /// <summary>True when the service has answered since the game was started, or has failed to.</summary>
    bool hasLooked;

    bool waits;

    /// <summary>True while such an army lies in the backup of the account that is signed in.</summary>
    public bool Waits => waits && BackupAccount.Current != null;

    /// <summary>Takes over how the armies are related, as the page for backups has just found out.</summary>
    public void Note(Kinship kinship) => (hasLooked, waits) = (true, kinship is Kinship.Older or Kinship.Parted);

    /// <summary>Looks into the backup once after the start of the game, if the player is signed in. It is no fault if nobody answers.</summary>
    /// <param name="title">The screen whose task this is. If it closes before the answer, the next title looks again.</param>
    /// <param name="then">Called when it is known whether such an army lies there.</param>
    public void Look(BaseUI title, Action then)
    {
        if (hasLooked || BackupAccount.Current is not { } account) return;
        title.Run(BackupRequests.LookUp(account, (_, save) =>
        {
            hasLooked = true;
            if (save != null && Restore.PastOf(save) is { } past) Note(ArmyMarks.Present.To(past));
            then();
        }));
    }
}
