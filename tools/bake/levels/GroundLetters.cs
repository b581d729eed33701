using System.Globalization;
using System.Xml;

namespace Bake.Levels;

/// <summary>The letters of a map and the terrains that they stand for.</summary>
sealed class GroundLetters
{
    static readonly Dictionary<char, string> ways = new() { [' '] = "", ['='] = "road", ['|'] = "river", ['#'] = "bridge" };

    readonly Dictionary<char, string> grounds = [];
    readonly Dictionary<(string Ground, string Way), int> terrains = [];

    public GroundLetters(Kitchen kitchen)
    {
        const string file = "board/terrain.xml";
        var root = kitchen.NeededXml(file);
        foreach (var kind in root.Elements("kind")) grounds[kind.Attribute("sign")!.Value[0]] = kind.Attribute("id")!.Value;
        foreach (var tile in root.Elements("tile")) terrains.TryAdd((tile.Attribute("ground")!.Value, tile.Attribute("way")?.Value ?? ""), int.TryParse(tile.Attribute("terrain")?.Value, CultureInfo.InvariantCulture, out var terrain) ? terrain : throw new ContentFault(file, ((IXmlLineInfo)tile).LineNumber, "a tile needs the number of its terrain"));
    }

    /// <summary>The terrain's id in the unit table, or none where nothing looks so.</summary>
    public int? TerrainOf(char ground, char way) =>
        grounds.TryGetValue(ground, out var kind) && ways.TryGetValue(way, out var runs) && terrains.TryGetValue((kind, runs), out var id) ? id : null;
}
