namespace vorn;

/// <summary>
/// What a broadcast or a unit event carries. Take one with <see cref="getDefaultBundle"/>, fill it, hand it on:
/// it goes back to the pool when every listener has run, so listeners must not keep it.
/// </summary>
public sealed class DataBundle : NamedValues<DataBundle>
{
    static readonly Stack<DataBundle> m_defaultBundle = new();

    public static DataBundle getDefaultBundle() => m_defaultBundle.TryPop(out var idle) ? idle : new DataBundle();

    [Outside] public void removekey(string key) => m_dicParams.Remove(key);

    /// <summary>Keeps the values beyond the event. A name that the destination already has is a fault.</summary>
    [Outside] public void copyData(IDictionary<string, AnyValue> destination)
    {
        foreach (var (key, value) in m_dicParams) destination.Add(key, value);
    }

    /// <summary>Empties the bag and gives it back to the pool; once for each taking.</summary>
    public void recovery()
    {
        clearData();
        m_defaultBundle.Push(this);
    }

    void clearData() => m_dicParams.Clear();

    static void Reset() => m_defaultBundle.Clear();
}
