using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Bake;

/// <summary>How large a portrait will be seen; small heads get a heavier line and lose their fine detail.</summary>
enum PortraitSize { Card, Head, Tiny }

/// <summary>Puts portraits together from the part files; see PORTRAITS.md for the rules the parts follow.</summary>
sealed class PortraitKit
{
    /// <summary>
    /// The kinds of parts in a portrait, each a column of its recipe, in drawing order within one layer, with the frame that places them.
    /// </summary>
    static readonly (string Kind, Frame Frame)[] Kinds =
    [
        ("background", Frame.Card), ("neck", Frame.Card), ("body", Frame.Card), ("cloak", Frame.Card),
        ("collar", Frame.Card), ("head", Frame.Head), ("lines", Frame.Head), ("mark", Frame.Head),
        ("eyes", Frame.Eyes), ("beard", Frame.Jaw), ("mouth", Frame.Mouth), ("moustache", Frame.Mouth),
        ("nose", Frame.Nose), ("brows", Frame.Brows), ("ear", Frame.Head), ("jewel", Frame.Head),
        ("hair", Frame.Head), ("headgear", Frame.Head), ("beside", Frame.Card),
    ];

    static readonly string[] ColourColumns = ["skin", "hair-colour", "iris", "cloth", "trim", "metal", "crest", "ground"];

    static readonly string[] NumberColumns =
    [
        "tilt", "shift", "wide", "tall", "eye-size", "eye-gap", "eye-drop", "eye-slant", "brow-lift", "brow-drop",
        "nose-size", "nose-long", "nose-drop", "mouth-size", "mouth-drop", "mouth-slant",
    ];

    /// <summary>The layers of a portrait from back to front. The top groups of every part file carry these names.</summary>
    static readonly string[] Layers =
    [
        "background", "back", "neck", "body", "cloak", "collar", "behind", "head", "skin", "face", "ear",
        "hair", "headgear", "front",
    ];

    enum Frame { Card, Head, Eyes, Brows, Nose, Mouth, Jaw }

    readonly Dictionary<string, XElement> parts = [];
    readonly Dictionary<string, string[]> palettes = [];

