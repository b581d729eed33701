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

    internal static void WantNothingToday()
    {
        World.Current.Preferences.Set(WantedOn, Today);
        World.Current.Preferences.Save();
    }

    static bool Wants(PopupConfigData rule) => rule.m_content != popup_content.content_sign;

    /// <summary>What a rule names as its event.</summary>
    const int MapIsFree = 1, MapIsFreeAfterBattle = 2;

    /// <summary>The player has fought since he saw the map last.</summary>
    internal static bool HasFought;

    /// <summary>Nothing lies over the map that the player has come to: the moment for news and questions, and after a battle, when there are none, for an offer.</summary>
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
