/// <summary>What a skill does, for sheets of walnut.</summary>
static class SkillWords
{
    /// <summary>Grey cannot be read on walnut.</summary>
    public const string Dull = "#A8977A";

    /// <summary>At a level, with the values of all others beside it.</summary>
    public static string Of(SkillConfig skill, int level) => skill.getDescrib(level, true).Replace(SkillConfig.Grey, Dull);
}
