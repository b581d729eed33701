/*
 * Keeps callbacks in one static table by event id and calls them synchronously, in the order in
 * which they were added. The overloads for adding differ only in their argument types and all end
 * in Add, so listeners with different signatures share one list per id. A broadcast lets Hearing
 * pick the matching delegates into a new array and then calls them one by one. A listener may
 * therefore add or remove listeners while an event runs, but this changes only later broadcasts.
 */
namespace vorn.Common;

/// <summary>
/// Events by number with typed arguments, which need no registration. A listener is called only if its argument types are exactly those of the event.
/// </summary>
public static class MyEvent
{
    static readonly Dictionary<EventId, List<Delegate>> Listeners = [];

    public static void AddListener(EventId id, Action listener) => Add(id, listener);
    public static void AddListener<T1>(EventId id, Action<T1> listener) => Add(id, listener);
    [Outside] public static void AddListener<T1, T2>(EventId id, Action<T1, T2> listener) => Add(id, listener);
    [Outside] public static void AddListener<T1, T2, T3>(EventId id, Action<T1, T2, T3> listener) => Add(id, listener);
    [Outside] public static void AddListener<T1, T2, T3, T4>(EventId id, Action<T1, T2, T3, T4> listener) => Add(id, listener);
    [Outside] public static void AddListener<T1, T2, T3, T4, T5>(EventId id, Action<T1, T2, T3, T4, T5> listener) => Add(id, listener);

    /// <summary>
    /// Delegates are equal when method and target are equal, so a method can be passed by name
    /// again. Removing one that is not in the list does nothing.
    /// </summary>
    public static void RemoveListener(EventId id, Action listener) => GetHandlers(id).Remove(listener);
    [Outside] public static void RemoveListener<T1>(EventId id, Action<T1> listener) => GetHandlers(id).Remove(listener);
    [Outside] public static void RemoveListener<T1, T2>(EventId id, Action<T1, T2> listener) => GetHandlers(id).Remove(listener);
    [Outside] public static void RemoveListener<T1, T2, T3>(EventId id, Action<T1, T2, T3> listener) => GetHandlers(id).Remove(listener);
    [Outside] public static void RemoveListener<T1, T2, T3, T4>(EventId id, Action<T1, T2, T3, T4> listener) => GetHandlers(id).Remove(listener);
    [Outside] public static void RemoveListener<T1, T2, T3, T4, T5>(EventId id, Action<T1, T2, T3, T4, T5> listener) => GetHandlers(id).Remove(listener);

    /// <summary>
    /// An exception from a listener goes up to the sender, and the listeners after it are not
    /// called.
    /// </summary>
    public static void Broadcast(EventId id)
    {
        foreach (var listener in Hearing<Action>(id)) listener();
    }

    /// <summary>
    /// T1 follows the declared type of the argument: a string held in an object variable reaches
    /// Action&lt;object&gt; listeners, not Action&lt;string&gt; ones.
    /// </summary>
    public static void Broadcast<T1>(EventId id, T1 a)
    {
        foreach (var listener in Hearing<Action<T1>>(id)) listener(a);
    }

    [Outside] public static void Broadcast<T1, T2>(EventId id, T1 a, T2 b)
    {
        foreach (var listener in Hearing<Action<T1, T2>>(id)) listener(a, b);
    }

    [Outside] public static void Broadcast<T1, T2, T3>(EventId id, T1 a, T2 b, T3 c)
    {
        foreach (var listener in Hearing<Action<T1, T2, T3>>(id)) listener(a, b, c);
    }

    [Outside] public static void Broadcast<T1, T2, T3, T4>(EventId id, T1 a, T2 b, T3 c, T4 d)
    {
        foreach (var listener in Hearing<Action<T1, T2, T3, T4>>(id)) listener(a, b, c, d);
    }

    [Outside] public static void Broadcast<T1, T2, T3, T4, T5>(EventId id, T1 a, T2 b, T3 c, T4 d, T5 e)
    {
        foreach (var listener in Hearing<Action<T1, T2, T3, T4, T5>>(id)) listener(a, b, c, d, e);
    }

    /// <summary>The listeners with exactly these argument types, as they are when the event begins.</summary>
    static TListener[] Hearing<TListener>(EventId id) where TListener : Delegate =>
        // The types must be equal: an Action<object> would otherwise also be called for an Action<string>.
        [.. GetHandlers(id).Where(static listener => listener.GetType() == typeof(TListener)).Cast<TListener>()];

    static void Add(EventId id, Delegate listener)
    {
        var handlers = GetHandlers(id);
        // A second add of an equal delegate is ignored, so one removal is enough.
        if (!handlers.Contains(listener)) handlers.Add(listener);
    }

    static List<Delegate> GetHandlers(EventId id)
    {
        // Stores the new list at once, so that what Add puts into it stays in the table.
        if (!Listeners.TryGetValue(id, out var handlers)) Listeners[id] = handlers = [];
        return handlers;
    }

    static void Reset() => Listeners.Clear();
}
