namespace vorn;

/// <summary>Hears a broadcast: its name, and the values that came with it, if any. The bag is only lent.</summary>
public delegate void BroadcastListener(string name, DataBundle? values);

/// <summary>
/// Named broadcasts between screens and services that do not know each other.
/// A name is registered before anybody listens to it; the boot registers all of them.
/// </summary>
public sealed class BroadcastCenter
{
    static BroadcastCenter? s_Instance;

    readonly Dictionary<string, BroadcastHandler> m_callbacks = [];

    BroadcastCenter() { }

    static Dictionary<string, BroadcastHandler> Callbacks => (s_Instance ??= new()).m_callbacks;

    /// <summary>False when the name is known already.</summary>
    public static bool registerBroadcast(string key) => Callbacks.TryAdd(key, new());

    [Outside] public static void removeBroadCast(string key) => Callbacks.Remove(key);

    [Outside] public static void clearAllBroadCasts() => Callbacks.Clear();

    /// <summary>False, and the listener is not kept, when the name is not registered. The log says so: it would wait for ever.</summary>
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

    /// <summary>Ends everything that this listener hears; a screen calls it once when it is destroyed.</summary>
    public static void removeAllListenersByActions(BroadcastListener listener)
    {
        foreach (var handler in Callbacks.Values) handler.Remove(listener);
    }

    /// <summary>Tells every listener of the name, in order. Afterwards the bag is empty and back in its pool. A name that is not registered reaches nobody, which the log says.</summary>
    public static void BoradCast(string key, DataBundle? values = null)
    {
        if (Callbacks.TryGetValue(key, out var handler)) handler.Invoke(key, values);
        else World.Current.Log.WarnOnce($"nobody can hear \"{key}\": it is no registered broadcast");
        values?.recovery();
    }

    static void Reset() => s_Instance = null;
}
