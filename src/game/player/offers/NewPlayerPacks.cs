using System.Globalization;

/// <summary>Two packs for new players, of which each buys one. They lie in the shop for a week after he first saw them there.</summary>
public static class NewPlayerPacks
{
    static readonly TimeSpan lies = TimeSpan.FromDays(7);

    static DateTime Now => World.Current.Clock.Now;

    /// <summary>Null before he has seen them.</summary>
    static DateTime? End
    {
        get => DateTime.TryParse(PlayerData.SevenDaystime, CultureInfo.InvariantCulture, out var end) ? end : null;
        set => PlayerData.SevenDaystime = value?.ToString("s", CultureInfo.InvariantCulture) ?? "";
    }

    public static bool Has(ShopData entry) => entry.m_id is ShopEntries.Recruit or ShopEntries.Veteran;

    public static TimeSpan Left => End is { } end ? end - Now : lies;

    public static bool AreOver => PlayerData.IsShowStarGiftIcon || Left <= TimeSpan.Zero;

    /// <summary>The player sees them. The first time begins their week.</summary>
    public static void See()
    {
        // A clock without a battery may show a day long ago: their week would be over as soon as it is right.
        if (End != null || !Global.IsDateKnown) return;
        End = Now + lies;
        PlayerData.saveToFile();
    }

    /// <summary>Whoever saw them while his clock was ahead has a week from today.</summary>
    internal static void BringBackFuture(DateTime today)
    {
        if (End > today + lies + TimeSpan.FromDays(1)) End = today + lies;
    }
}
