/// <summary>A general that the player owns.</summary>
public sealed class General(int id)
{
    const int SkillSlots = 5;

    readonly Dictionary<pieces_type, int> commandKills = [];

    public int m_idx = id;

    /// <summary>Counted from 1.</summary>
    public int Level = 1;
    public int m_exp;

    /// <summary>The skill in each slot; -1 in an empty one.</summary>
    public readonly int[] m_skillDataId = [.. Enumerable.Repeat(-1, SkillSlots)];

    /// <summary>The level of the skill in each slot, from 0.</summary>
    public readonly int[] m_skillDataLevel = new int[SkillSlots];

    public int getSkillIdxBySortIdx(int sortIdx) => m_skillDataId[sortIdx];

    public int getSkillNum() => m_skillDataId.Count(skill => skill >= 0);

    /// <summary>From 0, at most the skill's highest; 0 for a skill that he does not have.</summary>
    public int getSkillLevelBySkillId(int skillId)
    {
        var slot = skillId < 0 ? -1 : Array.IndexOf(m_skillDataId, skillId);
        return slot < 0 ? 0 : Math.Min(m_skillDataLevel[slot], GameConfigData.mSkillConfig[skillId].m_maxLv - 1);
    }

    public void addExp(int exp) => m_exp += exp;

    /// <summary>How many units of each main class those under his command destroyed.</summary>
    public int getCommandKillNum(pieces_type type) => commandKills.GetValueOrDefault(type);

    public void addCommandKillNum(pieces_type type, int more) => commandKills[type] = getCommandKillNum(type) + more;
}
