namespace vorn.Common;

/// <summary>Keeps instances of templates that come and go often, such as markers and effects of the board. While they are not used, they are switched off.</summary>
public sealed class GameobjectPool
{
    static GameobjectPool? m_instance;
    static SceneObject? m_poolParent;

    readonly Dictionary<string, Queue<SceneObject>> mPrefabPools = [];

    GameobjectPool() { }

    public static GameobjectPool getIntance()
    {
        if (m_instance != null) return m_instance;
        m_poolParent = World.Current.New("objectpools");
        World.Current.Keep(m_poolParent);
        return m_instance = new();
    }

    static void Reset()
    {
        m_instance = null;
        m_poolParent = null;
    }

    /// <summary>Makes instances of the template "Prefabs/" + name until at least this many are ready for use.</summary>
    public void addPools(string? name, int size)
    {
        if (string.IsNullOrEmpty(name)) return;
        var queue = QueueOf(name);
        while (queue.Count < size && Make(name) is { } made) queue.Enqueue(made);
    }

    /// <summary>Takes a ready instance, or makes a new one; null for a name that was never added. It is switched off: first place it, then switch it on.</summary>
    public SceneObject? getObject(string name)
    {
        if (!mPrefabPools.TryGetValue(name, out var queue)) return null;
        while (queue.TryDequeue(out var waiting))
            if (waiting.Alive()) return waiting;
        return Make(name);
    }

    /// <summary>Takes back an object that is no longer used, and keeps it for the next time.</summary>
    public void recleObject(string name, SceneObject? returned)
    {
        if (!returned.Alive() || !m_poolParent.Alive()) return;
        returned.Active = false;
        returned.SetParent(m_poolParent);
        var queue = QueueOf(name);
        if (!queue.Contains(returned)) queue.Enqueue(returned);
    }

    /// <summary>Destroys all objects that are not in use.</summary>
    public void clearCall()
    {
        foreach (var queue in mPrefabPools.Values)
            foreach (var waiting in queue) waiting.Destroy();
        mPrefabPools.Clear();
    }

    Queue<SceneObject> QueueOf(string name)
    {
        if (!mPrefabPools.TryGetValue(name, out var queue)) mPrefabPools[name] = queue = new();
        return queue;
    }

    static SceneObject? Make(string name)
    {
        var made = World.Current.Create("Prefabs/" + name, m_poolParent);
        if (made != null) made.Active = false;
        return made;
    }
}
