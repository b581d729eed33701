/// <summary>The player's legions, in ten line-ups. All methods work with the line-up that he uses now.</summary>
public sealed partial class LegionManager
{
    const int LineUps = 10;

    /// <summary>The most legions in a line-up. There are names for this many.</summary>
    public const int MostLegions = 11;

    public static LegionManager Instance { get; private set; } = new();

    readonly OrderedDictionary<int, SchemeData> mSchemeDic = [];
    int mCurUseSchemeID;

    LegionManager() { }

    static void Reset() => Instance = new();

    /// <summary>Makes the line-ups if there are none. Legions from a time before there were line-ups go into the first one.</summary>
    public void InitSchemeData()
    {
        if (mSchemeDic.Count > 0) return;
        for (var id = 0; id < LineUps; id++) mSchemeDic.Add(id, new() { id = id });
        foreach (var (id, legion) in mLegionDic) mSchemeDic[0].legionDic.Add(id, legion);
    }

    public IReadOnlyDictionary<int, SchemeData> GetAllLegionSchemeData() => mSchemeDic;

    public int GetCurUseSchemeId() => mCurUseSchemeID;

    public SchemeData GetCurUseSchemeData()
    {
        InitSchemeData();
        return mSchemeDic[mCurUseSchemeID];
    }

    public void ChangeCurUseSchemeId(int schemeId)
    {
        if (mSchemeDic.ContainsKey(schemeId)) mCurUseSchemeID = schemeId;
        else World.Current.Log.Error($"方案{schemeId}，不存在！");
    }

    public void ChangeSchemeName(string newName) => GetCurUseSchemeData().schemeName = newName;

    OrderedDictionary<int, LegionData> Legions => GetCurUseSchemeData().legionDic;

    /// <summary>The legions of the present line-up, in their order.</summary>
    public IReadOnlyList<LegionData> GetLegions() => Legions.Values;

    /// <summary>The legion at a place of the present line-up. The one after the last is made when it is asked for.</summary>
    public LegionData GetLegionByIdx(int idx)
    {
        if (idx == Legions.Count) AddNewLegion(mCurUseSchemeID);
        return Legions[idx];
    }

    /// <returns>The new legion; null if there is no such line-up, or if it is full.</returns>
    public LegionData? AddNewLegion(int schemeId)
    {
        if (GetAllLegionSchemeData().GetValueOrDefault(schemeId)?.legionDic is not { } legions)
        {
            World.Current.Log.Error($"方案：{schemeId}, 不存在！");
            return null;
        }
        var id = legions.Count;
        if (id == MostLegions) return null;
        var legion = new LegionData { mId = id, mFlag = id };
        legions.Add(id, legion);
        return legion;
    }

    public LegionData? GetLegionById(int legionId) => Legions.GetValueOrDefault(legionId);

    [Outside] public int getLegionFlagById(int legionId) => GetLegionById(legionId)?.mFlag ?? 0;

    /// <summary>The legions that can go into a battle.</summary>
    public List<LegionData> GetCanUseLegion() => [.. Legions.Values.Where(static legion => legion.CanDeploy)];
    public int getCanDeployLegionCount() => Legions.Values.Count(static legion => legion.CanDeploy);

    public int getFullLegionCount() => Legions.Values.Count(static legion => legion.isFullLegion());

    /// <summary>The last legion that has this badge; -1 twice if there is none.</summary>
    public ChangeFalginfo ChangeFalgInfo(int falgId) =>
        Legions.Values.LastOrDefault(legion => legion.mFlag == falgId) is { } legion ? new(legion.mId, falgId) : new(-1, -1);
}

/// <summary>A legion and its badge.</summary>
public readonly record struct ChangeFalginfo(int LegionId, int falgId);
