/// <summary>Keys under which code finds values in <see cref="Preferences"/>.</summary>
public static partial class ConstantData
{
    public const string recentRecodeFileSaveKey = "recent_save";
    public const string recentRecodeFileSaveIdKey = "recent_save_id";

    /// <summary>The key that tells whether the player has looked at the pack of the day. The game itself does not read it.</summary>
    public const string HasClickDailyGift = "HasClickDailyGift";
}
