/// <summary>The troops that take part in a saved battle, and cannot be used elsewhere.</summary>
public sealed partial class SpecialTroopManager
{
    readonly List<UseTroop> mUseTroopDatas = [];

    [Outside] public IReadOnlyList<UseTroop> GetUseTroops() => mUseTroopDatas;

    /// <summary>Sends a troop into the present battle.</summary>
    /// <returns>True when the troop was free until now.</returns>
    public bool addUsedTroop(int tpId)
    {
        if (isTroopUsed(tpId)) return false;
        mUseTroopDatas.Add(new(tpId, Global.m_curSelectCountry, Global.m_curFightLevel));
        return true;
    }

    public bool isTroopUsed(int tpid) => getUseTroopData(tpid) != null;

    public UseTroop? getUseTroopData(int troopIdx) => mUseTroopDatas.Find(used => used.m_idx == troopIdx);

    /// <summary>The ids of all troops that take part in the same battle as this one, itself included.</summary>
    [Outside] public List<int> getUseTroopDataList(int troopIdx) =>
        getUseTroopData(troopIdx) is { } one ? GetTroopListByOtherData(one.m_country, one.m_levelId) : [];

    [Outside] public List<int> GetTroopListByOtherData(CountryType type, int levelId) =>
        [.. from used in mUseTroopDatas where used.m_country == type && used.m_levelId == levelId select used.m_idx];

    /// <summary>Frees the troops that take part in the present level. Those of another level, or of all levels, are freed by the methods below.</summary>
    [Outside] public void removeUsedToopInLevel() => removeUsedToopInLevel(Global.m_curFightLevel);
    public void removeUsedToopInLevel(int levelId) => Release(used => used.m_levelId == levelId);
    public void removeAllUsedToopInLevel() => Release(static _ => true);

    void Release(Predicate<UseTroop> which)
    {
        foreach (var used in mUseTroopDatas)
            if (which(used) && getTroopData(used.m_idx) is { } troop) SpecialTroopRecover.UpdateReCoverTime(troop);
        mUseTroopDatas.RemoveAll(which);
    }

    /// <summary>Sets the strength of troops that took part in a battle and did not survive it.</summary>
    public void setLeftTroopUsedHp(IReadOnlyDictionary<int, SpecialTroopTempData> troopTmpDic, float hpPercent)
    {
        foreach (var used in mUseTroopDatas)
            if (!troopTmpDic.Values.Any(left => left.m_id == used.m_idx)) getTroopData(used.m_idx)?.setHpPercent(hpPercent);
    }
}
