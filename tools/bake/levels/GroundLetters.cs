using System.Globalization;
using System.Xml;

namespace Bake.Levels;

/// <summary>The letters in a level's map and the terrains that they stand for.</summary>
sealed class GroundLetters
{
    static readonly Dictionary<string, char> ways = new() { [""] = ' ', ["road"] = '=', ["river"] = '|', ["bridge"] = '#' };

    readonly Dictionary<char, string> grounds = [];
    readonly Dictionary<(string Ground, char Way), int> terrains = [];

    public GroundLetters(Kitchen kitchen)
    {
        const string file = "board/terrain.xml";
        var root = kitchen.NeededXml(file);
        foreach (var kind in root.Elements("kind")) grounds[kind.Attribute("sign")!.Value[0]] = kind.Attribute("id")!.Value;
        foreach (var tile in root.Elements("tile"))
        {
            if (!int.TryParse(tile.Attribute("terrain")?.Value, CultureInfo.InvariantCulture, out var terrain))
                throw new ContentFault(file, ((IXmlLineInfo)tile).LineNumber, "a tile needs the number of its terrain");
            var way = tile.Attribute("sign")?.Value[0] ?? ways[tile.Attribute("way")?.Value ?? ""];
            terrains.TryAdd((tile.Attribute("ground")!.Value, way), terrain);
        }
    }

    /// <summary>The id of a terrain in the unit table; <c>null</c> if no terrain looks like this.</summary>
    public int? TerrainOf(char ground, char way) => grounds.TryGetValue(ground, out var kind) && terrains.TryGetValue((kind, way), out var id) ? id : null;
}
