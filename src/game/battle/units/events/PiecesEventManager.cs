/// <summary>
/// Passes the events of units on to listeners. When a call returns, all listeners have run: first those for all events, then those for this event.
/// Each event needs a new <see cref="DataBundle"/>, which must not be used afterwards.
/// </summary>
public sealed class PiecesEventManager
{
    static PiecesEventManager? s_instance;
    static readonly DataBundle nothing = new();

    readonly PEventDelegate mDelegates = new();
    readonly Dictionary<PEvent, PEventDelegate> mPointedDelegate = [];

    PiecesEventManager() { }

    public static void checkAndCreateInstance() => s_instance ??= new();

    public static void addListener(Action<PEvent, DataBundle> listener)
    {
        checkAndCreateInstance();
        s_instance!.mDelegates.addListener(listener);
    }

    public static void addListener(PEvent e, Action<PEvent, DataBundle> listener)
    {
        checkAndCreateInstance();
        if (!s_instance!.mPointedDelegate.TryGetValue(e, out var listeners)) s_instance.mPointedDelegate[e] = listeners = new();
        listeners.addListener(listener);
    }

    public static void removeListener(Action<PEvent, DataBundle> listener) => s_instance?.mDelegates.removeListener(listener);

    public static void removeListener(PEvent e, Action<PEvent, DataBundle> listener) => s_instance?.mPointedDelegate.GetValueOrDefault(e)?.removeListener(listener);

    public static void onPiecesEvent(PEvent e, DataBundle values)
    {
        Dispatch(e, values);
        values.recovery();
    }

    [Outside] public static void onPiecesEvent(PEvent e) => Dispatch(e, nothing);

    /// <summary>Removes all listeners at the end of a battle. The next battle adds its own.</summary>
    public static void clearListeners() => Reset();

    static void Dispatch(PEvent e, DataBundle values)
    {
        s_instance?.mDelegates.Invoke(e, values);
        // The instance is read again here, because a listener may have ended the battle.
        s_instance?.mPointedDelegate.GetValueOrDefault(e)?.Invoke(e, values);
    }

    static void Reset() => s_instance = null;
}
