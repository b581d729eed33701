/// <summary>
/// A word of the skill tables, and the number by which the rules know it.
/// </summary>
/// <param name="Parameters">What may stand beside it, by names with a space between. Those with "!" have to; "[]" takes a list.</param>
public abstract record SkillTerm(string Word, int Number, string Parameters)
{
    IEnumerable<string> Names => Parameters.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>What is wrong with the parameters of a line, or nothing.</summary>
    /// <param name="written">"name=value|name=value", as in the tables.</param>
    /// <param name="isStep">What each level adds: nothing is missing there.</param>
    public string? FaultIn(string written, bool isStep = false)
    {
        var given = written.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(static part => part.Split('=', 2)).ToArray();
        foreach (var part in given)
        {
            if (Names.FirstOrDefault(name => Bare(name) == part[0]) is not { } known)
            {
                var others = Parameters.Length > 0 ? $", only {string.Join(", ", Names.Select(Bare))}" : "";
                return $"\"{Word}\" has no \"{part[0]}\"{others}";
            }
            var takesList = known.Contains("[]", StringComparison.Ordinal);
            if (part.Length < 2 || part[1].StartsWith('[') != takesList) return $"\"{part[0]}\" takes {(takesList ? "a list such as [1,2]" : "one number")}";
        }
        return isStep || Names.FirstOrDefault(name => name.EndsWith('!') && !Array.Exists(given, part => part[0] == Bare(name))) is not { } missing ? null : $"\"{Word}\" needs \"{Bare(missing)}\"";
    }

    static string Bare(string name) => name.TrimEnd('!').Replace("[]", "");
}

/// <summary>The situation in which an effect counts; <see cref="Situations"/> knows what it means.</summary>
public sealed record SkillSituation(string Word, SkillTrigger Kind, string Parameters = "") : SkillTerm(Word, (int)Kind, Parameters);

/// <summary>The moment at which an effect happens; <see cref="Moments"/> knows what it means.</summary>
public sealed record SkillMoment(string Word, effectTrigger Kind, string Parameters = "") : SkillTerm(Word, (int)Kind, Parameters);
