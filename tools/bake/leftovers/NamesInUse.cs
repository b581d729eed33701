using System.Xml.Linq;

namespace Bake.Leftovers;

/// <summary>All that the game may ask for by name: every value of its tables, templates, screens and levels, and whatever stands in quotes in its code.</summary>
sealed class NamesInUse
{
    static readonly char[] between = [',', ';', '|', '=', '"', ' ', '\n'];

    readonly HashSet<string> names = new(StringComparer.Ordinal);

    public NamesInUse(Kitchen kitchen)
    {
        foreach (var file in Directory.EnumerateFiles(kitchen.Resources, "*.xml", SearchOption.AllDirectories))
            foreach (var value in XElement.Load(file).DescendantsAndSelf().Attributes().Select(static attribute => attribute.Value))
            {
                names.Add(value);
                if (value.IndexOfAny(between) >= 0) names.UnionWith(value.Split(between, StringSplitOptions.RemoveEmptyEntries));
            }
        foreach (var type in (Type[])[typeof(Platform.World), typeof(Entrance)]) names.UnionWith(CodeLiterals.Of(type.Assembly));
    }

    /// <summary>
    /// Whether it stands somewhere as it is, or is put together of two pieces: one that stands there and ends within the name, and a number or another name.
    /// "skill_lv" + 3 and "list_bg_" + "07" are found; whoever takes three pieces keeps the build from finding them.
    /// </summary>
    public bool Has(string name) => names.Contains(name)
        || Enumerable.Range(1, name.Length - 1).Any(end => name.AsSpan(0, end).ContainsAny('/', '_') && names.Contains(name[..end]) && IsEnding(name[end..]));

    public bool HasAny(string beginning, string ending = "") =>
        names.Any(name => name.StartsWith(beginning, StringComparison.Ordinal) && name.EndsWith(ending, StringComparison.Ordinal));

    bool IsEnding(string text) => text.All(char.IsAsciiDigit) || names.Contains(text);
}
