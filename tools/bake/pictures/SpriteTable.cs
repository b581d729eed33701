using System.Text.RegularExpressions;
using Native;
using SkiaSharp;

namespace Bake;

/// <summary>
/// interface/sprites.tsv: which picture of the kit stands behind each name that tables, templates and code use. outside.tsv beside it does the same
/// for names that only callers outside use.
/// A line's second column is a picture, or several laid upon each other: "emblem-disc.attack + skill/dagger:parchment".
/// After a colon stands the colour of an icon, after a star its size beside the first picture. "{}" stands for any one name, and
/// "{a,b}" makes a line for each, with the name put in for the "{}" of the picture.
/// </summary>
sealed partial class SpriteTable(Kitchen kitchen, InterfaceKit kit)
{
    public const string File = "interface/sprites.tsv", OutsideFile = "interface/outside.tsv";

    readonly Dictionary<string, Drawing> drawings = kit.Pieces().Concat(kit.Icons()).ToDictionary(drawing => drawing.Name);

    readonly Dictionary<string, string> composed = [];

    /// <summary>The names that stand for one picture of the kit without any change.</summary>
    public List<(string Name, string Picture)> Names { get; } = [];

    /// <summary>Pictures that are put together from several, or coloured.</summary>
    public List<Drawing> Composed { get; } = [];

    /// <param name="known">The names of all pictures that have been painted.</param>
    public void Read(IReadOnlyCollection<string> known)
    {
        var all = known.ToHashSet();
        var seen = new HashSet<string>();
        foreach (var row in Rows(kitchen))
        {
            if (!seen.Add(row.Sprite)) kitchen.Fault(row.File, row.Line, $"{row.Sprite} stands here twice");
            else if (row.IsPattern) AddPattern(row, all);
            else if (all.Contains(row.Picture)) Names.Add((row.Sprite, row.Picture));
            else Compose(row);
            all.Add(row.Sprite);
        }
    }

    /// <summary>One line of the table: a name and its picture.</summary>
    public sealed record Row(string File, int Line, string Sprite, string Picture)
    {
        public bool IsPattern => Sprite.Contains("{}", StringComparison.Ordinal);

        /// <summary>The pictures of the kit from which this one is put together, without their states and sides.</summary>
        public IEnumerable<string> Layers => Picture.Split('+').Select(static layer => Layer().Match(layer.Trim()).Groups["name"].Value.Split('.')[0]);
    }

    public static IEnumerable<Row> Rows(Kitchen kitchen) => Rows(kitchen, File).Concat(Rows(kitchen, OutsideFile));

    static IEnumerable<Row> Rows(Kitchen kitchen, string file)
    {
        var number = 0;
        foreach (var line in kitchen.FilesIn(file).SelectMany(System.IO.File.ReadLines))
        {
            number++;
            if (line.Length == 0 || line[0] == '#') continue;
            var cells = line.Split('\t', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (cells.Length == 2)
                foreach (var (sprite, picture) in Listed(cells[0], cells[1])) yield return new(file, number, sprite, picture);
            else kitchen.Fault(file, number, "a line needs a sprite name, a tab and a picture");
        }
    }

    static IEnumerable<(string Sprite, string Picture)> Listed(string sprite, string picture)
    {
        var list = List().Match(sprite);
        if (!list.Success) return [(sprite, picture)];
        return list.Groups[1].Value.Split(',').Select(name => (sprite.Replace(list.Value, name), picture.Replace("{}", name)));
    }

    void AddPattern(Row row, HashSet<string> known)
    {
        var (_, _, sprite, picture) = row;
        var pattern = new Regex($"^{Regex.Escape(picture).Replace(@"\{}", "([^/.]+)")}$");
        var found = known.Select(name => pattern.Match(name)).Where(match => match.Success).ToList();
        if (found.Count == 0) kitchen.Fault(row.File, row.Line, $"no picture is called like {picture}");
        Names.AddRange(found.Select(match => (sprite.Replace("{}", match.Groups[1].Value), match.Value)).Order());
    }

    void Compose(Row row)
    {
        var (file, line, sprite, picture) = row;
        if (composed.TryGetValue(picture, out var same))
        {
            Names.Add((sprite, same));
            return;
        }
        var layers = new List<(Drawing Drawing, SKColor? Colour, float Size)>();
        foreach (var text in picture.Split('+', StringSplitOptions.TrimEntries))
        {
            var layer = Layer().Match(text);
            if (!drawings.TryGetValue(layer.Groups["name"].Value, out var drawing))
            {
                kitchen.Fault(file, line, $"the kit has no picture {layer.Groups["name"].Value}");
                return;
            }
            SKColor? colour = null;
            if (layer.Groups["colour"] is { Success: true, Value: var name })
            {
                if (kit.Colour(name) is not { } known)
                {
                    kitchen.Fault(file, line, $"the kit has no colour {name}");
                    return;
                }
                colour = known;
            }
            layers.Add((drawing, colour, layer.Groups["size"].Success ? XmlValues.Number(layer.Groups["size"].Value) : layers.Count == 0 ? 1 : 0.64f));
        }
        composed.Add(picture, sprite);
        var ground = layers[0].Drawing;
        Composed.Add(ground with
        {
            Name = sprite,
            File = file,
            Line = line,
            Paint = canvas =>
            {
                foreach (var (drawing, colour, size) in layers) Paint(canvas, ground, drawing, colour, size);
            },
        });
    }

    /// <summary>
    /// Paints a picture in the middle of the lowest one. What hangs over the lowest one's edges does not count: an icon on a button sits on
    /// the button's face.
    /// </summary>
    static void Paint(SKCanvas canvas, Drawing ground, Drawing drawing, SKColor? colour, float size)
    {
        var face = new SKRect(ground.Bleed.Left, ground.Bleed.Top, ground.Size.Width - ground.Bleed.Right, ground.Size.Height - ground.Bleed.Bottom);
        var scale = drawing == ground ? 1 : size * Math.Min(face.Width / drawing.Size.Width, face.Height / drawing.Size.Height);
        canvas.Save();
        if (drawing == ground) face = new(0, 0, ground.Size.Width, ground.Size.Height);
        canvas.Translate(face.MidX - drawing.Size.Width * scale / 2, face.MidY - drawing.Size.Height * scale / 2);
        canvas.Scale(scale);
        using var tint = colour is { } wanted ? SKColorFilter.CreateBlendMode(wanted, SKBlendMode.Modulate) : null;
        using var paint = new SKPaint { ColorFilter = tint };
        if (tint != null) canvas.SaveLayer(paint);
        drawing.Paint(canvas);
        if (tint != null) canvas.Restore();
        canvas.Restore();
    }

    [GeneratedRegex(@"\{([^}]+)\}")]
    private static partial Regex List();

    [GeneratedRegex(@"^(?<name>[^:*]+)(:(?<colour>[^*]+))?(\*(?<size>\d*\.?\d+))?$")]
    private static partial Regex Layer();
}
