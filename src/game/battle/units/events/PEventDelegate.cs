/// <summary>Listeners in the order in which they came. One that was added twice hears twice; removing it removes it altogether.</summary>
public sealed class PEventDelegate
{
    // Replaced, never changed: a listener may add and remove listeners while it is being called.
    Action<PEvent, DataBundle>[] listeners = [];

    public void addListener(Action<PEvent, DataBundle> listener) => listeners = [.. listeners, listener];

    public void removeListener(Action<PEvent, DataBundle> listener) => listeners = Array.FindAll(listeners, known => known != listener);

    public void Invoke(PEvent e, DataBundle values)
    {
        foreach (var listener in listeners) listener(e, values);
    }
}
