namespace vorn.Common;

public sealed partial class GeneralData
{
    /// <summary>How many skills a general of the player can use at a time.</summary>
    const int SkillSlots = 5;

    public int getSkillMax() => m_skillIds?.Count ?? 0;

    public int getInitSkillId() => getSkillIdByIndx(0);

    /// <summary>The id of the skill at a place of his list, from 0; -1 if there is none.</summary>
    public int getSkillIdByIndx(int idx) => idx >= 0 && idx < getSkillMax() ? m_skillIds![idx] : -1;

    /// <summary>The ids of the skills that the table gives the general up to a level, no matter who owns him.</summary>
    public IEnumerable<int> SkillsAt(int level) =>
        Enumerable.Range(0, m_skillUnlockLevel?.Count ?? 0).Where(i => m_skillUnlockLevel![i] <= level).Select(getSkillIdByIndx).Where(static skill => skill >= 0);

    /// <summary>The ids of the skills that the general can use at a level. For a general of the player, these are the ones that the player has chosen.</summary>
    public List<int> getSkillIdList(int level)
    {
        if (GeneralManager.Instance.getGeneralById(m_idx) is not { } mine) return [.. SkillsAt(level)];

        List<int> skills = [.. Enumerable.Range(0, SkillSlots).Select(mine.getSkillIdxBySortIdx).Where(skill => skill >= 0)];
        if (mine.getSkillNum() < skills.Count) World.Current.Log.Error("myGd.getSkillNum() < tmpSkillList.Count is wrong!!!");
        return skills;
    }

    public bool hasLegionSkill() => m_skillIds?.Any(skill => GameConfigData.mSkillConfig[skill].m_useCondition == 0) == true;

    /// <summary>The level at which other generals can learn his signature skill: the level of that skill, or otherwise that of his last one.</summary>
    public int getUnlockMantleLevel()
    {
        if (m_skillUnlockLevel is not { Count: > 0 } levels) return 0;
        for (var i = 0; i < Math.Min(getSkillMax(), levels.Count); i++)
            if (m_skillIds![i] == m_mantleId) return levels[i];
        return levels[^1];
    }
}
