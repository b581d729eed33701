/// <summary>
/// What this computer knows for certain about the backups of the present army, so that the screens do not speak of a backup that never was. An army has a mark
/// even if the upload for which it got the mark has failed.
/// </summary>
public static class BackupTraces
{
    const string FailedKey = "backupFailed", MadeKey = "backupMade";

    static Preferences Preferences => World.Current.Preferences;

    /// <summary>The last mark with which this computer has backed up an army, and the account of that backup.</summary>
    static (string Mark, string Place) Made => Preferences.Get(MadeKey, "").Split(' ') is [var mark, var place] ? (mark, place) : ("", "");

    /// <summary>True when the present army has been in a backup.</summary>
    public static bool WasBackedUp => ArmyMarks.Present.Marks is [.., var last] && Preferences.Get(FailedKey, "") != last;

    /// <summary>True when the present army was backed up, but never under this account.</summary>
    public static bool IsOfAnother(BackupAccount account) => WasBackedUp && PlayerData.HasAccount && PlayerData.accountId != account.Id && Made.Place != account.Place;

    /// <summary>True when another computer has made this backup.</summary>
    public static bool IsFromElsewhere(ArmyPast backup) => backup.Marks is [.., var last] && Made.Mark != last;

    /// <summary>Called when the present army has its mark and is backed up now.</summary>
    public static void NoteMade(BackupAccount account)
    {
        if (ArmyMarks.Present.Marks is not [.., var last]) return;
        Preferences.Set(MadeKey, $"{last} {account.Place}");
        Preferences.Save();
    }

    /// <summary>Called when a backup was found. If a later attempt has stored the mark of one that had failed, that mark counts again.</summary>
    public static void NoteFound(ArmyPast backup)
    {
        if (backup.Marks.Contains(Preferences.Get(FailedKey, ""))) Preferences.Remove(FailedKey);
    }

    /// <summary>What is known now. Take it before a backup is made, for <see cref="TakeBack"/>.</summary>
    public static (bool WasBackedUp, string Made) Known => (WasBackedUp, Preferences.Get(MadeKey, ""));

    /// <summary>Called when a backup was certainly not stored: what was known before it is true again.</summary>
    public static void TakeBack((bool WasBackedUp, string Made) before)
    {
        if (!before.WasBackedUp && ArmyMarks.Present.Marks is [.., var last]) Preferences.Set(FailedKey, last);
        Preferences.Set(MadeKey, before.Made);
        Preferences.Save();
    }
}
