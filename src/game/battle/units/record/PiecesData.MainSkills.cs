/// <summary>Active skills that the unit used, and when.</summary>
public sealed partial class PiecesData
{
    /// <summary>By skill the round of its last use.</summary>
    public readonly OrderedDictionary<int, int> mUsedMainSkill = [];

    public void addUsedMainSkill(int skillId, int round) => mUsedMainSkill[skillId] = Math.Max(round, getMianSkillUsedTurn(skillId));

    public bool isMianSkillUsed(int skillId) => mUsedMainSkill.ContainsKey(skillId);

    /// <summary>The round of its last use, or -1.</summary>
    public int getMianSkillUsedTurn(int skillId) => mUsedMainSkill.TryGetValue(skillId, out var round) ? round : -1;

    /// <summary>The rounds until it can be used again, or -1.</summary>
    public int getMainSkillIsInCd(int skillId, int round)
    {
        if (!mUsedMainSkill.TryGetValue(skillId, out var used) || !GameConfigData.mSkillConfig.TryGetValue(skillId, out var skill)) return -1;
        var left = skill.m_coolDown - (round - used);
        return left > 0 ? left : -1;
    }

    public void removeUsedMianSkill(int skillId) => mUsedMainSkill.Remove(skillId);

    public void clearUsedMianSkill() => mUsedMainSkill.Clear();
}
