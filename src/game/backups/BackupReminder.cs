using System.Globalization;

/// <summary>When the player last thought of his backup, so that he is reminded only when that is long ago.</summary>
public static class BackupReminder
{
    const string Key = "backupThoughtOf", Form = "yyyy-MM-dd";

    /// <summary>A reminder comes once a month.</summary>
    const int Days = 30;

    /// <summary>There is a new backup, or the player has been reminded of it.</summary>
    public static void Note()
    {
        World.Current.Preferences.Set(Key, World.Current.Clock.Now.ToString(Form, CultureInfo.InvariantCulture));
        World.Current.Preferences.Save();
    }

    public static bool IsDue =>
        !DateTime.TryParseExact(World.Current.Preferences.Get(Key, ""), Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out var last)
        || (World.Current.Clock.Now - last).Duration().Days >= Days;
}
