using vorn.popup;

namespace vorn;

/// <summary>Limits what opens by itself to once a day: an offer, a question or news. The daily reward does not count.</summary>
public static partial class Global
{
    const string WantedOn = "popupDay";

    /// <summary>True when a popup may open: no other dialog is open, and none has opened by itself today. The daily reward may always open.</summary>
    static bool MayShow(PopupConfigData rule) => !Wants(rule)
        || UIManager.getCurActiveDialog() is null or { m_letsThrough: true } && World.Current.Preferences.Get(WantedOn, "") != Today;

    static void NoteShown(PopupConfigData rule)
    {
        if (Wants(rule)) WantNothingToday();
    }

    internal static void WantNothingToday()
    {
        World.Current.Preferences.Set(WantedOn, Today);
        World.Current.Preferences.Save();
    }

    static bool Wants(PopupConfigData rule) => rule.m_content != popup_content.content_sign;

    /// <summary>The numbers by which popup rules name two moments: the map is free, and the map is free after a battle.</summary>
    const int MapIsFree = 1, MapIsFreeAfterBattle = 2;

    /// <summary>True when the player has fought since he last saw the map.</summary>
    internal static bool HasFought;

    /// <summary>Called when the player has come to the map and nothing lies over it. Popup rules may then show news and questions, or after a battle an offer.</summary>
    internal static void TellMapIsFree()
    {
        if (!PopupManager.HasLoaded) return;
        var isAfterBattle = HasFought;
        HasFought = false;
        Tell(MapIsFree);
        if (isAfterBattle) Tell(MapIsFreeAfterBattle);

        static void Tell(int what)
        {
            var values = DataBundle.getDefaultBundle().setValue("eventType", what);
            PopupManager.onTrigger(popup_trigger.popup_trigger_gameEvent, values);
            values.recovery();
        }
    }

    static string Today => World.Current.Clock.Now.ToString("yyyy-MM-dd", System.Globalization.CultureInfo.InvariantCulture);
}
