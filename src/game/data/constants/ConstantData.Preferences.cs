/// <summary>Keys of the preferences.</summary>
public static partial class ConstantData
{
    public const string recentRecodeFileSaveKey = "recent_save";
    public const string recentRecodeFileSaveIdKey = "recent_save_id";
}
