namespace vorn;

/// <summary>Called for a broadcast, with its name and its values; null if it has none. The listener must not keep the bag of values, because it is used again.</summary>
public delegate void BroadcastListener(string name, DataBundle? values);

/// <summary>
/// Named broadcasts between screens and services that do not know each other.
/// The game registers all names when it starts. Nobody can listen to a name that is not registered.
/// </summary>
public sealed class BroadcastCenter
{
    static BroadcastCenter? s_Instance;

    readonly Dictionary<string, BroadcastHandler> m_callbacks = [];

    BroadcastCenter() { }

    static Dictionary<string, BroadcastHandler> Callbacks => (s_Instance ??= new()).m_callbacks;

    /// <summary>Registers the name of a broadcast. False when it is registered already.</summary>
    public static bool registerBroadcast(string key) => Callbacks.TryAdd(key, new());

    [Outside] public static void removeBroadCast(string key) => Callbacks.Remove(key);

    [Outside] public static void clearAllBroadCasts() => Callbacks.Clear();

    /// <summary>Adds a listener to a broadcast. If the name is not registered, it would wait for ever: the result is then false, and the log says so.</summary>
    public static bool addListener(string key, BroadcastListener listener)
    {
        if (!Callbacks.TryGetValue(key, out var handler))
        {
            World.Current.Log.Warning($"nobody can listen to \"{key}\": it is no registered broadcast");
            return false;
        }
        handler.Add(listener);
        return true;
    }

    public static void removeListener(string key, BroadcastListener listener)
    {
        if (Callbacks.TryGetValue(key, out var handler)) handler.Remove(listener);
    }

    /// <summary>Removes a listener from all broadcasts. A screen calls this when it is destroyed.</summary>
    public static void removeAllListenersByActions(BroadcastListener listener)
    {
        foreach (var handler in Callbacks.Values) handler.Remove(listener);
    }

    /// <summary>
    /// Calls every listener of a broadcast, in order, and then gives the values back to their pool. If the name is not registered, the log says so, and the
    /// sender keeps the values.
    /// </summary>
    public static void BoradCast(string key, DataBundle? values = null)
    {
        if (Callbacks.TryGetValue(key, out var handler))
        {
            handler.Invoke(key, values);
            values?.recovery();
        }
        else World.Current.Log.WarnOnce($"nobody can hear \"{key}\": it is no registered broadcast");
    }

    static void Reset() => s_Instance = null;
}
