namespace vorn;

/// <summary>The listeners of one broadcast, in order. A listener that was added twice is called twice, and removing it removes both.</summary>
public sealed class BroadcastHandler
{
    // This array is replaced and never changed, so that a broadcast under way keeps the listeners with which it began.
    BroadcastListener[] listeners = [];

    public void Add(BroadcastListener listener) => listeners = [.. listeners, listener];

    public void Remove(BroadcastListener listener)
    {
        if (Array.IndexOf(listeners, listener) >= 0) listeners = Array.FindAll(listeners, kept => kept != listener);
    }

    public void Invoke(string name, DataBundle? values)
    {
        foreach (var listener in listeners) listener(name, values);
    }
}
