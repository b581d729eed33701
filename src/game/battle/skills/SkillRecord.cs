/// <summary>
/// What the skills of a battle must remember in a saved game. It is separate from the skill engine, so that battle files can be read and written
/// without it.
/// </summary>
public sealed class SkillRecord
{
    const int None = -1;

    /// <summary>True when this battle's strategy skill has been used.</summary>
    public bool IsStrategySkillUsed;

    /// <summary>The ids of skills that still work after the turn in which they were used, by the id of their unit.</summary>
    public readonly OrderedDictionary<int, List<int>> mCurUsedMianSkill = [];

    /// <summary>The strategy skill that works now, its level, and the id of the unit that used it; null if there is none.</summary>
    public (int Skill, int Level, int Unit)? Strategy;

    /// <summary>The id of the unit that gave a buff, by the ids of the unit that has it and of the buff.</summary>
    public readonly OrderedDictionary<(int Unit, int Buff), int> Givers = [];

    /// <summary>
    /// Reads or writes the skills' part of a battle file: the strategy skill, the skills that still work, and who gave which buff. Skills that the
    /// tables no longer contain are left out when reading.
    /// </summary>
    public void Walk(BattleFileWalk battle)
    {
        using var file = battle.Block();
        file.Value(ref IsStrategySkillUsed);
        WalkSkillsInForce(file);
        var (skill, level, unit) = Strategy ?? (None, 0, 0);
        file.Value(ref skill);
        if (skill >= 0)
        {
            file.Value(ref level);
            file.Value(ref unit);
        }
        if (file.Sets) Strategy = GameConfigData.mSkillConfig.ContainsKey(skill) ? (skill, level, unit) : null;
        if (file.Sets ? file.HasGroup : Givers.Count > 0) WalkGivers(file);
    }

    void WalkSkillsInForce(BattleFileWalk file)
    {
        var count = file.Count(mCurUsedMianSkill.Count, 2 * sizeof(int));
        for (var place = 0; place < count; place++)
        {
            var (unit, skills) = file.Sets ? new(0, []) : mCurUsedMianSkill.GetAt(place);
            file.Value(ref unit);
            file.List(skills);
            if (!file.Sets) continue;
            skills.RemoveAll(static skill => !GameConfigData.mSkillConfig.ContainsKey(skill));
            if (skills.Count > 0) mCurUsedMianSkill[unit] = skills;
        }
    }

    void WalkGivers(BattleFileWalk file)
    {
        var count = file.Count(Givers.Count, 3 * sizeof(int));
        for (var place = 0; place < count; place++)
        {
            var ((unit, buff), giver) = file.Sets ? default : Givers.GetAt(place);
            file.Value(ref unit);
            file.Value(ref buff);
            file.Value(ref giver);
            if (file.Sets) Givers[(unit, buff)] = giver;
        }
    }
}
