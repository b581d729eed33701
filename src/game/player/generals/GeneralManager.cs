/// <summary>The generals that the player owns.</summary>
public sealed class GeneralManager
{
    public static GeneralManager Instance { get; private set; } = new();

    /// <summary>In the order in which they joined.</summary>
    public readonly OrderedDictionary<int, General> mGeneralDatas = [];

    readonly UsedInBattle used = new();

    GeneralManager() { }

    public bool isGeneralUsed(int generalId) => used.Contains(generalId);

    /// <returns>Whether the general was free until now.</returns>
    public bool addUsedGeneral(int generalId) => used.Add(generalId);

    /// <summary>The present battle is over.</summary>
    public void removeUsedGeneral() => used.Release();
    public void removeUsedGeneral(int level, game_ChapterState chapter) => used.Release((chapter, level));
    public void removeAllUsedGeneral() => used.ReleaseAll();

    public bool hasGeneral(int generalId) => mGeneralDatas.ContainsKey(generalId);

    public General? getGeneralById(int generalId) => mGeneralDatas.GetValueOrDefault(generalId);

    public int getGeneralCount() => mGeneralDatas.Count;

    /// <summary>The first of those with the highest level, for the analysis.</summary>
    public string GetMaxGeneralLevel()
    {
        var best = mGeneralDatas.Values.MaxBy(static general => general.Level);
        var name = best == null ? "" : GameConfigData.mGeneralDatas[best.m_idx].m_name;
        return $"最高将领等级将领：{name}::等级：{best?.Level ?? Global.invalid}";
    }

    static void Reset() => Instance = new();
}
