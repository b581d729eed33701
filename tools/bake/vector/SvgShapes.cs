/*
 * Flattens a tree of SVG elements into a list of shapes, each with its outline already placed and
 * its colours resolved. The constructor must come first, because it collects the gradients that
 * Colour later looks up by id. Add then walks down the tree, handing style and matrix from parent
 * to child, and appends shapes in the order of the document. A reader gathers the shapes of one
 * drawing only, so Whole makes one reader and Groups one for each group. Faults leave as a
 * BakeException for the caller to report.
 */
using System.Xml.Linq;
using Native;
using SkiaSharp;

namespace Bake;

/// <summary>
/// Reads the part of SVG that the art kits keep to: paths, basic shapes, groups, transforms, one-colour fills, opacity, and gradients
/// from top to bottom. Anything else is a fault, so that no picture loses a piece in silence.
/// </summary>
sealed class SvgShapes
{
    /// <summary>
    /// Groups and gradients are found only under this namespace. A "g" without it is taken for a
    /// shape, and Path refuses it.
    /// </summary>
    static readonly XNamespace svg = "http://www.w3.org/2000/svg";
    readonly Dictionary<string, Tone> named = [];
    readonly List<Shape> shapes = [];

    SvgShapes(XElement root)
    {
        foreach (var gradient in root.Elements(svg + "defs").Elements(svg + "linearGradient"))
        {
            var stops = gradient.Elements(svg + "stop").ToArray();
            var id = gradient.Needed("id");
            // A gradient with a single stop is a colour with a name, which the game may replace.
            named[id] = stops.Length == 1 ? new(0, id) : new(0, "", [.. stops.Select(FadeAt)]);
            // A named colour has no direction, so this matters only with several stops: x1 and x2
            // must be 0, and y2 must be 1.
            var runsDown = (gradient.Number("x1"), gradient.Number("x2"), gradient.Number("y2")) == (0, 0, 1);
            if (stops.Length > 1 && !runsDown) throw new BakeException($"the gradient \"{id}\" must run from top to bottom");
        }

        static Fade FadeAt(XElement stop) => new(stop.Number("offset"), WithAlpha(XmlValues.Colour(stop.Needed("stop-color")), stop.Number("stop-opacity", 1)));
    }

    /// <summary>Reads a whole SVG file as one drawing.</summary>
    public static VectorDrawing Whole(string name, XElement root)
    {
        if (root.Words("viewBox") is not [var left, var top, var width, var height]) throw new BakeException("the picture needs a viewBox");
        var reader = new SvgShapes(root);
        // The constructor has already read the defs, and Path would refuse them as an unknown
        // shape.
        foreach (var child in root.Elements().Where(child => child.Name != svg + "defs")) reader.Add(child, new(), SKMatrix.Identity);
        return new(name, (XmlValues.Number(left), XmlValues.Number(top), XmlValues.Number(width), XmlValues.Number(height)), [.. reader.shapes]);
    }

    /// <summary>Reads each group of an SVG sheet as a drawing. The group's own transform only lays it out on the sheet.</summary>
    public static IEnumerable<VectorDrawing> Groups(XElement root)
    {
        foreach (var group in root.Elements(svg + "g"))
        {
            // The group itself does not go through Add, which would apply its transform. Its style
            // is therefore taken over by hand, and its children start from the identity.
            var reader = new SvgShapes(root);
            var style = new Style().With(group);
            foreach (var child in group.Elements()) reader.Add(child, style, SKMatrix.Identity);
            yield return new(group.Needed("id"), default, [.. reader.shapes]);
        }
    }

    /// <summary>
    /// The defaults are SVG's own: black fill, no stroke, width 1. What an element does not set
    /// comes from its parent. Round stays on for everything below the element that sets it.
    /// </summary>
    sealed record Style(string Fill = "#000000", string Stroke = "none", float Width = 1, bool Round = false, string Dash = "")
    {
        public Style With(XElement element) => new(element.Text("fill") ?? Fill, element.Text("stroke") ?? Stroke, element.Number("stroke-width", Width),
            Round || element.Text("stroke-linecap") == "round" || element.Text("stroke-linejoin") == "round", element.Text("stroke-dasharray") ?? Dash);
    }

