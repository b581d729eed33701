/// <summary>Listeners in the order in which they came. One that was added twice hears twice; removing it removes it altogether.</summary>
public sealed class PEventDelegate
{
    // Replaced, never changed: a listener may add and remove listeners while it is being called.
    Action<PEvent, DataBundle>[] listeners = [];

    public void addListener(Action<PEvent, DataBundle> listener) => listeners = [.. listeners, listener];

    public void removeListener(Action<PEvent, DataBundle> listener) => listeners = Array.FindAll(listeners, known => known != listener);

    /// <summary>A listener that stumbles is named in the log. The move or fight of which it heard goes on.</summary>
    public void Invoke(PEvent e, DataBundle values)
    {
        foreach (var listener in listeners)
            World.Current.Guarded((listener, e, values), static heard => heard.listener(heard.e, heard.values), static heard => $"{heard.listener.Method.DeclaringType?.Name} hears of {heard.e}");
    }
}
