/// <summary>The skills of the troop.</summary>
public sealed partial class SpecialTroop
{
    /// <summary>The ids of the skills that every unit of this kind has.</summary>
    [Outside] public IReadOnlyList<int> GetBaseSkillList() => Row.skillIdxs ?? [];

    /// <summary>The ids of the skills that the troop learns in addition. <see cref="GetAceSkillUnLockLv"/> has the levels at which it does.</summary>
    public IReadOnlyList<int> GetAceSkillList() => Row.mAcetroopSkill;
    public IReadOnlyList<int> GetAceSkillUnLockLv() => Row.mAcetroopSkillUnlock;

    public List<int> getKingSkillList() => getShipKingSkillList(PiecesId);
    public static List<int> getShipKingSkillList(int piecesId) => [.. GameConfigData.mPiecesConfig[piecesId].mAcetroopSkill];

    public List<int> getSkillIdListLv() => [.. troopData.m_extraSkillLv];

    /// <summary>The level of one of the troop's skills; 0 for a skill that the troop does not have, or got only by becoming a better kind.</summary>
    public int GetSkillLvBySkillId(int skillId) => PlaceOf(skillId) is >= 0 and var place ? troopData.m_extraSkillLv.ElementAtOrDefault(place) : 0;

    public void SetSkillLvUp(int skillId)
    {
        if (PlaceOf(skillId) is not (>= 0 and var place)) return;
        while (troopData.m_extraSkillLv.Count <= place) troopData.m_extraSkillLv.Add(0);
        troopData.m_extraSkillLv[place]++;
    }

    int PlaceOf(int skillId) => getKingSkillList().IndexOf(skillId);

    /// <summary>The description of the trait that the troop got by its awakening; empty if it has none.</summary>
    public string GetDesByPromoteSkill() =>
        PlayerData.mTroopPromoteSkillID.TryGetValue(m_idx, out var skill) && PlayerData.mTroopEffectPercent.TryGetValue(m_idx, out var effect)
            ? GameConfigData.mSkillConfig[skill].m_des + PercentText.Of(effect * 100) : "";
}
