/// <summary>Event analytics: what players do, as named events with values. On the desktop they stay in the game's own log.</summary>
public sealed class TASDK
{
    public static TASDK Instance { get; private set; } = new();

    Dynamicprop? withEveryEvent;

    TASDK() { }

    /// <summary>From now on every event also tells about the player. The boot calls it when his state is there.</summary>
    public void InitSDK() => withEveryEvent = new();

    public void Track(string eventName, IReadOnlyDictionary<string, object?> values)
    {
        var sent = withEveryEvent?.GetDynamicSuperProperties() ?? [];
        foreach (var (name, value) in values) sent[name] = value;
        World.Current.Host.Events.Event(eventName, sent);
    }

    static void Reset() => Instance = new();
}
