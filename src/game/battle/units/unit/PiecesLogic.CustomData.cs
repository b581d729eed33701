/// <summary>Short-lived marks that rules put on a unit.</summary>
public sealed partial class PiecesLogic
{
    readonly Dictionary<string, AnyValue> mCustomData = [];

    /// <summary>False when there is such a mark already; it stays as it was.</summary>
    public bool addCustomData<T>(string key, T value) => mCustomData.TryAdd(key, AnyValue.Of(value));

    public T getCustomDataByKey<T>(string key, T otherwise) => mCustomData.TryGetValue(key, out var value) ? value.As<T>() : otherwise;

    public bool removeCustomData(string key) => mCustomData.Remove(key);
}
