using System.Globalization;

namespace Native;

/// <summary>Colours by name. A name that is missing here is looked up in the palette below.</summary>
sealed class Palette(IReadOnlyDictionary<string, uint> colours, Palette? below = null)
{
    public uint this[string name] => colours.TryGetValue(name, out var colour) ? colour : below?[name] ?? throw new KeyNotFoundException($"there is no colour \"{name}\"");

    /// <summary>
    /// Reads the colours of all sides in a battle, by the name of the side. Each line of the text holds a side, a name and a colour; lines
    /// of the side "usual" count for all.
    /// </summary>
    public static Dictionary<string, Palette> Sides(string text)
    {
        var lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split(' ')).ToLookup(line => line[0], ColourOf);
        var usual = new Palette(new Dictionary<string, uint>(lines["usual"]));
        return lines.Where(side => side.Key != "usual").ToDictionary(side => side.Key, side => new Palette(new Dictionary<string, uint>(side), usual));

        static KeyValuePair<string, uint> ColourOf(string[] line) => new(line[1], uint.Parse(line[2], NumberStyles.HexNumber, CultureInfo.InvariantCulture));
    }
}
