using System.Globalization;

/// <summary>The pack for new players. The shop offers it for a week after the player has first seen it. The Veteran's pack, its alternative, is on no page of the shop.</summary>
public static class NewPlayerPacks
{
    static readonly TimeSpan lies = TimeSpan.FromDays(7);

    static DateTime Now => World.Current.Clock.Now;

    /// <summary>When the packs are no longer offered; null while the player has not seen them.</summary>
    static DateTime? End
    {
        get => DateTime.TryParse(PlayerData.SevenDaystime, CultureInfo.InvariantCulture, out var end) ? end : null;
        set => PlayerData.SevenDaystime = value?.ToString("s", CultureInfo.InvariantCulture) ?? "";
    }

    public static bool Has(ShopData entry) => entry.m_id is ShopEntries.Recruit or ShopEntries.Veteran;

    public static TimeSpan Left => End is { } end ? end - Now : lies;

    public static bool AreOver => PlayerData.IsShowStarGiftIcon || Left <= TimeSpan.Zero;

    /// <summary>Called when the player sees the packs. The first time, their week begins.</summary>
    public static void See()
    {
        // Without a known date the week does not begin: the computer's clock may be years behind, and the week would be over as soon as it is right.
        if (End != null || !Global.IsDateKnown) return;
        End = Now + lies;
        PlayerData.saveToFile();
    }

    /// <summary>Gives the packs a week from today if the player first saw them while his clock was ahead.</summary>
    internal static void BringBackFuture(DateTime today)
    {
        if (End > today + lies + TimeSpan.FromDays(1)) End = today + lies;
    }
}
