using System.Text.RegularExpressions;

/// <summary>The text of a skill, in colours that can be read on wooden panels.</summary>
static partial class SkillWords
{
    /// <summary>The colour for quiet text. Grey could not be read on wood.</summary>
    public const string Dull = "#A8977A";

    const string Bright = "#F0E4C8";

    /// <summary>What a skill does at a level, with the values of all other levels beside it.</summary>
    /// <param name="showsNext">True when the next level can be bought. Its value is highlighted.</param>
    public static string Of(SkillConfig skill, int level, bool showsNext = false)
    {
        var words = skill.getDescrib(level, true).Replace(SkillConfig.Grey, Dull);
        return showsNext ? AfterPresent().Replace(words, "$1" + Bright) : words;
    }

    /// <summary>Finds in the text of a skill the present value, the stroke behind it, and the colour of the next value.</summary>
    [GeneratedRegex($"(<color={SkillConfig.Green}>[^<]*</color><color={Dull}>/</color><color=){Dull}")]
    private static partial Regex AfterPresent();
}
