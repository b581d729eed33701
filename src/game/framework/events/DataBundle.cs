namespace vorn;

/// <summary>
/// The values of a broadcast or of a unit event. Take a bag with <see cref="getDefaultBundle"/>, fill it and pass it on:
/// it goes back to its pool when every listener has run, so listeners must not keep it.
/// </summary>
public sealed class DataBundle : NamedValues<DataBundle>
{
    static readonly Stack<DataBundle> m_defaultBundle = new();

    public static DataBundle getDefaultBundle() => m_defaultBundle.TryPop(out var idle) ? idle : new DataBundle();

    [Outside] public void removekey(string key) => m_dicParams.Remove(key);

    /// <summary>Copies the values, so that they can be kept after the event. A name that the destination already has throws an exception.</summary>
    [Outside] public void copyData(IDictionary<string, AnyValue> destination)
    {
        foreach (var (key, value) in m_dicParams) destination.Add(key, value);
    }

    /// <summary>Empties the bag of values and gives it back to its pool. Call it once for each bag that was taken.</summary>
    public void recovery()
    {
        clearData();
        m_defaultBundle.Push(this);
    }

    void clearData() => m_dicParams.Clear();

    static void Reset() => m_defaultBundle.Clear();
}
