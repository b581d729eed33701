using vorn.popup;

namespace vorn;

/// <summary>By itself the game wants something of the player once a day at most: an offer, a question, or news. His daily reward is no such thing.</summary>
public static partial class Global
{
    const string WantedOn = "popupDay";

    /// <summary>Not over something that has opened already.</summary>
    static bool MayShow(PopupConfigData rule) => !Wants(rule)
        || UIManager.getCurActiveDialog() is null or { m_letsThrough: true } && World.Current.Preferences.Get(WantedOn, "") != Today;

    static void NoteShown(PopupConfigData rule)
    {
        if (Wants(rule)) WantNothingToday();
    }

    internal static void WantNothingToday() => World.Current.Preferences.Set(WantedOn, Today);

    static bool Wants(PopupConfigData rule) => rule.m_content != popup_content.content_sign;

    static string Today => World.Current.Clock.Now.ToString("yyyy-MM-dd", System.Globalization.CultureInfo.InvariantCulture);
}
