/// <summary>
/// What the skills of a battle have to remember beyond a saved game: a part of the battle's record. The engine works on it,
/// so that reading and writing a battle need no engine.
/// </summary>
public sealed class SkillRecord
{
    /// <summary>Whether this battle's strategy skill was used.</summary>
    public bool IsStrategySkillUsed;

    /// <summary>Its block of the battle file: whether the strategy skill was used, the skills in force by unit, the strategy skill in force.</summary>
    public void Write(BinaryWriter file)
    {
        var content = new MemoryStream();
        var writer = new BinaryWriter(content);
        writer.Write(IsStrategySkillUsed);
        writer.Write(0);
        writer.Write(-1);
        FileUtils.WriteDataToWriter(file, content);
    }

    public static SkillRecord Read(BinaryReader file)
    {
        var content = FileUtils.ReadDataFromReader(file);
        if (content.Length == 0) throw new InvalidDataException("the skills of the battle are missing");
        return new() { IsStrategySkillUsed = content[0] != 0 };
    }
}
