/// <summary>The legions of the player.</summary>
public sealed class LegionManager
{
    public static LegionManager Instance { get; private set; } = new();

    public readonly OrderedDictionary<int, LegionData> mLegionDatas = [];

    LegionManager() { }

    public LegionData? GetLegionById(int legionId) => mLegionDatas.GetValueOrDefault(legionId);

    static void Reset() => Instance = new();
}
