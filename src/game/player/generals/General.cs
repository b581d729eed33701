/// <summary>A general that the player owns.</summary>
public sealed class General(int id)
{
    const int SkillSlots = 5;

    public int m_idx = id;

    /// <summary>The skill in each slot; -1 in an empty one.</summary>
    public readonly int[] m_skillDataId = [.. Enumerable.Repeat(-1, SkillSlots)];

    public int getSkillIdxBySortIdx(int sortIdx) => m_skillDataId[sortIdx];

    public int getSkillNum() => m_skillDataId.Count(skill => skill >= 0);
}
