namespace vorn;

/// <summary>Marks that screens set at certain moments. They stay in the game's own log.</summary>
public static partial class Global
{
    /// <summary>Counts a simple event. Before the map was open for the first time nobody counts.</summary>
    /// <param name="parameters">Pairs such as "param,1;level,3".</param>
    public static void OnEventTDU(string key, string parameters) => TalkingDataUtils.m_Instance?.OnEvent(key, parameters);

    /// <summary>For the service that could send messages to a phone.</summary>
    public static void onFireBaseEvent(string eventName) => World.Current.Host.Events.Event(eventName, new Dictionary<string, object?>());
}
