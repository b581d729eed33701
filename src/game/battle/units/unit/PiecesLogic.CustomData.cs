/// <summary>Temporary marks that the rules put on a unit.</summary>
public sealed partial class PiecesLogic
{
    readonly Dictionary<string, AnyValue> mCustomData = [];

    /// <summary>Puts a mark on the unit. False if the unit has it already; its value is not changed then.</summary>
    public bool addCustomData<T>(string key, T value) => mCustomData.TryAdd(key, AnyValue.Of(value));

    public T getCustomDataByKey<T>(string key, T otherwise) => mCustomData.TryGetValue(key, out var value) ? value.As<T>() : otherwise;

    public bool removeCustomData(string key) => mCustomData.Remove(key);
}
