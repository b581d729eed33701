using System.Xml.Linq;
using Bake.Tables;
using Native;

namespace Bake;

/// <summary>Makes the figures of all troops: bones and clips, a file for each figure, and the table that gives each troop its figure.</summary>
sealed class FiguresStep() : Step("figures")
{
    public override int Version => 2;

    /// <summary>The moments that the animation of a blow must have. Without "damage" an attack would never end.</summary>
    static readonly string[] blow = ["atk_sfx", "def_sfx", "damage"];

    /// <summary>The groups of the unit table that have figures. The others are ground, buildings and marks.</summary>
    static readonly string[] withFigures = ["troop", "ship", "transport"];

    public override IEnumerable<string> Sources => ["figures", "tables/units.tsv"];

    public override void Make(Kitchen kitchen)
    {
        var (formations, colours) = (kitchen.NeededXml("figures/formations.xml"), kitchen.NeededXml("figures/colours.xml"));
        var files = new Dictionary<string, XElement>();
        foreach (var file in ((string[])["peoples", "plans", "troops"]).SelectMany(folder => kitchen.FilesIn("figures/" + folder)))
            if (kitchen.Xml(file) is { } described) files.Add(Path.GetFileNameWithoutExtension(file), described);
        var parts = new DrawingBook(kitchen.FilesIn("figures/sheets").SelectMany(file => Parts(kitchen, file)));
        kitchen.Write("figures/parts.drawings", parts.ToBytes());
        kitchen.Write("figures/colours.txt", Colours(colours));
        var (xml, reader) = (new FigureXml(files), new FigureReader(parts.All.Select(part => part.Name).ToHashSet(), formations));

        var troops = Sheet.Read(kitchen.Content, "figures/troops.tsv");
        foreach (var troop in troops.Rows.DistinctBy(static troop => troop["figure"]))
        {
            try
            {
                var figure = reader.Read(troop["figure"], xml.Load(troop["figure"]));
                Check(figure);
                kitchen.Write($"figures/{figure.Name.Replace(' ', '-')}.figure", FigureFile.Write(figure));
            }
            catch (BakeException exception)
            {
                kitchen.Fault(troops.File, troop.Line, exception.Message);
            }
        }
        kitchen.Write("figures/troops.txt", string.Concat(troops.Rows.Select(static troop => $"{troop.Int("id")}\t{troop["figure"]}\n")));
        foreach (var unit in Sheet.Read(kitchen.Content, "tables/units.tsv").Rows)
            if (withFigures.Contains(unit["group"]) && troops.Find(unit["id"]) == null)
                kitchen.Fault(unit.Sheet.File, unit.Line, $"the {unit["group"]} {unit["id"]}, {unit["name"]}, has no figure; name one in {troops.File}");
    }

    internal static void Check(Figure figure)
    {
        foreach (var clip in figure.Clips.Where(clip => clip.Name.StartsWith("attack", StringComparison.Ordinal)))
            if (!clip.Events.Select(moment => moment.Name).Where(blow.Contains).SequenceEqual(blow))
                throw new BakeException($"the clip \"{clip.Name}\" of \"{figure.Name}\" must report {string.Join(", ", blow)}, in this order");
    }

    static IEnumerable<VectorDrawing> Parts(Kitchen kitchen, string file)
    {
        if (kitchen.Xml(file) is not { } sheet) return [];
        try
        {
            return [.. SvgShapes.Groups(sheet)];
        }
        catch (BakeException exception)
        {
            kitchen.Fault(Path.GetRelativePath(kitchen.Content, file), 1, exception.Message);
            return [];
        }
    }

    /// <summary>The file with all colours, a line for each: the side or "usual", the colour's name, its value.</summary>
    static string Colours(XElement root) => string.Concat(root.Elements().SelectMany(element => element.Attributes().Where(colour => colour.Name != "id")
        .Select(colour => $"{element.Text("id") ?? "usual"} {colour.Name} {XmlValues.Colour(colour.Value):X8}\n")));
}
