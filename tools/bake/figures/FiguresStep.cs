using System.Xml;
using System.Xml.Linq;
using Native;

namespace Bake;

/// <summary>The puppets of all troops: bones and clips, a file for each, and the table that gives each troop its figure.</summary>
sealed class FiguresStep() : Step("figures")
{
    public override int Version => 2;

    const string Table = "figures/troops.tsv";

    /// <summary>A blow waits for these. Without "damage" an attack would never end.</summary>
    static readonly string[] blow = ["atk_sfx", "def_sfx", "damage"];

    /// <summary>The groups of the unit table that have figures. The others are ground, buildings and marks.</summary>
    static readonly string[] withFigures = ["troop", "ship", "transport"];

    public override IEnumerable<string> Sources => ["figures", "tables/units.tsv"];

    public override void Make(Kitchen kitchen)
    {
        var files = new Dictionary<string, XElement>();
        foreach (var file in new[] { "peoples", "plans", "troops" }.SelectMany(folder => kitchen.FilesIn("figures/" + folder)))
        {
            try
            {
                files.Add(Path.GetFileNameWithoutExtension(file), XDocument.Load(file).Root!);
            }
            catch (XmlException exception)
            {
                kitchen.Fault(Path.GetRelativePath(kitchen.Content, file), exception.LineNumber, exception.Message);
            }
        }
        var formations = XDocument.Load(Path.Combine(kitchen.Content, "figures/formations.xml")).Root!;
        var parts = new DrawingBook(kitchen.FilesIn("figures/sheets").SelectMany(file => Parts(kitchen, file)));
        kitchen.Write("figures/parts.drawings", parts.ToBytes());
        kitchen.Write("figures/colours.txt", Colours(XDocument.Load(Path.Combine(kitchen.Content, "figures/colours.xml")).Root!));
        var (xml, reader) = (new FigureXml(files), new FigureReader(parts.All.Select(part => part.Name).ToHashSet(), formations));

        var troops = new List<string>();
        var known = new HashSet<string>();
        var made = new HashSet<string>();
        foreach (var (line, number) in File.ReadLines(Path.Combine(kitchen.Content, Table)).Select((line, i) => (line, i + 1)).Skip(1))
        {
            if (line.Length == 0) continue;
            try
            {
                if (line.Split('\t') is not [var id, { Length: > 0 } name] || !int.TryParse(id, out _)) throw new BakeException("write the id of a troop, a tab and its figure");
                known.Add(id);
                troops.Add($"{id}\t{name}\n");
                if (!made.Add(name)) continue;
                var figure = reader.Read(name, xml.Load(name));
                Check(figure);
                kitchen.Write($"figures/{name.Replace(' ', '-')}.figure", FigureFile.Write(figure));
            }
            catch (BakeException exception)
            {
                kitchen.Fault(Table, number, exception.Message);
            }
        }
        kitchen.Write("figures/troops.txt", string.Concat(troops));
        CheckUnits(kitchen, known);
    }

    static void CheckUnits(Kitchen kitchen, HashSet<string> known)
    {
        const string units = "tables/units.tsv";
        var lines = File.ReadAllLines(Path.Combine(kitchen.Content, units)).Select(line => line.Split('\t')).ToArray();
        var (id, group, name) = (Array.IndexOf(lines[0], "id"), Array.IndexOf(lines[0], "group"), Array.IndexOf(lines[0], "name"));
        for (var i = 1; i < lines.Length; i++)
            if (lines[i].Length > name && withFigures.Contains(lines[i][group]) && !known.Contains(lines[i][id]))
                kitchen.Fault(units, i + 1, $"the {lines[i][group]} {lines[i][id]}, {lines[i][name]}, has no figure; name one in {Table}");
    }

    internal static void Check(Figure figure)
    {
        foreach (var clip in figure.Clips.Where(clip => clip.Name.StartsWith("attack", StringComparison.Ordinal)))
            if (!clip.Events.Select(moment => moment.Name).Where(blow.Contains).SequenceEqual(blow))
                throw new BakeException($"the clip \"{clip.Name}\" of \"{figure.Name}\" must report {string.Join(", ", blow)}, in this order");
    }

    static IEnumerable<VectorDrawing> Parts(Kitchen kitchen, string file)
    {
        try
        {
            return [.. SvgShapes.Groups(XDocument.Load(file).Root!)];
        }
        catch (Exception exception) when (exception is BakeException or XmlException)
        {
            kitchen.Fault(Path.GetRelativePath(kitchen.Content, file), (exception as XmlException)?.LineNumber ?? 1, exception.Message);
            return [];
        }
    }

    /// <summary>A line for each colour: the side or "usual", its name, its value.</summary>
    static string Colours(XElement root) => string.Concat(root.Elements().SelectMany(element => element.Attributes().Where(colour => colour.Name != "id")
        .Select(colour => $"{element.Text("id") ?? "usual"} {colour.Name} {XmlValues.Colour(colour.Value):X8}\n")));
}
