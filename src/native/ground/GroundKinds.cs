using System.Xml.Linq;
using SkiaSharp;

namespace Native;

/// <summary>The kinds of ground that the game's content names, in the order in which they are painted over each other.</summary>
public sealed class GroundKinds
{
    readonly Dictionary<string, GroundKind> kinds;
    readonly Dictionary<int, (GroundKind, Runs)> terrains;
    readonly Dictionary<char, GroundKind> signs;

    /// <param name="folder">The folder with the game's resources.</param>
    public GroundKinds(string folder)
    {
        var root = OwnFile.Read(Path.Combine(folder, "board", "terrain.xml"), XElement.Load);
        All = [.. root.Elements("kind").Select(GroundKind.Read)];
        kinds = All.ToDictionary(kind => kind.Name);
        signs = root.Elements("kind").Zip(All).ToDictionary(kind => ((string)kind.First.Attribute("sign")!)[0], kind => kind.Second);
        Varieties = [.. root.Elements("variety").Select((variety, order) => new GroundVariety(this[(string)variety.Attribute("ground")!], this[(string)variety.Attribute("shown")!],
            (float)variety.Attribute("above")!, (float?)variety.Attribute("wave") ?? 3, (string?)variety.Attribute("beside") == "building", 500 + order * 10))];
        terrains = root.Elements("tile").ToDictionary(tile => (int)tile.Attribute("terrain")!, tile => (this[(string)tile.Attribute("ground")!],
            (string?)tile.Attribute("way") is { } way ? Enum.Parse<Runs>(way, ignoreCase: true) : Runs.Nothing));
    }

    internal GroundKind[] All { get; }

    /// <summary>Other looks that some tiles may have. A tile shows the first one that fits it.</summary>
    internal GroundVariety[] Varieties { get; }

    internal (GroundKind Ground, Runs Way) OfTerrain(int id) => terrains.TryGetValue(id, out var found) ? found : (this["plain"], Runs.Nothing);

    /// <summary>The ground that a letter stands for, as in the files of levels; "=" is a road and "|" a river.</summary>
    internal (GroundKind Ground, Runs Way) OfSign(char sign) => sign switch
    {
        '=' => (this["plain"], Runs.Road),
        '|' => (this["plain"], Runs.River),
        _ => (signs.TryGetValue(sign, out var found) ? found : throw new KeyNotFoundException($"there is no ground with the letter \"{sign}\""), Runs.Nothing),
    };

    internal GroundKind this[string name] => kinds.TryGetValue(name, out var kind) ? kind : throw new KeyNotFoundException($"there is no ground \"{name}\"");
}

/// <summary>Another look for some tiles of a ground that would be dull in large pieces. It changes no rule of the game.</summary>
/// <param name="Above">How rare this look is: from -1, on all tiles, to 1, on none.</param>
/// <param name="Wave">How many tiles wide the pieces with this look are, roughly.</param>
sealed record GroundVariety(GroundKind Ground, GroundKind Shown, float Above, float Wave, bool BesideBuildings, int Salt)
{
    public bool Fits(GroundPlan plan, int column, int row)
    {
        if (Chance.Smooth((column + (row & 1) * 0.5f) / Wave, row * 0.87f / Wave, Salt) < Above) return false;
        if (!BesideBuildings) return true;
        if (plan.WayAt(column, row) != Runs.Nothing) return false;
        for (var side = 0; side < 6; side++)
            if (Hex.Neighbour(column, row, side) is var (c, r) && plan.BuiltAt(c, r)) return true;
        return false;
    }
}

/// <param name="Order">The kind's position in the content's list: later kinds are painted over earlier ones.</param>
sealed record GroundKind(string Name, int Order, bool Water, SKColor Colour, SKColor Light, SKColor Shade, GroundObjects[] Objects)
{
    public static GroundKind Read(XElement kind, int order) => new((string)kind.Attribute("id")!, order, (string?)kind.Attribute("water") == "yes",
        Tone(kind, "colour"), Tone(kind, "light"), Tone(kind, "shade"), [.. kind.Elements("objects").Select(GroundObjects.Read)]);

    static SKColor Tone(XElement kind, string name) => SKColor.Parse((string)kind.Attribute(name)!);
}

/// <summary>Things that stand or lie on a kind of ground.</summary>
/// <param name="Place">Where the things are: "scatter" over the whole area, one at each "centre" of a tile, or one at each "joint" between two tiles of this kind.</param>
/// <param name="Flat">True when the things are painted into the ground, which costs nothing in a frame.</param>
/// <param name="Tint">The colour that upright things are multiplied with, so that hills of sand need no drawings of their own.</param>
sealed record GroundObjects(string[] Art, string Place, bool Flat, float Step, float Chance, float Up, uint Tint)
{
    public static GroundObjects Read(XElement objects) => new([.. ((string)objects.Attribute("art")!).Split(' ').Select(name => "terrain/" + name)],
        (string)objects.Attribute("place")!, (string?)objects.Attribute("flat") == "yes",
        (float?)objects.Attribute("step") ?? 1, (float?)objects.Attribute("chance") ?? 1, (float?)objects.Attribute("up") ?? 0,
        (string?)objects.Attribute("tint") is { } tint ? (uint)SKColor.Parse(tint) : Painter.White);
}
