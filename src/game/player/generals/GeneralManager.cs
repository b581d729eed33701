/// <summary>The generals that the player owns. They only ever join.</summary>
public sealed partial class GeneralManager
{
    public static GeneralManager Instance { get; private set; } = new();

    /// <summary>In the order in which they joined.</summary>
    public readonly OrderedDictionary<int, General> mGeneralDatas = [];

    GeneralManager() { }

    static void Reset() => Instance = new();

    [Outside] public static OrderedDictionary<int, General> GetGeneralDatas() => Instance.mGeneralDatas;

    /// <summary>He joins with the first of his skills. Whoever is there already stays as he is.</summary>
    public void addGeneral(int generalId)
    {
        if (hasGeneral(generalId)) return;
        var general = new General(generalId);
        if (GameConfigData.mGeneralDatas[generalId].getInitSkillId() is >= 0 and var skill) general.learnSkill(0, skill);
        mGeneralDatas.Add(generalId, general);
    }

    /// <summary>He joins the player for good, and the tasks hear of it.</summary>
    public void Welcome(int generalId)
    {
        addGeneral(generalId);
        SevenDayActivityManager.onAddGeneral();
        NovicePlayerTaskManager.OnAddGeneral();
    }

    public bool hasGeneral(int generalId) => mGeneralDatas.ContainsKey(generalId);

    public General? getGeneralById(int generalId) => mGeneralDatas.GetValueOrDefault(generalId);

    public List<int> getGeneralLsit() => [.. mGeneralDatas.Keys];

    public int getGeneralCount() => mGeneralDatas.Count;

    public int getGeneralMaxLevel() => mGeneralDatas.Count == 0 ? 0 : mGeneralDatas.Values.Max(static general => general.Level);

    /// <summary>Those of a camp, except one.</summary>
    public List<int> getCountryGeneralLsit(CountryType type, int exceptId) =>
        [.. mGeneralDatas.Keys.Where(id => id != exceptId && GameConfigData.mGeneralDatas[id].m_camp == (int)type)];

    /// <summary>Those of a country who have their first skill.</summary>
    [Outside] public int getGeneralNumWithMainSkill(CountryType type) =>
        mGeneralDatas.Values.Count(general => GameConfigData.mGeneralDatas[general.m_idx].m_countryId == (int)type && general.getSkillIdxBySortIdx(0) >= 0);

    /// <summary>Puts those first who lead a kind of unit best; equals in an order of chance.</summary>
    public void sortGenralLs(List<int> genralLs, pieces_type pType)
    {
        World.Current.LookDice.Shuffle(genralLs);
        int[] sorted =
        [
            .. from id in genralLs
               let general = mGeneralDatas[id]
               orderby general.getCoeByType(pType) descending, General.getQuality(id), general.Level descending
               select id,
        ];
        genralLs.Clear();
        genralLs.AddRange(sorted);
    }

    /// <summary>The first of those with the highest level, for the analysis.</summary>
    public string GetMaxGeneralLevel()
    {
        var best = mGeneralDatas.Values.MaxBy(static general => general.Level);
        return $"最高将领等级将领：{best?.getGeneralName()}::等级：{best?.Level ?? Global.invalid}";
    }
}
