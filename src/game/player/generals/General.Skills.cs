/// <summary>The general's skills. Slot i belongs to the i-th skill of his row in the table.</summary>
public sealed partial class General
{
    public const int SkillSlots = 5;

    /// <summary>The id of the skill in each slot, or -1 if it is empty. The second array has the level of each skill, from 0.</summary>
    readonly int[] m_skillDataId = [-1, -1, -1, -1, -1], m_skillDataLv = new int[SkillSlots];

    public int[] getSkillIndex() => m_skillDataId;

    public int getSkillIdxBySortIdx(int sortIdx) => m_skillDataId[sortIdx];

    public int getSkillNum() => m_skillDataId.Count(static skill => skill >= 0);

    public bool hasSkill(int skillId) => m_skillDataId.Contains(skillId);

    /// <summary>The number of skills that the general can have at his level.</summary>
    public int getCurLevelSkillNumMax() => Row.m_skillUnlockLevel?.Count(level => level <= Level) ?? 0;

    /// <summary>Puts a new skill into a slot, at level 0.</summary>
    public void learnSkill(int sortIdx, int skillId)
    {
        if (sortIdx < SkillSlots) (m_skillDataId[sortIdx], m_skillDataLv[sortIdx]) = (skillId, 0);
    }

    /// <summary>Puts another skill into a slot. The level of the old skill stays.</summary>
    public bool changeSkill(int sortIdx, int newSkillId)
    {
        if (sortIdx >= SkillSlots) return false;
        m_skillDataId[sortIdx] = newSkillId;
        return true;
    }

    /// <summary>Puts a skill into the first empty slot, if there is one.</summary>
    [Outside] public void addSkill(int skillId)
    {
        if (Array.IndexOf(m_skillDataId, -1) is >= 0 and var slot) m_skillDataId[slot] = skillId;
    }

    [Outside] public void resetSkill(int skillId) => m_skillDataId.AsSpan().Replace(skillId, -1);

    /// <summary>The level of a skill, from 0 to its highest; 0 for a skill that the general does not have.</summary>
    public int getSkillLevelBySkillId(int skillId)
    {
        var slot = skillId < 0 ? -1 : Array.IndexOf(m_skillDataId, skillId);
        return slot < 0 ? 0 : Math.Min(m_skillDataLv[slot], GameConfigData.mSkillConfig[skillId].m_maxLv - 1);
    }

    public int getSkillLevelBySortIdxDirectly(int sortIdx) => sortIdx < SkillSlots ? m_skillDataLv[sortIdx] : 0;

    public void setSkillLevel(int skillId, int lv)
    {
        for (var slot = 0; slot < SkillSlots; slot++)
            if (m_skillDataId[slot] == skillId) m_skillDataLv[slot] = lv;
    }

    /// <summary>The price of the skill's next level. If there is none, it is more than any player has.</summary>
    [Outside] public int getSkillPriceBySortIdx(int sortIdx)
    {
        var (skill, level) = (m_skillDataId[sortIdx], m_skillDataLv[sortIdx]);
        return skill >= 0 && GameConfigData.mSkillConfig[skill].m_upgradePrice is { } prices && level < prices.Count ? prices[level] : int.MaxValue;
    }

    /// <summary>The id of the general's first skill for a whole legion; -1 if he has none.</summary>
    public int getLegionSkillId() => Row.m_skillIds?.FirstOrDefault(static skill => GameConfigData.mSkillConfig[skill].m_useCondition == 0, -1) ?? -1;

    public bool hasLegionSkill() => Row.hasLegionSkill();

    /// <summary>Gives the general the skills that his level allows, if their slots are still empty.</summary>
    void UnlockSkills()
    {
        for (var slot = 0; slot < Math.Min(Row.m_skillUnlockLevel?.Count ?? 0, SkillSlots); slot++)
            if (m_skillDataId[slot] == -1 && Level >= Row.m_skillUnlockLevel![slot]) learnSkill(slot, NewSkillFor(slot));
    }

    /// <summary>The general's own skill for a slot. If the player has already put it into another slot, it is another skill of his row.</summary>
    int NewSkillFor(int slot) => Row.getSkillIdByIndx(slot) is var skill && hasSkill(skill) ? Row.m_skillIds!.FirstOrDefault(other => !hasSkill(other), skill) : skill;
}
