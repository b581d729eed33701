/// <summary>
/// What the skills of a battle have to remember beyond a saved game: a part of the battle's record. The engine works on it,
/// so that reading and writing a battle need no engine.
/// </summary>
public sealed class SkillRecord
{
    const int None = -1;

    /// <summary>Whether this battle's strategy skill was used.</summary>
    public bool IsStrategySkillUsed;

    /// <summary>Skills that go on working after the turn in which they were used, by the id of their unit.</summary>
    public readonly OrderedDictionary<int, List<int>> mCurUsedMianSkill = [];

    /// <summary>The strategy skill in force, its level, and the id of the unit that used it.</summary>
    public (int Skill, int Level, int Unit)? Strategy;

    /// <summary>Who gave a unit a buff: their ids, by unit and buff.</summary>
    public readonly OrderedDictionary<(int Unit, int Buff), int> Givers = [];

    /// <summary>
    /// Its block of the battle file: whether the strategy skill was used, the skills in force by unit, the strategy skill in force; then who gave the buffs,
    /// if anybody did. What the tables have no longer is left out.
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
