/// <summary>Keys under which code finds values in <see cref="Preferences"/>.</summary>
public static partial class ConstantData
{
    public const string recentRecodeFileSaveKey = "recent_save";
    public const string recentRecodeFileSaveIdKey = "recent_save_id";

    /// <summary>The keys for the picture of the saved battle: the position of the camera, and its zoom.</summary>
    public const string PictureX = "recent_picture_x", PictureZ = "recent_picture_z", PictureHeight = "recent_picture_height";

    /// <summary>The key under which callers outside can note whether the player has looked at the pack of the day. The game neither writes nor reads it.</summary>
    public const string HasClickDailyGift = "HasClickDailyGift";
}
