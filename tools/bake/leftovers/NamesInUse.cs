using System.Buffers;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Bake.Leftovers;

/// <summary>
/// All names that the game may ask for: every value of its tables, templates and screens, what levels show and play, and every text in
/// quotes in its code.
/// </summary>
sealed partial class NamesInUse
{
    /// <summary>The attribute that holds a thing's own name. It does not count, because it uses nothing.</summary>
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

    static readonly SearchValues<char> separators = SearchValues.Create("\n|,;=\"");

    /// <summary>
    /// Adds a value, which may be a name, a list of names, or lines that begin with a name. The words of a sentence do not count, because
    /// they have blanks around them.
    /// </summary>
    void Add(string value)
    {
        names.Add(value);
        if (value.AsSpan().ContainsAny(separators))
            foreach (var part in value.Split(['\n', '|'], StringSplitOptions.TrimEntries)) names.UnionWith(part.Split(',', ';', '=', '"'));
    }

    /// <summary>
    /// True when the game uses this name, either whole or put together from two pieces: one that ends within the name, and a number or
    /// another name. "skill_lv" + 3 and "list_bg_" + "07" are found; names that code puts together from three pieces are not.
    /// </summary>
    public bool Has(string name) => names.Contains(name)
        || Enumerable.Range(1, name.Length - 1).Any(end => name.AsSpan(0, end).ContainsAny('/', '_') && names.Contains(name[..end]) && IsEnding(name[end..]));

    public bool HasAny(string beginning, string ending = "") =>
        names.Any(name => name.StartsWith(beginning, StringComparison.Ordinal) && name.EndsWith(ending, StringComparison.Ordinal));

    bool IsEnding(string text) => text.All(char.IsAsciiDigit) || names.Contains(text);

    [GeneratedRegex(@"(?<=^show |^sound | sound )\S+")]
    private static partial Regex Shown();
}
