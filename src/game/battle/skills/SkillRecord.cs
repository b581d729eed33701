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

    /// <summary>Its block of the battle file: whether the strategy skill was used, the skills in force by unit, the strategy skill in force; then who gave the buffs, if anybody did.</summary>
    public void Write(BinaryWriter file)
    {
        var content = new MemoryStream();
        var writer = new BinaryWriter(content);
        writer.Write(IsStrategySkillUsed);
        writer.Write(mCurUsedMianSkill.Count);
        foreach (var (unit, skills) in mCurUsedMianSkill)
        {
            writer.Write(unit);
            writer.Write(skills.Count);
            foreach (var skill in skills) writer.Write(skill);
        }
        if (Strategy is { } strategy)
        {
            writer.Write(strategy.Skill);
            writer.Write(strategy.Level);
            writer.Write(strategy.Unit);
        }
        else
        {
            writer.Write(None);
        }
        if (Givers.Count > 0) writer.Write(Givers.Count);
        foreach (var ((unit, buff), giver) in Givers)
        {
            writer.Write(unit);
            writer.Write(buff);
            writer.Write(giver);
        }
        FileUtils.WriteDataToWriter(file, content);
    }

    public static SkillRecord Read(BinaryReader file)
    {
        using var reader = file.ReadBlock();
        var record = new SkillRecord { IsStrategySkillUsed = reader.ReadBoolean() };
        for (var left = reader.ReadCount(2 * sizeof(int)); left > 0; left--)
        {
            var (unit, skills) = (reader.ReadInt32(), new List<int>());
            for (var more = reader.ReadCount(sizeof(int)); more > 0; more--)
                if (reader.ReadInt32() is var skill && GameConfigData.mSkillConfig.ContainsKey(skill)) skills.Add(skill);
            if (skills.Count > 0) record.mCurUsedMianSkill[unit] = skills;
        }
        if (reader.ReadInt32() is >= 0 and var released)
        {
            var (level, unit) = (reader.ReadInt32(), reader.ReadInt32());
            if (GameConfigData.mSkillConfig.ContainsKey(released)) record.Strategy = (released, level, unit);
        }
        if (reader.HasMore())
            for (var left = reader.ReadCount(3 * sizeof(int)); left > 0; left--) record.Givers[(reader.ReadInt32(), reader.ReadInt32())] = reader.ReadInt32();
        return record;
    }
}
