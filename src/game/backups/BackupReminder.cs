using System.Globalization;

/// <summary>Remembers when the player last made a backup or was reminded of it, so that the next reminder comes only after a long time.</summary>
public static class BackupReminder
{
    const string Key = "backupThoughtOf", Form = "yyyy-MM-dd";

    /// <summary>The number of days between two reminders.</summary>
    const int Days = 30;

    /// <summary>Called when a new backup was made, or when the player was reminded of it.</summary>
    public static void Note()
    {
        World.Current.Preferences.Set(Key, World.Current.Clock.Now.ToString(Form, CultureInfo.InvariantCulture));
        World.Current.Preferences.Save();
    }

    public static bool IsDue =>
        !DateTime.TryParseExact(World.Current.Preferences.Get(Key, ""), Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out var last)
        || (World.Current.Clock.Now - last).Duration().Days >= Days;
}
