using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Bake.Leftovers;

/// <summary>All that the game may ask for by name: every value of its tables, templates and screens, what levels show and play, and whatever stands in quotes in its code.</summary>
sealed partial class NamesInUse
{
    /// <summary>What something is called itself asks for nothing.</summary>
    const string OwnName = "name";

    readonly HashSet<string> names = new(StringComparer.Ordinal);

    public NamesInUse(Kitchen kitchen)
    {
        foreach (var file in Directory.EnumerateFiles(kitchen.Resources, "*.xml", SearchOption.AllDirectories))
            foreach (var value in XElement.Load(file).DescendantsAndSelf().Attributes().Where(static attribute => attribute.Name != OwnName)) Add(value.Value);
        foreach (var line in kitchen.FilesIn("levels").Where(static file => file.EndsWith(".txt", StringComparison.Ordinal)).SelectMany(File.ReadLines))
            names.UnionWith(Shown().Matches(line).Select(static named => named.Value));
        foreach (var type in (Type[])[typeof(Platform.World), typeof(Entrance)]) names.UnionWith(CodeLiterals.Of(type.Assembly));
    }

    /// <summary>A name, a list of them, or lines that begin with one. The words of a sentence are none: they have blanks around them.</summary>
    void Add(string value)
    {
        names.Add(value);
        if (value.AsSpan().ContainsAny("\n|,;=\""))
            foreach (var part in value.Split(['\n', '|'], StringSplitOptions.TrimEntries)) names.UnionWith(part.Split(',', ';', '=', '"'));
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

    [GeneratedRegex(@"(?<=^show |^sound | sound )\S+")]
    private static partial Regex Shown();
}
