/// <summary>A list of listeners, called in the order in which they were added. One that was added twice is called twice; removing it removes both.</summary>
public sealed class PEventDelegate
{
    // This array is replaced, never changed, because a listener may add or remove listeners while it is being called.
    Action<PEvent, DataBundle>[] listeners = [];

    public void addListener(Action<PEvent, DataBundle> listener) => listeners = [.. listeners, listener];

    public void removeListener(Action<PEvent, DataBundle> listener) => listeners = Array.FindAll(listeners, known => known != listener);

    /// <summary>
    /// Calls all listeners. An error in one of them is written to the log, and the others are still called, so that a move or fight can go on.
    /// </summary>
    public void Invoke(PEvent e, DataBundle values)
    {
        foreach (var listener in listeners)
            World.Current.Guarded((listener, e, values), static heard => heard.listener(heard.e, heard.values), static heard => $"{heard.listener.Method.DeclaringType?.Name} hears of {heard.e}");
    }
}
