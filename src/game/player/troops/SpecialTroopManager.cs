/// <summary>The troops that the player keeps between battles. They only ever join, so the place of each is its name for everybody else.</summary>
public sealed partial class SpecialTroopManager
{
    public static SpecialTroopManager Instance { get; private set; } = new();

    readonly List<SpecialTroop> mTroopDatas = [];

    SpecialTroopManager() { }

    static void Reset() => Instance = new();

    /// <summary>A new troop, at its full strength. Whoever joins in play comes by <see cref="Welcome"/>.</summary>
    public SpecialTroop addSpecialTroop(CountryType countryId, string name, int pieceId)
    {
        var troop = new SpecialTroop(mTroopDatas.Count, countryId, name, pieceId);
        mTroopDatas.Add(troop);
        return troop;
    }

    /// <summary>A new troop of a unit, under the unit's name and of its country.</summary>
    public SpecialTroop addSpecialTroop(int pieceId)
    {
        var row = GameConfigData.mPiecesConfig[pieceId];
        return addSpecialTroop((CountryType)row.m_country, row.mName, pieceId);
    }

    /// <summary>A troop joins the player for good, whoever sends it, and the tasks hear of it.</summary>
    /// <param name="exp">What it has learnt already; its level follows from that.</param>
    public SpecialTroop Welcome(int unit, int exp = 0)
    {
        var troop = addSpecialTroop(unit);
        troop.setExp(exp);
        troop.setLevel(PiecesLogic.getJunJieLevelByExp(exp));
        SevenDayActivityManager.onAddTroop();
        SevenDayActivityManager.onTroopUpGrade(troop.getLevel() + 1);
        NovicePlayerTaskManager.OnAddTroop();
        NovicePlayerTaskManager.OnTroopUpgrade();
        if (troop.Row.mQualityRank > 1) NovicePlayerTaskManager.OnOwnAdvancedTroop();
        return troop;
    }

    /// <summary>A troop that has just joined makes room for one of another kind, which knows as much.</summary>
    internal void Exchange(SpecialTroop given, int unit)
    {
        var row = GameConfigData.mPiecesConfig[unit];
        var other = new SpecialTroop(given.m_idx, (CountryType)row.m_country, row.mName, unit) { mIsForEndLess = given.mIsForEndLess };
        other.setExp(given.getExp());
        other.setLevel(given.getLevel());
        mTroopDatas[given.m_idx] = other;
    }

    public IReadOnlyList<SpecialTroop> getAllTroopList() => mTroopDatas;

    public int GetTroopDataCount() => mTroopDatas.Count;

    public SpecialTroop? getTroopData(int troopIdx) => troopIdx >= 0 && troopIdx < mTroopDatas.Count ? mTroopDatas[troopIdx] : null;

    public SpecialTroop? getTroopWithPieces(int piecesid) => mTroopDatas.Find(troop => troop.PiecesId == piecesid);
    public bool hasTroopPieces(int piecesid) => getTroopWithPieces(piecesid) != null;

    /// <summary>The level of the first troop of a unit, -1 without one.</summary>
    [Outside] public int getTroopsLevel(int troopId) => getTroopWithPieces(troopId)?.getLevel() ?? -1;

    /// <summary>Those of a country, except one.</summary>
    [Outside] public List<SpecialTroop> getCountryTroopLsit(CountryType type, int exceptId) => mTroopDatas.FindAll(troop => troop.m_countryId == type && troop.m_idx != exceptId);

    public int getTroopCountByCountry(CountryType type) => mTroopDatas.Count(troop => troop.m_countryId == type);

    /// <summary>1 as soon as there is a troop; 0 without one.</summary>
    public int getTroopMaxLevel() => mTroopDatas.Count == 0 ? 0 : Math.Max(1, mTroopDatas.Max(static troop => troop.getLevel()));

    /// <summary>Whether a troop is of a better kind than the first.</summary>
    public bool isHaveHighQualityTroop() => mTroopDatas.Exists(static troop => troop.Row.mQualityRank > 1);

    /// <summary>Those without a rank come first; then the higher rank, the higher level and the greater strength.</summary>
    public void sortTroopLs(List<int> troopIdxLs)
    {
        int[] sorted =
        [
            .. from index in troopIdxLs
               let troop = mTroopDatas[index]
               orderby troop.Row.mQualityRank == 0 descending, troop.Row.mQualityRank descending, troop.getLevel() descending, troop.getHpPercent() descending
               select index,
        ];
        troopIdxLs.Clear();
        troopIdxLs.AddRange(sorted);
    }
}