    void Add(XElement element, Style style, SKMatrix matrix)
    {
        style = style.With(element);
        // The element's own transform acts before those of its parents: within translate(10,0), a
        // child with scale(2) takes x = 3 to 6 and then to 16.
        if (element.Text("transform") is { } transform) matrix = matrix.PreConcat(Transform(transform));
        if (element.Name == svg + "g")
        {
            // A group leaves only its separate shapes behind, so nothing remains that could fade
            // as a whole.
            if (element.Text("opacity") != null) throw new BakeException("give opacity to shapes, not to groups");
            foreach (var child in element.Elements()) Add(child, style, matrix);
            return;
        }
        using var path = Path(element);
        using var placed = new SKPath(path);
        placed.Transform(matrix);
        shapes.Add(new(placed.ToSvgPathData(), Colour(style.Fill), Colour(style.Stroke), style.Width, style.Round,
            [.. style.Dash.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(XmlValues.Number)], element.Number("opacity", 1)));
    }

    /// <summary>
    /// Gives the outline in the element's own coordinates, before any transform. The caller owns
    /// the path and disposes of it.
    /// </summary>
    static SKPath Path(XElement element)
    {
        if (element.Name.LocalName == "path") return SKPath.ParseSvgPathData(element.Needed("d")) ?? throw new BakeException($"the path \"{element.Text("id")}\" cannot be read");
        using var builder = new SKPathBuilder();
        var (x, y) = (element.Number("cx"), element.Number("cy"));
        switch (element.Name.LocalName)
        {
            case "circle": builder.AddCircle(x, y, element.Number("r")); break;
            case "ellipse": builder.AddOval(new SKRect(x - element.Number("rx"), y - element.Number("ry"), x + element.Number("rx"), y + element.Number("ry"))); break;
            case "polygon":
                // Numbers are taken in pairs: "0,0 10,0 10,5" gives three corners, and the last is
                // joined to the first.
                var numbers = element.Needed("points").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(XmlValues.Number).ToArray();
                builder.AddPoly([.. numbers.Chunk(2).Select(pair => new SKPoint(pair[0], pair[1]))], true);
                break;
            default: throw new BakeException($"<{element.Name.LocalName}> is not known; write paths, circles, ellipses and polygons");
        }
        return builder.Detach();
    }

    /// <summary>
    /// The count of numbers chooses the case: "rotate(90)" turns about the origin, "rotate(90 5 5)"
    /// about the point (5, 5). A single number for translate moves along x only.
    /// </summary>
    static SKMatrix Transform(string text)
    {
        var open = text.IndexOf('(');
        var numbers = text[(open + 1)..text.LastIndexOf(')')].Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(XmlValues.Number).ToArray();
        return (text[..open], numbers) switch
        {
            ("translate", [var x, var y]) => SKMatrix.CreateTranslation(x, y),
            ("translate", [var x]) => SKMatrix.CreateTranslation(x, 0),
            ("rotate", [var turn]) => SKMatrix.CreateRotationDegrees(turn),
            ("rotate", [var turn, var x, var y]) => SKMatrix.CreateRotationDegrees(turn, x, y),
            ("scale", [var size]) => SKMatrix.CreateScale(size, size),
            ("scale", [var x, var y]) => SKMatrix.CreateScale(x, y),
            _ => throw new BakeException($"the transform \"{text}\" is not known; write translate, rotate or scale"),
        };
    }

    /// <summary>
    /// "none" becomes a tone with no alpha, and "url(#sky)" is cut down to "sky" and looked up
    /// among the gradients.
    /// </summary>
    Tone Colour(string text)
    {
        if (text == "none") return new(0);
        if (!text.StartsWith("url(#", StringComparison.Ordinal)) return new(XmlValues.Colour(text));
        return named.TryGetValue(text[5..^1], out var tone) ? tone : throw new BakeException($"the colour {text} is not among the file's defs");
    }

    /// <summary>
    /// Replaces the top byte, which holds the alpha. The product is cut, not rounded: 0.5 gives
    /// 127, so 0xFF112233 becomes 0x7F112233.
    /// </summary>
    static uint WithAlpha(uint colour, float alpha) => colour & 0xFFFFFF | (uint)(alpha * 255) << 24;
}
