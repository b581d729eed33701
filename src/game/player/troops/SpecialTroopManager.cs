/// <summary>The troops that the player keeps between battles.</summary>
public sealed class SpecialTroopManager
{
    public static SpecialTroopManager Instance { get; private set; } = new();

    public readonly List<SpecialTroop> mTroopDatas = [];

    readonly UsedInBattle used = new();

    SpecialTroopManager() { }

    public bool isTroopUsed(int troopId) => used.Contains(troopId);

    /// <returns>Whether the troop was free until now.</returns>
    public bool addUsedTroop(int troopId) => used.Add(troopId);

    /// <summary>The present battle is over.</summary>
    public void removeUsedToopInLevel() => used.Release();
    public void removeUsedToopInLevel(int level, game_ChapterState chapter) => used.Release((chapter, level));
    public void removeAllUsedToopInLevel() => used.ReleaseAll();

    /// <summary>Whoever went into the battle and is not among those who are left has this share of its strength.</summary>
    public void setLeftTroopUsedHp(IReadOnlyDictionary<int, SpecialTroopTempData> left, float hpPercent)
    {
        foreach (var troop in mTroopDatas)
            if (isTroopUsed(troop.m_idx) && !left.ContainsKey(troop.m_idx)) troop.setHpPercent(hpPercent);
    }

    public SpecialTroop? getTroopData(int index) => index < 0 ? null : mTroopDatas.Find(troop => troop.m_idx == index);

    public int GetTroopDataCount() => mTroopDatas.Count;

    /// <summary>1 as soon as there is a troop; 0 without one.</summary>
    public int getTroopMaxLevel() => mTroopDatas.Count == 0 ? 0 : Math.Max(1, mTroopDatas.Max(static troop => troop.getLevel()));

    static void Reset() => Instance = new();
}
