using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using Native;
using SkiaSharp;
using Svg.Skia;

namespace Bake;

/// <summary>
/// The interface kit as drawings. A piece is called after its file ("button-plain"), an icon after folder and file ("value/attack"), a full
/// picture "picture/title". States and side colours follow a dot: "button-plain.hover", "pennant.blue". An icon of one colour is white, so
/// that each screen can give it a colour; if an icon is also painted, the white one is called "wood.glyph".
/// </summary>
sealed class InterfaceKit
{
    public static readonly string[] Sides = ["red", "blue", "green", "purple", "gold", "white", "grey"];

    public const string Index = "interface/kit.xml";

    readonly Kitchen kitchen;
    readonly Dictionary<string, string> colours;
    readonly Dictionary<string, XElement> pieces;

    public InterfaceKit(Kitchen kitchen)
    {
        this.kitchen = kitchen;
        var index = kitchen.NeededXml(Index);
        colours = ByName(index, "colours").ToDictionary(colour => colour.Key,
            colour => SKColor.TryParse(Text(colour.Value, "value"), out _) ? Text(colour.Value, "value") : throw Fault(colour.Value, "the value is no colour; write #RRGGBB"));
        Digits = [.. index.Element("digits")!.Elements()];
        pieces = ByName(index, "pieces");
    }

    static Dictionary<string, XElement> ByName(XElement index, string list)
    {
        var named = new Dictionary<string, XElement>();
        foreach (var element in index.Element(list)!.Elements())
            if (!named.TryAdd(Text(element, "name"), element)) throw Fault(element, "the name stands there twice");
        return named;
    }

    /// <summary>The sheets of digits, as the kit's index describes them.</summary>
    public IReadOnlyList<XElement> Digits { get; }

    public SKColor? Colour(string name) => SKColor.TryParse(colours.GetValueOrDefault(name, name), out var colour) ? colour : null;

    public SKColor NeededColour(string name) => Colour(name) ?? throw NoColour(name);

    static ContentFault NoColour(string name) => new(Index, 1, $"the kit has no colour \"{name}\"");

    public IEnumerable<Drawing> Pieces() => Files("pieces").SelectMany(file =>
    {
        var name = NameOf(file);
        if (!pieces.TryGetValue(name, out var piece))
        {
            kitchen.Fault(Index, 1, $"the piece {name} is not listed");
            return [];
        }
        var (slice, bleed) = (Borders(piece, "slice"), Borders(piece, "bleed"));
        var pivot = Numbers(piece, "pivot") is [var x, var y] ? new Vector2(x, y) : new(0.5f, 0.5f);
        return Looks(name, file, "ink").Select(drawing => drawing with { Slice = slice, Bleed = bleed, Pivot = pivot });
    });

    // Icons are drawn 32 units high and shown at 20 to 40, so they are painted a little sharper.
    public IEnumerable<Drawing> Icons() => Files("icons").SelectMany(file =>
        Looks(NameOf(file), file, "#FFFFFF")
            .Select(drawing => drawing with { Sharpness = 1.25f }));

    public IEnumerable<Drawing> Pictures() => Files("pictures").SelectMany(file => Looks(NameOf(file), file, "ink"));

    /// <summary>The name of the picture that a file holds.</summary>
    public static string NameOf(string file)
    {
        var (folder, name) = (Path.GetFileName(Path.GetDirectoryName(file)), Path.GetFileNameWithoutExtension(file));
        return folder switch { "pieces" => name, "pictures" => $"picture/{name}", _ => $"{folder}/{name}" };
    }

    IEnumerable<string> Files(string folder) => kitchen.FilesIn($"interface/{folder}").Where(file => file.EndsWith(".svg", StringComparison.Ordinal));

    /// <summary>All pictures that a file holds: its states, its side colours, painted and in one colour.</summary>
    IEnumerable<Drawing> Looks(string name, string file, string ink)
    {
        if (kitchen.Xml(file) is not { } art) yield break;
        Drawing Look(string look, XElement shapes) => Draw(name + look, file, shapes, ink);

        var ids = art.Descendants().Select(e => Text(e, "id")).ToHashSet();
        var states = ids.Where(id => id.StartsWith("state-", StringComparison.Ordinal)).Select(id => id["state-".Length..]).Order(StringComparer.Ordinal);
        yield return Look("", Only(art, "normal", painted: true));
        foreach (var state in states.Where(state => state != "normal")) yield return Look("." + state, Only(art, state, painted: true));
        if (ids.Contains("paint")) yield return Look(".glyph", Only(art, "normal", painted: false));
        if (!ids.Contains("cloth")) yield break;
        foreach (var side in Sides) yield return Look("." + side, Dressed(Only(art, "normal", painted: true), side));
    }

    /// <summary>Copies a drawing with only one of its states, and with only one of the groups "paint" and "glyph" if it has both.</summary>
    static XElement Only(XElement art, string state, bool painted)
    {
        var copy = new XElement(art);
        foreach (var group in copy.Descendants().Where(e => Text(e, "id").StartsWith("state-", StringComparison.Ordinal)).ToList())
            Keep(group, Text(group, "id") == "state-" + state);
        if (copy.Elements().Any(e => Text(e, "id") == "paint"))
            foreach (var group in copy.Elements().Where(e => Text(e, "id") is "paint" or "glyph").ToList())
                Keep(group, Text(group, "id") == "paint" == painted);
        return copy;
    }

    static void Keep(XElement group, bool wanted)
    {
        if (wanted) group.SetAttributeValue("opacity", null);
        else group.Remove();
    }

    XElement Dressed(XElement art, string side)
    {
        foreach (var cloth in art.Descendants().Where(e => Text(e, "id") is "cloth" or "cloth-shade"))
        {
            var name = Text(cloth, "id") == "cloth" ? side : side + "-shade";
            cloth.SetAttributeValue("fill", colours.GetValueOrDefault(name) ?? throw NoColour(name));
        }
        return art;
    }

    Drawing Draw(string name, string file, XElement shapes, string ink) =>
        Svg.Draw(name, Path.GetRelativePath(kitchen.Content, file), shapes.ToString().Replace("currentColor", colours.GetValueOrDefault(ink, ink)));

    static string Text(XElement element, string name) => (string?)element.Attribute(name) ?? "";

    static Insets Borders(XElement piece, string name) => Numbers(piece, name) switch
    {
        [] => default,
        [var all] => new(all, all, all, all),
        [var left, var top, var right, var bottom] => new(left, top, right, bottom),
        _ => throw Fault(piece, $"{name} takes one number or four"),
    };

    static float[] Numbers(XElement piece, string name) =>
        [.. Text(piece, name).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(text => Number(piece, text))];

    static float Number(XElement piece, string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw Fault(piece, $"\"{text}\" is no number");

    static ContentFault Fault(XElement at, string reason) => new(Index, ((IXmlLineInfo)at).LineNumber, $"{Text(at, "name")}: {reason}");
}
