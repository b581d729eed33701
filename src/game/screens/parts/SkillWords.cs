using System.Text.RegularExpressions;

/// <summary>What a skill does, for sheets of walnut.</summary>
static partial class SkillWords
{
    /// <summary>Grey cannot be read on walnut.</summary>
    public const string Dull = "#A8977A";

    const string Bright = "#F0E4C8";

    /// <summary>At a level, with the values of all others beside it.</summary>
    /// <param name="showsNext">The next level can be bought: what it brings stands out.</param>
    public static string Of(SkillConfig skill, int level, bool showsNext = false)
    {
        var words = skill.getDescrib(level, true).Replace(SkillConfig.Grey, Dull);
        return showsNext ? AfterPresent().Replace(words, "$1" + Bright) : words;
    }

    /// <summary>The present value, the stroke after it, and the colour of what follows.</summary>
    [GeneratedRegex($"(<color={SkillConfig.Green}>[^<]*</color><color={Dull}>/</color><color=){Dull}")]
    private static partial Regex AfterPresent();
}
