/*
 * Takes each row of the sheet "links" as a rule: a table, an attribute in it, and the kind of
 * thing that its values lead to. The constructor gathers what exists, and Run and Follow then look
 * up every value found in the English tables. A name that is not found goes to KnownGaps, which
 * decides whether it is a fault. Errors in the sheet itself are thrown.
 */
using System.Xml.Linq;
using Bake.Sound;

namespace Bake.Tables;

/// <summary>Checks that everything exists which the tables name. The file tables/links.tsv tells which columns name what.</summary>
sealed class LinkCheck
{
    const string Links = "links";

    readonly TableSources sources;
    readonly KnownGaps gaps;

    /// <summary>For each kind of thing, a function that tells whether the game would find a certain name.</summary>
    readonly Dictionary<string, Predicate<string>> kinds;

    readonly Dictionary<string, HashSet<string>> ids;

    public LinkCheck(Kitchen kitchen, TableSources sources, KnownGaps gaps)
    {
        (this.sources, this.gaps) = (sources, gaps);
        var pictures = new Native.Atlas(Path.Combine(kitchen.Resources, "pictures"));
        var clips = ClipTable.Read(kitchen.Content);
        var plans = kitchen.NeededXml(PlansStep.File).Elements("plan").Select(plan => plan.Attribute("name")?.Value).ToHashSet();
        // Only the top elements of a table give ids, and those without one are left out. The key
        // is the table's name, so that a link can lead to any table without an entry in the kinds
        // below.
        ids = sources.Forms.ToDictionary(form => form.Name, form => form.English.Elements().Select(IdOf).OfType<string>().ToHashSet());
        kinds = new()
        {
            ["picture"] = name => pictures.Find(name) != null,
            ["speaker"] = name => pictures.Find(name) != null || ids["pieces"].Contains(name),
            ["clip"] = clips.ContainsKey,
            ["plan"] = plans.Contains,
            ["template"] = name => File.Exists(Path.Combine(kitchen.Resources, name + ".xml")),
            ["board"] = name => File.Exists(Path.Combine(kitchen.Resources, "StreamingAssets", name + ".assets")),
        };
    }

    public void Run()
    {
        foreach (var link in sources.Sheet(Links).Rows.GroupBy(row => row["table"]))
        {
            var form = sources.Forms.FirstOrDefault(form => form.Name == link.Key) ?? throw link.First().Fault($"there is no table \"{link.Key}\"");
            var elements = form.English.Descendants().ToList();
            foreach (var row in link) Follow(row, elements);
        }
    }

    void Follow(SheetRow link, List<XElement> elements)
    {
        // "param.buffId" means the entry "buffId" inside the attribute "param"; without a dot the
        // whole attribute holds the values.
        var (attribute, key) = link["attribute"].Split('.') is [var name, var entry] ? (name, entry) : (link["attribute"], null);
        // A second word is put before each value: with "picture icon_" the value "7" is looked up
        // as "icon_7".
        var (kind, before) = link["leads to"].Split(' ') is [var first, var start] ? (first, start) : (link["leads to"], "");
        var exists = kinds.GetValueOrDefault(kind) ?? (ids.TryGetValue(kind, out var known) ? known.Contains : throw link.Fault($"nothing is called \"{kind}\""));
        foreach (var element in elements)
            foreach (var value in Values(element.Attribute(attribute)?.Value ?? "", key))
                if (value is not ("" or "-1" or "null") && !exists(before + value)) gaps.Missing(element.Annotation<Origin>()!, $"{kind} {before}{value}");
    }

    /// <summary>
    /// Without a key "3,4;5" gives 3, 4 and 5. With the key "buffId", "turn=2|buffId=[3,4]" gives 3
    /// and 4, and a text without that entry gives nothing.
    /// </summary>
    static string[] Values(string text, string? key)
    {
        if (key == null) return text.Split(',', ';');
        var parameter = text.Split('|').FirstOrDefault(entry => entry.StartsWith(key + "=", StringComparison.Ordinal));
        return parameter?[(key.Length + 1)..].Trim('[', ']').Split(',') ?? [];
    }

    static string? IdOf(XElement row) => (row.Attribute("id") ?? row.Attribute("ID") ?? row.Attribute("groupId"))?.Value;
}
