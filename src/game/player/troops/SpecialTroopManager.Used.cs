/// <summary>Troops that are away in a saved battle.</summary>
public sealed partial class SpecialTroopManager
{
    readonly List<UseTroop> mUseTroopDatas = [];

    [Outside] public IReadOnlyList<UseTroop> GetUseTroops() => mUseTroopDatas;

    /// <summary>Into the present battle.</summary>
    /// <returns>Whether the troop was free until now.</returns>
    public bool addUsedTroop(int tpId)
    {
        if (isTroopUsed(tpId)) return false;
        mUseTroopDatas.Add(new(tpId, Global.m_curSelectCountry, Global.m_curFightLevel));
        return true;
    }

    public bool isTroopUsed(int tpid) => getUseTroopData(tpid) != null;

    public UseTroop? getUseTroopData(int troopIdx) => mUseTroopDatas.Find(used => used.m_idx == troopIdx);

    /// <summary>The troops that are in the same battle as this one, with it.</summary>
    [Outside] public List<int> getUseTroopDataList(int troopIdx) =>
        getUseTroopData(troopIdx) is { } one ? GetTroopListByOtherData(one.m_country, one.m_levelId) : [];

    [Outside] public List<int> GetTroopListByOtherData(CountryType type, int levelId) =>
        [.. from used in mUseTroopDatas where used.m_country == type && used.m_levelId == levelId select used.m_idx];

    /// <summary>The troops come home from the present level, from another one, or from wherever they are.</summary>
    [Outside] public void removeUsedToopInLevel() => removeUsedToopInLevel(Global.m_curFightLevel);
    public void removeUsedToopInLevel(int levelId) => Release(used => used.m_levelId == levelId);
    public void removeAllUsedToopInLevel() => Release(static _ => true);

    void Release(Predicate<UseTroop> which)
    {
        foreach (var used in mUseTroopDatas)
            if (which(used) && getTroopData(used.m_idx) is { } troop) SpecialTroopRecover.UpdateReCoverTime(troop);
        mUseTroopDatas.RemoveAll(which);
    }

    /// <summary>Whoever went into the battle and is not among those who are left has this share of its strength.</summary>
    public void setLeftTroopUsedHp(IReadOnlyDictionary<int, SpecialTroopTempData> troopTmpDic, float hpPercent)
    {
        foreach (var used in mUseTroopDatas)
            if (!troopTmpDic.Values.Any(left => left.m_id == used.m_idx)) getTroopData(used.m_idx)?.setHpPercent(hpPercent);
    }
}
