using System.Globalization;
using System.Xml.Linq;
using Native;

namespace Platform;

/// <summary>The text styles that the interface kit defines, such as "title" or "reading".</summary>
sealed class TextRoles
{
    static readonly TextRole plain = new(new(Face.Text, 17), Colour.White, 0);

    readonly Dictionary<string, TextRole> roles = [];

    public TextRoles(ResourceStore resources, Log log)
    {
        using var stream = resources.Open("interface/kit");
        if (stream == null) return;
        XElement kit;
        try
        {
            kit = XElement.Load(stream);
        }
        catch (System.Xml.XmlException exception)
        {
            log.Error($"{resources.FileOf("interface/kit")}({exception.LineNumber}): {exception.Message}");
            return;
        }
        var colours = kit.Descendants("colour").ToDictionary(static colour => Of(colour, "name"), static colour => Colour.Parse(Of(colour, "value")));
        foreach (var role in kit.Descendants("role"))
        {
            var face = Enum.Parse<Face>(Of(role, "face"), ignoreCase: true);
            var style = new TextStyle(face, Number(role, "size"), Number(role, "spacing"));
            if (!colours.TryGetValue(Of(role, "colour"), out var colour)) log.Error($"interface/kit.xml: the role \"{Of(role, "name")}\" has an unknown colour");
            roles[Of(role, "name")] = new(style, colour, colours.TryGetValue(Of(role, "shadow"), out var shadow) ? shadow.Argb : 0);
        }
    }

    public TextRole this[string name] => roles.GetValueOrDefault(name, plain);

    /// <summary>The style of a role. Templates are also read while no world is running; their text then gets a plain style.</summary>
    public static TextRole Of(string name) => World.Running ? World.Current.TextRoles[name] : plain;

    static string Of(XElement element, string attribute) => element.Attribute(attribute)?.Value ?? "";
    static float Number(XElement element, string attribute) => float.TryParse(Of(element, attribute), CultureInfo.InvariantCulture, out var number) ? number : 0;
}

/// <param name="Shadow">The colour of the shadow below the letters; 0 for none.</param>
readonly record struct TextRole(TextStyle Style, Colour Colour, uint Shadow);