    public PortraitKit(Kitchen kitchen)
    {
        foreach (var file in kitchen.FilesIn("portraits/parts").Where(file => file.EndsWith(".svg", StringComparison.Ordinal)))
            if (kitchen.Xml(file) is { } part) parts[$"{Path.GetFileName(Path.GetDirectoryName(file))}/{Path.GetFileNameWithoutExtension(file)}"] = part;

        foreach (var line in File.ReadLines(Path.Combine(kitchen.Content, "portraits/palettes.txt")))
            if (line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) is [var name, .. var tones] && !name.StartsWith("//", StringComparison.Ordinal))
                palettes[name] = tones;
    }

    /// <summary>All parts of portraits as KIND/NAME, in the order of drawing.</summary>
    public IEnumerable<string> PartNames => Kinds.SelectMany(kind => parts.Keys.Where(part => part.StartsWith(kind.Kind + "/", StringComparison.Ordinal)).Order(StringComparer.Ordinal));

    /// <summary>What is wrong with a choice in a column of a portrait's recipe; <c>null</c> if nothing is.</summary>
    public string? WhyNot(string column, string choice)
    {
        if (column is "name" or "people" || choice == "none") return null;
        if (ColourColumns.Contains(column)) return palettes.ContainsKey(Palette(column, choice)) ? null : $"there is no palette {Palette(column, choice)}";
        if (NumberColumns.Contains(column)) return double.TryParse(choice, CultureInfo.InvariantCulture, out _) ? null : $"{column} takes a number, not \"{choice}\"";
        if (Kinds.All(kind => kind.Kind != column)) return $"there is no column {column}";
        return parts.ContainsKey($"{column}/{choice}") ? null : $"there is no part {column}/{choice}";
    }

    static string Palette(string column, string choice) => $"{column.Replace("-colour", "")}.{choice}";

    /// <summary>The portrait as one SVG text.</summary>
    public string Compose(Recipe recipe, PortraitSize size)
    {
        var colours = Colours(recipe);
        colours["line"] = size switch { PortraitSize.Card => "2.6", PortraitSize.Head => "3.6", _ => "5" };
        colours["thin"] = size switch { PortraitSize.Card => "1.8", PortraitSize.Head => "2.6", _ => "4" };

        var head = Part("head", recipe.Text("head"));
        var hidden = Part("headgear", recipe.Text("headgear"))?.Attribute("data-hides")?.Value.Split(' ') ?? [];
        var outline = (string?)head!.Descendants().First(e => (string?)e.Attribute("id") == "head-form").Attribute("d");
        var svg = new StringBuilder($"<clipPath id=\"clip-head\"><path d=\"{outline}\"/></clipPath>\n");
        var headFrame = HeadFrame(recipe);
        var next = 0;
        foreach (var layer in Layers)
        {
            foreach (var (kind, frame) in Kinds)
            {
                if (Part(kind, recipe.Text(kind)) is not { } part) continue;
                foreach (var group in part.Elements().Where(g => (string?)g.Attribute("id") == layer))
                {
                    if (hidden.Contains($"{kind}.{layer}")) continue;
                    var cut = layer == "skin" ? " clip-path=\"url(#clip-head)\"" : ""; // on the face: cut to the outline of the head
                    svg.Append($"<g id=\"{kind}-{layer}\" transform=\"{(frame == Frame.Card ? "" : headFrame)}\"{cut}>");
                    foreach (var place in Places(layer == "skin" && frame == Frame.Jaw ? Frame.Head : frame, recipe, head, size))
                    {
                        var prefix = $"p{next++}-";
                        var drawn = new StringBuilder();
                        foreach (var child in group.Elements()) Draw(child, drawn, size, ref next);
                        svg.Append($"<g transform=\"{place}\">")
                            .Append(Regex.Replace(drawn.ToString(), @"(\bid=""|url\(#)(?!clip)", "$1" + prefix)).Append("</g>");
                    }
                    svg.Append("</g>\n");
                }
            }
            if (layer == "skin")
                svg.Append($"<path id=\"head-line\" transform=\"{headFrame}\" d=\"{outline}\" fill=\"none\" stroke=\"$ink\" stroke-width=\"$line\" stroke-linejoin=\"round\"/>\n");
        }
        var body = Regex.Replace(svg.ToString(), @"\$([a-z]+(-[a-z]+)*)", m =>
            colours.TryGetValue(m.Groups[1].Value, out var c) ? c : throw new InvalidDataException($"no palette has the colour {m.Value}"));

        return $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"{Box(recipe, size)}\">\n{body}</svg>";
    }

    /// <summary>The part of a general's card that is shown. Round heads become a little smaller to make room for tall headgear and hair.</summary>
    string Box(Recipe recipe, PortraitSize size)
    {
        if (size == PortraitSize.Card) return "0 0 240 300";
        var room = ((string[])["headgear", "hair"]).Max(kind => (double?)Part(kind, recipe.Text(kind))?.Attribute("data-room") ?? 0);
        var (left, top, side) = size == PortraitSize.Head ? (22, 20, 194) : (30, 30, 178);
        return $"{N(left - room / 4)} {N(top - room)} {N(side + room)} {N(side + room)}";
    }

    XElement? Part(string kind, string name) => name == "none" ? null : parts[$"{kind}/{name}"];

    Dictionary<string, string> Colours(Recipe recipe)
    {
        var colours = new Dictionary<string, string>();
        foreach (var column in ColourColumns.Append("fixed"))
        {
            var palette = Palette(column, recipe.Text(column, "plain"));
            foreach (var tone in palettes.GetValueOrDefault(palette) ?? throw new InvalidDataException($"there is no palette {palette}"))
            {
                var pair = tone.Split('=');
                colours[pair[0]] = pair[1];
            }
        }
        return colours;
    }

    static string N(double n) => Math.Round(n, 3).ToString(CultureInfo.InvariantCulture);

    static (double X, double Y) Anchor(XElement part, string name)
    {
        var dot = part.Descendants().First(e => (string?)e.Attribute("id") == "at-" + name);
        return ((double)dot.Attribute("cx")!, (double)dot.Attribute("cy")!);
    }

    /// <summary>
    /// How the head sits on the neck: it turns and grows about the top of the neck. Every head is drawn four per cent larger than its
    /// parts.
    /// </summary>
    static string HeadFrame(Recipe r) =>
        $"translate({N(128 + r.Number("shift", 0))} 209) rotate({N(r.Number("tilt", 0))}) " +
        $"scale({N(1.04 * r.Number("wide", 1))} {N(1.04 * r.Number("tall", 1))}) translate(-128 -200)";

    /// <summary>Where a part is put within its frame: once, or twice for eyes and brows (far one first).</summary>
    static IEnumerable<string> Places(Frame frame, Recipe r, XElement head, PortraitSize size)
    {
        static string At((double X, double Y) a, double dx, double dy, double turn, double sx, double sy) =>
            $"translate({N(a.X + dx)} {N(a.Y + dy)}) rotate({N(turn)}) scale({N(sx)} {N(sy)})";

        var eye = r.Number("eye-size", 1) * (size == PortraitSize.Tiny ? 1.15 : 1);
        var (gap, drop) = (r.Number("eye-gap", 0), r.Number("eye-drop", 0));
        switch (frame)
        {
            case Frame.Card or Frame.Head: yield return ""; break;
            case Frame.Eyes:
                yield return At(Anchor(head, "eye-far"), -gap * 0.6, drop, 0, -0.82 * eye, eye);
                yield return At(Anchor(head, "eye-near"), gap, drop, r.Number("eye-slant", 0), eye, eye);
                break;
            case Frame.Brows:
                var lift = r.Number("brow-lift", 0); // one brow higher than the other
                var brow = r.Number("brow-drop", 0);
                yield return At(Anchor(head, "eye-far"), -gap * 0.6, drop + brow + lift / 2, 0, -0.8, 1);
                yield return At(Anchor(head, "eye-near"), gap, drop + brow - lift / 2, -lift, 1, 1);
                break;
            case Frame.Nose:
                yield return At(Anchor(head, "nose"), 0, r.Number("nose-drop", 0), 0, r.Number("nose-size", 1), r.Number("nose-size", 1) * r.Number("nose-long", 1));
                break;
            case Frame.Mouth:
                yield return At(Anchor(head, "mouth"), 0, r.Number("mouth-drop", 0), r.Number("mouth-slant", 0), r.Number("mouth-size", 1), r.Number("mouth-size", 1));
                break;
            case Frame.Jaw: // beards are drawn for the head "oval" and stretched to the jaw of the chosen head
                var (mouth, chin, far, near) = (Anchor(head, "mouth"), Anchor(head, "chin"), Anchor(head, "jaw-far"), Anchor(head, "jaw-near"));
                var sx = (near.X - far.X) / (156 - 82);
                var sy = (chin.Y - mouth.Y) / (194 - 170);
                yield return $"translate({N(far.X)} {N(mouth.Y)}) scale({N(sx)} {N(sy)}) translate(-82 -170)";
                break;
        }
    }

    /// <summary>
    /// Copies an element of a part's drawing. In a group whose first shape is named "...-form" that shape clips everything after it and
    /// gets the ink line on top, so that the line has one weight everywhere.
    /// </summary>
    static void Draw(XElement e, StringBuilder to, PortraitSize size, ref int next)
    {
        var id = (string?)e.Attribute("id") ?? "";
        if (id.StartsWith("at-") || (size == PortraitSize.Tiny && id.StartsWith("fine-"))) return;

        var name = e.Name.LocalName;
        var children = e.Elements().ToList();
        to.Append('<').Append(name);
        foreach (var a in e.Attributes().Where(a => !a.IsNamespaceDeclaration)) to.Append($" {a.Name.LocalName}=\"{a.Value}\"");
        if (children.Count == 0) { to.Append("/>"); return; }
        to.Append('>');
        if (name == "g" && ((string?)children[0].Attribute("id"))?.EndsWith("-form") == true)
        {
            var form = children[0];
            var shape = $"d=\"{(string?)form.Attribute("d")}\"";
            var clip = $"clip{next++}";
            to.Append($"<clipPath id=\"{clip}\"><path {shape}/></clipPath><path {shape} fill=\"{(string?)form.Attribute("fill")}\"/><g clip-path=\"url(#{clip})\">");
            foreach (var child in children.Skip(1)) Draw(child, to, size, ref next);
            to.Append($"</g><path {shape} fill=\"none\" stroke=\"{(string?)form.Attribute("stroke") ?? "$ink"}\" stroke-width=\"$line\" stroke-linejoin=\"round\"/>");
        }
        else
            foreach (var child in children) Draw(child, to, size, ref next);
        to.Append($"</{name}>");
    }
}
