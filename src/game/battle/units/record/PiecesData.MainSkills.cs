/// <summary>The active skills that the unit has used, and when.</summary>
public sealed partial class PiecesData
{
    /// <summary>The round in which each skill was last used, by the id of the skill.</summary>
    public readonly OrderedDictionary<int, int> mUsedMainSkill = [];

    public void addUsedMainSkill(int skillId, int round) => mUsedMainSkill[skillId] = Math.Max(round, getMianSkillUsedTurn(skillId));

    public bool isMianSkillUsed(int skillId) => mUsedMainSkill.ContainsKey(skillId);

    /// <summary>The round in which the skill was last used; -1 if it never was.</summary>
    public int getMianSkillUsedTurn(int skillId) => mUsedMainSkill.TryGetValue(skillId, out var round) ? round : -1;

    /// <summary>The number of rounds until the skill can be used again; -1 if it can be used now.</summary>
    public int getMainSkillIsInCd(int skillId, int round)
    {
        if (!mUsedMainSkill.TryGetValue(skillId, out var used) || !GameConfigData.mSkillConfig.TryGetValue(skillId, out var skill)) return -1;
        var left = skill.m_coolDown - (round - used);
        return left > 0 ? left : -1;
    }

    public void removeUsedMianSkill(int skillId) => mUsedMainSkill.Remove(skillId);

    public void clearUsedMianSkill() => mUsedMainSkill.Clear();
}
