using vorn.Common;

namespace Bake.Tables;

/// <summary>
/// Translates what skills and lasting effects do. The sheets have the game's own words for it (<see cref="SkillEffect"/>,
/// <see cref="SkillWhen"/>), the tables of the game have numbers.
/// </summary>
static class SkillSheets
{
    const string OfSkills = "skillframes", OfBuffs = "buffframes";

    /// <returns>The sheet with numbers in place of words; <c>null</c> for a sheet that has no such words.</returns>
    public static Sheet? Read(string content, string name) => name switch
    {
        OfSkills => Sheet.Read(content, $"{TableSources.SheetFolder}/{name}.tsv").With(["effectType", "effectID", "effectCondition", "effectTrigger"], static row =>
        {
            var effect = Find(SkillEffect.All, "effect", "param", "paramUp", row) ?? throw row.Fault("it has no effect");
            return [Text(effect.Type), Text(effect.Number),
                Number(Find(SkillWhen.Situations, "situation", "ConditionValue", "ConditionValueUp", row)), Number(Find(SkillWhen.Moments, "moment", "TriggerValue", null, row))];
        }),
        OfBuffs => Sheet.Read(content, $"{TableSources.SheetFolder}/{name}.tsv").With(["number"], static row => [NumberOfBuff(row)]),
        _ => null,
    };

    static TTerm? Find<TTerm>(TTerm[] terms, string column, string values, string? steps, SheetRow row) where TTerm : SkillTerm
    {
        if (row[column] is not { Length: > 0 } word) return row[values].Length == 0 ? null : throw row.Fault($"\"{values}\" belongs to no {column}");
        var term = Array.Find(terms, term => term.Word == word) ?? throw row.Fault($"there is no {column} \"{word}\"; {Near(terms, word)}");
        return (term.FaultIn(row[values]) ?? (steps == null ? null : term.FaultIn(row[steps], isStep: true))) is { } fault ? throw row.Fault(fault) : term;
    }

    /// <summary>True when a lasting effect can have this word. It changes a value, or gives an ability that needs no numbers.</summary>
    public static bool CanLast(SkillEffect word) => (EffectType)word.Type switch
    {
        EffectType.EffectType_attribute => word.Number >= HeldSkills.FirstAttribute,
        EffectType.EffectType_function => OnlyLasts(word) || GivenFunctions.IsGivable(word.Number) && !word.Parameters.Contains('!'),
        _ => false,
    };

    /// <summary>True when only a lasting effect can have this word, but no skill.</summary>
    public static bool OnlyLasts(SkillEffect word) => word.Number is (int)Pfunction.Pfunction_beBurn or (int)Pfunction.Pfunction_addSkillToSelf;

    static string NumberOfBuff(SheetRow row)
    {
        var possible = Array.FindAll(SkillEffect.All, CanLast);
        var word = Array.Find(possible, word => word.Word == row["effect"]) ?? throw row.Fault($"nothing that lasts is called \"{row["effect"]}\"; {Near(possible, row["effect"])}");
        // An ability that skills may have by chance is certain here.
        var fault = !OnlyLasts(word) && word.Type == (int)EffectType.EffectType_function
            ? row["effectValue"].Length > 0 ? $"as a lasting effect \"{word.Word}\" has no numbers" : null
            : word.FaultIn(row["effectValue"]) ?? word.FaultIn(row["effectValueUp"], isStep: true);
        return fault == null ? Number(word) : throw row.Fault(fault);
    }

    static string Near(IEnumerable<SkillTerm> terms, string word) =>
        $"there are: {string.Join(", ", terms.Select(static term => term.Word).OrderByDescending(known => known.Split(' ').Intersect(word.Split(' ')).Count()).Take(12))} …";

    static string Number(SkillTerm? term) => term == null ? "" : Text(term.Number);

    static string Text(int number) => number.ToString(System.Globalization.CultureInfo.InvariantCulture);
}
