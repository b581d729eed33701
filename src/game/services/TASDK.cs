/// <summary>Event analytics: what players do, as named events with values. On the desktop they stay in the game's own log.</summary>
public sealed class TASDK
{
    public static TASDK Instance { get; } = new();

    TASDK() { }

    public void Track(string eventName, IReadOnlyDictionary<string, object?> values) => World.Current.Host.Events.Event(eventName, values);
}
