/// <summary>The troops that the player keeps between battles. None is ever removed, so legions and battles know each troop by its index.</summary>
public sealed partial class SpecialTroopManager
{
    public static SpecialTroopManager Instance { get; private set; } = new();

    readonly List<SpecialTroop> mTroopDatas = [];

    SpecialTroopManager() { }

    static void Reset() => Instance = new();

    /// <summary>Adds a new troop at its full strength. In the game itself troops join by <see cref="Welcome"/>, which also tells the tasks.</summary>
    public SpecialTroop addSpecialTroop(CountryType countryId, string name, int pieceId)
    {
        var troop = new SpecialTroop(mTroopDatas.Count, countryId, name, pieceId);
        mTroopDatas.Add(troop);
        return troop;
    }

    /// <summary>Adds a new troop with the name and the country of its unit.</summary>
    public SpecialTroop addSpecialTroop(int pieceId)
    {
        var row = GameConfigData.mPiecesConfig[pieceId];
        return addSpecialTroop((CountryType)row.m_country, row.mName, pieceId);
    }

    /// <summary>Adds a troop to the player's army for good, and tells the tasks that count troops.</summary>
    /// <param name="exp">The experience that the troop already has. Its level follows from it.</param>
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

    /// <summary>Replaces a troop that has just joined by one of another kind, with the same experience.</summary>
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

    /// <summary>The level of the player's first troop of this unit; -1 if he has none.</summary>
    [Outside] public int getTroopsLevel(int troopId) => getTroopWithPieces(troopId)?.getLevel() ?? -1;

    /// <summary>The player's troops from a country, except one of them.</summary>
    [Outside] public List<SpecialTroop> getCountryTroopLsit(CountryType type, int exceptId) => mTroopDatas.FindAll(troop => troop.m_countryId == type && troop.m_idx != exceptId);

    public int getTroopCountByCountry(CountryType type) => mTroopDatas.Count(troop => troop.m_countryId == type);

    /// <summary>The highest level of the player's troops, but at least 1; 0 if he has no troops.</summary>
    public int getTroopMaxLevel() => mTroopDatas.Count == 0 ? 0 : Math.Max(1, mTroopDatas.Max(static troop => troop.getLevel()));

    /// <summary>True when the player has a troop of a better kind than the first.</summary>
    public bool isHaveHighQualityTroop() => mTroopDatas.Exists(static troop => troop.Row.mQualityRank > 1);

    /// <summary>Sorts troops: those without a rank come first, then those with a higher rank, a higher level and greater strength.</summary>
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
