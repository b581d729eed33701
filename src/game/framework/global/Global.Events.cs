namespace vorn;

/// <summary>Reports what happens on screens to the event log. Nothing leaves the machine.</summary>
public static partial class Global
{
    /// <summary>Reports a simple event. Nothing is reported before the world map was opened for the first time.</summary>
    /// <param name="parameters">Names and values, such as "param,1;level,3".</param>
    public static void OnEventTDU(string key, string parameters) => TalkingDataUtils.m_Instance?.OnEvent(key, parameters);

    /// <summary>Reports an event for a service that sends messages to phones. On the desktop it only reaches the event log.</summary>
    public static void onFireBaseEvent(string eventName) => World.Current.Host.Events.Event(eventName, new Dictionary<string, object?>());
}
