/// <summary>A word of the skill tables, with its number in the code.</summary>
/// <param name="Parameters">The names of the parameters that may follow the word, separated by spaces. "!" marks those that are required, and "[]"
/// those that take a list.</param>
public abstract record SkillTerm(string Word, int Number, string Parameters)
{
    IEnumerable<string> Names => Parameters.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Describes what is wrong with the parameters in a line of the table; null if they are right.</summary>
    /// <param name="written">The parameters as they stand in the table: "name=value|name=value".</param>
    /// <param name="isStep">True for the parameters that say how much each level adds. None of them is required.</param>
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

/// <summary>A condition under which an effect counts. <see cref="Situations"/> checks it.</summary>
public sealed record SkillSituation(string Word, SkillTrigger Kind, string Parameters = "") : SkillTerm(Word, (int)Kind, Parameters);

/// <summary>An event at which an effect is carried out. <see cref="Moments"/> checks it.</summary>
public sealed record SkillMoment(string Word, effectTrigger Kind, string Parameters = "") : SkillTerm(Word, (int)Kind, Parameters);
