namespace vorn;

/// <summary>
/// What crosses scenes and screens: where the player is, what he chose for the next battle, what today's date is.
/// None of it is saved; the player's lasting state is <see cref="PlayerData"/>.
/// </summary>
public static partial class Global
{
    /// <summary>"Not set", throughout the game.</summary>
    public const int invalid = -1;

    /// <summary>Whether texts, tables and profile are completely loaded.</summary>
    public static bool m_initRes;

    public static channel m_currentChannel;

    /// <summary>The folder of the player's files, with "/" at its end.</summary>
    public static string mWritePath = "";

    static Global() => Reset();

    /// <summary>The beginning of a run. Each file that keeps fields here has its own part of it.</summary>
    static void Reset()
    {
        m_initRes = false;
        m_currentChannel = channel.channel_googleplay;
        mWritePath = "";
        ResetCampaign();
        ResetDates();
        ResetScreens();
    }

    /// <summary>The code of the language that the player chose, else of the one that the boot chose.</summary>
    public static string getLanguageCode() => PlayerData.mUserSetingSystemLanguage == invalid
        ? Language.getLanguageCode()
        : Language.getLanguageCode((SystemLanguage)PlayerData.mUserSetingSystemLanguage);

    /// <summary>Whether pictures with Chinese lettering are shown.</summary>
    public static bool isUseChinesePicture() => getLanguageCode() == "zh_CN";

    /// <summary>Whether the boot chose Simplified Chinese, whatever the player chose since.</summary>
    [Outside] public static bool isChina() => Language.getLanguageCode() == "zh_CN";
}
