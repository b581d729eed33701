namespace vorn.popup;

public sealed partial class PopupManager
{
    const string FileName = "PopupManager.assets";

    PopupCounters counters = new();
    bool loading, saveWhenLoaded;

    /// <summary>True when it is known how often each popup was shown in earlier runs.</summary>
    public static bool HasLoaded => mInstance is { loading: false };

    static string FilePath => World.Current.Folders.Data + FileName;

    /// <summary>Replaces the popup counters by those of a backup, and saves them. If their own file is still being read, that is finished first.</summary>
    [Outside] public void readBackup(byte[] image) => World.Current.Files.Run(() => PopupCounters.Read(image), read =>
    {
        Take(read);
        SaveCounters();
    });

    [Outside] public void clearDailyCount() => counters.ShownToday.Clear();

    void LoadCounters()
    {
        loading = true;
        var path = FilePath;
        World.Current.Files.Run(() => ReadFile(path), Loaded);
    }

    /// <summary>Reads the popup counters; null if they have no file. A damaged file is renamed and kept, and the counters begin at 0.</summary>
    static PopupCounters? ReadFile(string path)
    {
        if (FileUtils.getFileBinaryData(path) is not { } bytes) return null;
        try
        {
            return PopupCounters.Read(bytes);
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or ArgumentException or FormatException)
        {
            World.Current.Log.Warning($"{path}: {exception.Message}. The popup counters start afresh; the old file is now {SafeFile.SetAside(path)}");
            return null;
        }
    }

    void Loaded(PopupCounters? read)
    {
        loading = false;
        if (read != null) Take(read);
        if (saveWhenLoaded) SaveCounters();
        UIManager.addViewStartCallback(onViewStart);
        mIsFirstLoad = true;
    }

    void Take(PopupCounters read)
    {
        counters = read;
        if (RollDay()) SaveCounters();
    }

    /// <summary>Writes the popup counters on a worker thread. While they are still being read, it waits until that is done.</summary>
    void SaveCounters()
    {
        saveWhenLoaded = loading;
        if (loading) return;
        counters.LastSave = World.Current.Clock.Now;
        var (path, bytes) = (FilePath, counters.ToBytes());
        World.Current.Files.Run(() => Write(path, bytes));
    }

    /// <summary>Writes the file with the popup counters. If the disk refuses, the next change writes them again.</summary>
    static void Write(string path, byte[] bytes)
    {
        try
        {
            SafeFile.Write(path, bytes);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning("the popup counters were not saved: " + exception.Message);
        }
    }

    /// <summary>Clears the popup counts of yesterday on a new day, and those of a week or share period that is over. False while it is still the same day, or the first one.</summary>
    bool RollDay()
    {
        var (now, last) = (World.Current.Clock.Now, counters.LastSave);
        if (now.Date == last.Date || last == PopupCounters.Never) return false;
        // The last date lies in the future, because a clock was wrong. Its counts are kept for today.
        if (now < last) return true;
        var span = now - last;
        if (span < TimeSpan.FromDays(1)) counters.SustainDay++;
        else counters.SustainDay += span.Days + (last.AddHours(span.Hours).Date > last.Date ? 1 : 0);

        var newWeek = counters.SustainDay - counters.WeekStartDay > 7;
        if (newWeek) counters.WeekStartDay = counters.SustainDay - 1;
        if (counters.SustainDay - counters.ShareCountStartDay > mShareDayLimitConfig)
        {
            counters.ReceivedShareCount = 0;
            counters.ShareCountStartDay = counters.SustainDay - 1;
        }
        foreach (var (trigger, count) in counters.Triggers.ToArray()) counters.Triggers[trigger] = count with { m_dailyNum = 0 };
        foreach (var rule in mConfigData.Values)
        {
            if (rule.HasLimit(popup_limit.limit_dailycount)) counters.ShownToday.Remove(rule.mId);
            if (newWeek && rule.HasLimit(popup_limit.limit_weekcount)) counters.ShownThisWeek.Remove(rule.mId);
        }
        return true;
    }
}
