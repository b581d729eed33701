using System.Globalization;

/// <summary>When the army here and the one in the backup were last the same, in time played. Whoever has played on at both ends has two armies, and only one can stay.</summary>
static class Parting
{
    const string Key = "backupParting";

    /// <summary>Armies that were played equally long but for so many seconds may be the same.</summary>
    public const double SameSeconds = 60;

    public static void Note(BackupAccount account)
    {
        World.Current.Preferences.Set(Key, string.Create(CultureInfo.InvariantCulture, $"{account.Id} {PlayerData.m_playTime:F0}"));
        World.Current.Preferences.Save();
    }

    /// <summary>None when nobody knows.</summary>
    public static double? Of(BackupAccount account) =>
        World.Current.Preferences.Get(Key, "").Split(' ') is [var id, var time] && id == account.Id && double.TryParse(time, CultureInfo.InvariantCulture, out var seconds) ? seconds : null;

    /// <summary>Whether an army was played on since, or nobody knows. Otherwise it is only an earlier state of this one.</summary>
    public static bool MayBeAnother(BackupAccount account, double playTime) => Of(account) is not { } parted || playTime - parted >= SameSeconds;

    /// <summary>Whether an army was played less than this one, and nothing tells that it is another.</summary>
    public static bool IsBehind(BackupAccount account, double playTime) => Of(account) == null && playTime < PlayerData.m_playTime;

    public static void Forget() => World.Current.Preferences.Remove(Key);
}
