/*
 * Builds lists from SkillEffect, SkillWhen and the part names of PortraitKit, and compares each
 * with a table row in the guides. Make puts a list together as one string, with Words adding the
 * parameters of terms where needed, and Compare finds the row by its title. A difference goes to
 * Kitchen.Fault, which does not throw, so one run can report several outdated rows.
 */
using Bake.Tables;

namespace Bake;

/// <summary>Checks that the lists in the guides to the content are complete: the words of skills, and the parts of portraits.</summary>
sealed class ManualCheck() : Step("manual")
{
    const string Content = "CONTENT.md", Portraits = "portraits/PORTRAITS.md";

    public override IEnumerable<string> Sources => [Content, "portraits"];

    /// <summary>
    /// The lists of skill words come from compiled code, which Sources does not cover. A module's
    /// version ID changes when its code is changed and built, so the check then runs again although
    /// no guide was touched.
    /// </summary>
    public override string Fingerprint => $"{typeof(ManualCheck).Module.ModuleVersionId} {typeof(Entrance).Module.ModuleVersionId}";

    public override void Make(Kitchen kitchen)
    {
        var effects = SkillEffect.All.ToLookup(static effect => (EffectType)effect.Type);
        var values = effects[EffectType.EffectType_attribute].ToLookup(static effect => effect.IsPercent, static effect => effect.Word);
        Compare(kitchen, Content, "`effect`, values with `valueNum`", $"in percent: {string.Join(", ", values[true])}. As they are: {string.Join(", ", values[false])}");
        Compare(kitchen, Content, "`effect`, what the unit is able to do", Words(effects[EffectType.EffectType_function].Where(static effect => !SkillSheets.OnlyLasts(effect))));
        Compare(kitchen, Content, "`effect`, only in `buffframes.tsv`", Words(SkillEffect.All.Where(SkillSheets.OnlyLasts)));
        Compare(kitchen, Content, "`effect`, not in `buffframes.tsv`", string.Join(", ", effects[EffectType.EffectType_attribute].Concat(effects[EffectType.EffectType_function])
            .Where(static effect => !SkillSheets.CanLast(effect)).Select(static effect => effect.Word)));
        Compare(kitchen, Content, "`effect`, what happens", Words(effects[EffectType.EffectType_triggerAction]));
        Compare(kitchen, Content, "`situation`, with `ConditionValue`", Words(SkillWhen.Situations));
        Compare(kitchen, Content, "`moment`, with `TriggerValue`", Words(SkillWhen.Moments));
        // A part named "head/round" would add "round" to the row `head`.
        foreach (var kind in new PortraitKit(kitchen).PartNames.Select(static part => part.Split('/')).GroupBy(static part => part[0], static part => part[1]))
            Compare(kitchen, Portraits, $"`{kind.Key}`", string.Join(", ", kind));
    }

    /// <summary>
    /// With the parameters "a! b[]" the word "x" becomes "x `a` `b=[…]`".
    /// </summary>
    static string Words(IEnumerable<SkillTerm> terms) => string.Join(", ", terms.Select(static term =>
        term.Word + string.Concat(term.Parameters.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static name => $" `{name.TrimEnd('!').Replace("[]", "=[…]")}`"))));

    /// <summary>Compares a list with its row in a guide's table. The row begins with the title of the list and holds the list.</summary>
    static void Compare(Kitchen kitchen, string file, string title, string list)
    {
        var lines = File.ReadAllLines(Path.Combine(kitchen.Content, file));
        var index = Array.FindIndex(lines, line => line.TrimStart().StartsWith($"| {title} |", StringComparison.Ordinal));
        // A row "| title | list |" splits into an empty piece, the title and the list, so the list
        // is piece 2. It must match exactly, with the same order and commas. The index counts from
        // 0, but reported lines count from 1.
        if (index < 0) kitchen.Fault(file, 1, $"the row \"{title}\" is missing: {list}");
        else if (lines[index].Split('|')[2].Trim() != list) kitchen.Fault(file, index + 1, $"the list is: {list}");
    }
}
