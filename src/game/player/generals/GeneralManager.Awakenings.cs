/// <summary>The skills that promotions gave to generals.</summary>
public sealed partial class GeneralManager
{
    /// <summary>He has passed the level at which a promotion is due.</summary>
    public bool IsPromoteGeneral(int generalId) => getGeneralById(generalId)?.Level > PlayerData.mPromoteLevel;

    [Outside] public bool generalIsPromoted(int generalID) => PlayerData.mGeneralPromoteSkillDatas.ContainsKey(generalID);

    /// <summary>-1 without one.</summary>
    public int getPromoteSkillById(int generalId) => PlayerData.mGeneralPromoteSkillDatas.GetValueOrDefault(generalId, -1);

    /// <summary>Takes the place of the one before and begins at level 0.</summary>
    public void addPromoteSkill(int generalId, int skillId)
    {
        PlayerData.mGeneralPromoteSkillDatas[generalId] = skillId;
        PlayerData.mGeneralPromoteSkillLevel[generalId] = 0;
    }

    public void upgradePromoteSkill(int generalID)
    {
        var highest = GameConfigData.mSkillConfig[PlayerData.mGeneralPromoteSkillDatas[generalID]].m_maxLv;
        PlayerData.mGeneralPromoteSkillLevel[generalID] = Math.Min(PlayerData.mGeneralPromoteSkillLevel.GetValueOrDefault(generalID) + 1, highest);
    }

    public void removePromoteSkill(int generalId)
    {
        PlayerData.mGeneralPromoteSkillDatas.Remove(generalId);
        PlayerData.mGeneralPromoteSkillLevel.Remove(generalId);
    }

    /// <summary>The general who has a skill by his promotion, or -1.</summary>
    public int getGeneralByPromoteSkillID(int skillID)
    {
        foreach (var (general, skill) in PlayerData.mGeneralPromoteSkillDatas)
            if (skill == skillID) return general;
        return -1;
    }

    public bool skillBeLearned(int skillID) => getGeneralByPromoteSkillID(skillID) >= 0;

    /// <summary>The level of a skill with the general who has it by his promotion.</summary>
    [Outside] public int getLevelBySkillID(int skillID) => PlayerData.mGeneralPromoteSkillLevel.GetValueOrDefault(getGeneralByPromoteSkillID(skillID));

    [Outside] public void clearPromoteSkillDatas()
    {
        PlayerData.mGeneralPromoteSkillDatas.Clear();
        PlayerData.mGeneralPromoteSkillLevel.Clear();
    }
}
