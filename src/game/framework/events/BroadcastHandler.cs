namespace vorn;

/// <summary>The listeners of one broadcast, in order. One may stand there twice; removing it removes every copy.</summary>
public sealed class BroadcastHandler
{
    // Replaced, never changed: a broadcast under way keeps the list with which it began.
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
