/// <summary>What the troop can do.</summary>
public sealed partial class SpecialTroop
{
    /// <summary>What every unit of its kind can do.</summary>
    [Outside] public IReadOnlyList<int> GetBaseSkillList() => Row.skillIdxs ?? [];

    /// <summary>What a troop learns besides, and the levels at which it does.</summary>
    public IReadOnlyList<int> GetAceSkillList() => Row.mAcetroopSkill;
    public IReadOnlyList<int> GetAceSkillUnLockLv() => Row.mAcetroopSkillUnlock;

    public List<int> getKingSkillList() => getShipKingSkillList(PiecesId);
    public static List<int> getShipKingSkillList(int piecesId) => [.. GameConfigData.mPiecesConfig[piecesId].mAcetroopSkill];

    public List<int> getSkillIdListLv() => [.. troopData.m_extraSkillLv];

    /// <summary>0 for a skill that it does not have, or has only since its advance.</summary>
    public int GetSkillLvBySkillId(int skillId) => PlaceOf(skillId) is >= 0 and var place ? troopData.m_extraSkillLv.ElementAtOrDefault(place) : 0;

    public void SetSkillLvUp(int skillId)
    {
        if (PlaceOf(skillId) is not (>= 0 and var place)) return;
        while (troopData.m_extraSkillLv.Count <= place) troopData.m_extraSkillLv.Add(0);
        troopData.m_extraSkillLv[place]++;
    }

    int PlaceOf(int skillId) => getKingSkillList().IndexOf(skillId);

    /// <summary>What its promotion gave it; empty without one.</summary>
    public string GetDesByPromoteSkill() =>
        PlayerData.mTroopPromoteSkillID.TryGetValue(m_idx, out var skill) && PlayerData.mTroopEffectPercent.TryGetValue(m_idx, out var effect)
            ? GameConfigData.mSkillConfig[skill].m_des + PercentText.Of(effect * 100) : "";
}
