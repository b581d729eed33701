/// <summary>The skills that generals got by their awakenings.</summary>
public sealed partial class GeneralManager
{
    /// <summary>True when the general is above the level at which generals must be awakened.</summary>
    public bool IsPromoteGeneral(int generalId) => getGeneralById(generalId)?.Level > PlayerData.mPromoteLevel;

    [Outside] public bool generalIsPromoted(int generalID) => PlayerData.mGeneralPromoteSkillDatas.ContainsKey(generalID);

    /// <summary>The id of the skill that a general got by his awakening; -1 if he has none.</summary>
    public int getPromoteSkillById(int generalId) => PlayerData.mGeneralPromoteSkillDatas.GetValueOrDefault(generalId, -1);

    /// <summary>Gives a general the skill of his awakening. It replaces the one before, and begins at level 0.</summary>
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

    /// <summary>The id of the general who got this skill by his awakening; -1 if there is none.</summary>
    public int getGeneralByPromoteSkillID(int skillID)
    {
        foreach (var (general, skill) in PlayerData.mGeneralPromoteSkillDatas)
            if (skill == skillID) return general;
        return -1;
    }

    public bool skillBeLearned(int skillID) => getGeneralByPromoteSkillID(skillID) >= 0;

    /// <summary>The level of a skill that a general got by his awakening; 0 if nobody has it.</summary>
    [Outside] public int getLevelBySkillID(int skillID) => PlayerData.mGeneralPromoteSkillLevel.GetValueOrDefault(getGeneralByPromoteSkillID(skillID));

    [Outside] public void clearPromoteSkillDatas()
    {
        PlayerData.mGeneralPromoteSkillDatas.Clear();
        PlayerData.mGeneralPromoteSkillLevel.Clear();
    }
}
