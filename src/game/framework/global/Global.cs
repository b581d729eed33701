namespace vorn;

/// <summary>
/// State that all scenes and screens share: where the player is, what he has chosen for the next battle, and today's date.
/// None of it is saved. What the player keeps is in <see cref="PlayerData"/>.
/// </summary>
public static partial class Global
{
    /// <summary>Stands for "not set" throughout the game.</summary>
    public const int invalid = -1;

    /// <summary>True when texts, tables and the player's file are completely loaded.</summary>
    public static bool m_initRes;

    public static channel m_currentChannel;

    /// <summary>The folder of the player's present army, with "/" at its end.</summary>
    public static string mWritePath = "";

    static Global() => Reset();

    /// <summary>Gives all fields the values of a new run. Each file of this class that has fields has its own part of it.</summary>
    static void Reset()
    {
        m_initRes = false;
        m_currentChannel = channel.channel_googleplay;
        mWritePath = "";
        ResetCampaign();
        ResetDates();
        ResetScreens();
    }

    /// <summary>The code of the language that the player has chosen, or else of the one that was chosen when the game started.</summary>
    public static string getLanguageCode() => PlayerData.mUserSetingSystemLanguage == invalid
        ? Language.getLanguageCode()
        : Language.getLanguageCode((SystemLanguage)PlayerData.mUserSetingSystemLanguage);

    /// <summary>True when pictures with Chinese lettering are shown.</summary>
    public static bool isUseChinesePicture() => getLanguageCode() == "zh_CN";

    /// <summary>True when the game started in Simplified Chinese, whatever language the player has chosen since.</summary>
    [Outside] public static bool isChina() => Language.getLanguageCode() == "zh_CN";
}
