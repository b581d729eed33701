namespace vorn;

/// <summary>A bag of values by name. The first value under a name stays. Reading a missing name gives the default that the caller passes.</summary>
public abstract class NamedValues<TBag> where TBag : NamedValues<TBag>
{
    protected readonly Dictionary<string, AnyValue> m_dicParams = [];

    /// <summary>Adds a value. Returns the bag itself, so that several values can be added in a row.</summary>
    public TBag setValue<T>(string key, T value)
    {
        if (!m_dicParams.TryAdd(key, AnyValue.Of(value))) World.Current.Log.Error("重复的key值");
        return (TBag)this;
    }

    public T getValue<T>(string key, T otherwise)
    {
        if (m_dicParams.TryGetValue(key, out var value)) return value.As<T>();
        World.Current.Log.Detail("没有key值为：" + key + "的相关内容");
        return otherwise;
    }

    public bool haskey(string key) => m_dicParams.ContainsKey(key);
}
