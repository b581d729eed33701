/// <summary>The generals that the player owns.</summary>
public sealed class GeneralManager
{
    public static GeneralManager Instance { get; private set; } = new();

    /// <summary>In the order in which they joined.</summary>
    public readonly OrderedDictionary<int, General> mGeneralDatas = [];

    GeneralManager() { }

    public bool hasGeneral(int generalId) => mGeneralDatas.ContainsKey(generalId);

    public General? getGeneralById(int generalId) => mGeneralDatas.GetValueOrDefault(generalId);

    static void Reset() => Instance = new();
}
