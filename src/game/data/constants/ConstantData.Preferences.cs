/// <summary>Keys of the preferences.</summary>
public static partial class ConstantData
{
    public const string recentRecodeFileSaveKey = "recent_save";
    public const string recentRecodeFileSaveIdKey = "recent_save_id";

    /// <summary>Whether the pack of the day was looked at. The game itself does not ask.</summary>
    public const string HasClickDailyGift = "HasClickDailyGift";
}
