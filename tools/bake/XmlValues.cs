/*
 * The attribute readers go through Text, so a missing attribute yields null, no words, false or a
 * default, while Needed and text that cannot be parsed end in a BakeException.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Bake;

/// <summary>Reads attributes of XML elements as the art kits write them.</summary>
static class XmlValues
{
    /// <summary>
    /// The element may be null too, so a search that found nothing can be read directly, as
    /// FigureReader does with the parent of a root bone.
    /// </summary>
    public static string? Text(this XElement? element, string name) => (string?)element?.Attribute(name);

    public static string Needed(this XElement element, string name) =>
        element.Text(name) ?? throw new BakeException($"<{element.Name.LocalName} id=\"{element.Text("id")}\"> needs \"{name}\"");

    public static string[] Words(this XElement? element, string name) => (element.Text(name) ?? "").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    public static bool Yes(this XElement element, string name) => element.Text(name) == "yes";

    /// <summary>
    /// The default stands in only for a missing attribute; one that is present but empty throws.
    /// </summary>
    public static float Number(this XElement? element, string name, float otherwise = 0) =>
        element.Text(name) is not { } text ? otherwise : Number(text);

    /// <summary>
    /// The invariant culture keeps "0.5" one half on machines that write a decimal comma.
    /// </summary>
    public static float Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
        ? number : throw new BakeException($"\"{text}\" is no number");

    /// <summary>Turns "#RRGGBB" into 0xFFRRGGBB.</summary>
    public static uint Colour(string text) => text.Length == 7 && text[0] == '#' && uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var colour)
        ? 0xFF000000 | colour : throw new BakeException($"\"{text}\" is no colour; write #RRGGBB");
}
