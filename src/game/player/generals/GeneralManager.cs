/// <summary>The generals whom the player owns. The player never loses one.</summary>
public sealed partial class GeneralManager
{
    public static GeneralManager Instance { get; private set; } = new();

    /// <summary>The player's generals by their ids, in the order in which they joined.</summary>
    public readonly OrderedDictionary<int, General> mGeneralDatas = [];

    GeneralManager() { }

    static void Reset() => Instance = new();

    [Outside] public static OrderedDictionary<int, General> GetGeneralDatas() => Instance.mGeneralDatas;

    /// <summary>Adds a general with his first skill. Nothing happens if the player has him already.</summary>
    public void addGeneral(int generalId)
    {
        if (hasGeneral(generalId)) return;
        var general = new General(generalId);
        if (GameConfigData.mGeneralDatas[generalId].getInitSkillId() is >= 0 and var skill) general.learnSkill(0, skill);
        mGeneralDatas.Add(generalId, general);
    }

    /// <summary>Adds a general for good, and tells the tasks that count generals.</summary>
    public void Welcome(int generalId)
    {
        addGeneral(generalId);
        SevenDayActivityManager.onAddGeneral();
        SevenDayActivityManager.onGeneralUpgrade(generalId);
        NovicePlayerTaskManager.OnAddGeneral();
    }

    public bool hasGeneral(int generalId) => mGeneralDatas.ContainsKey(generalId);

    public General? getGeneralById(int generalId) => mGeneralDatas.GetValueOrDefault(generalId);

    /// <summary>The level of one of the player's generals; for anybody else the one at which he would join.</summary>
    public int LevelOf(int generalId) => getGeneralById(generalId)?.Level ?? GameConfigData.mGeneralDatas[generalId].JoiningLevel;

    public List<int> getGeneralLsit() => [.. mGeneralDatas.Keys];

    public int getGeneralCount() => mGeneralDatas.Count;

    public int getGeneralMaxLevel() => mGeneralDatas.Count == 0 ? 0 : mGeneralDatas.Values.Max(static general => general.Level);

    /// <summary>The ids of the player's generals on a side, except one of them.</summary>
    public List<int> getCountryGeneralLsit(CountryType type, int exceptId) =>
        [.. mGeneralDatas.Keys.Where(id => id != exceptId && GameConfigData.mGeneralDatas[id].m_camp == (int)type)];

    /// <summary>The number of the player's generals from a country who have a skill in their first slot.</summary>
    [Outside] public int getGeneralNumWithMainSkill(CountryType type) =>
        mGeneralDatas.Values.Count(general => GameConfigData.mGeneralDatas[general.m_idx].m_countryId == (int)type && general.getSkillIdxBySortIdx(0) >= 0);

    /// <summary>Sorts generals: those who lead a kind of unit best come first. Equally good ones are in random order.</summary>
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

    /// <summary>The name and level of the player's best general, as text for the event log.</summary>
    public string GetMaxGeneralLevel()
    {
        var best = mGeneralDatas.Values.MaxBy(static general => general.Level);
        return $"最高将领等级将领：{best?.getGeneralName()}::等级：{best?.Level ?? Global.invalid}";
    }
}
