using System.Numerics;
using Bake.Tables;
using SkiaSharp;

namespace Bake;

/// <summary>The map of one campaign chapter: which part of the world it shows, and in which colours.</summary>
sealed record ChapterMap(int Chapter, Vector2 Middle, float Degrees, SKColor Sea, SKColor Land, SKColor Green, SKColor Sand, SKColor Leaves)
{
    public const string File = "maps/chapters.tsv";

    /// <summary>The size of each map in units. The campaign's screen uses the same size.</summary>
    public static readonly SKSize Size = new(1726, 1195);

    public string Name => $"map/{Chapter}";

    /// <summary>How near the land seems: maps of small areas draw their mountains and trees larger.</summary>
    public float Closeness => Math.Clamp(MathF.Pow(14 / Degrees, 0.25f), 0.85f, 1.7f);

    float PerDegree => Size.Width / Degrees;

    /// <summary>
    /// Where a place on earth lies on the map, in units from its middle, to the right and up. The campaign's screen puts its marks there.
    /// </summary>
    public Vector2 Place(Vector2 degrees)
    {
        var away = degrees - Middle;
        return new Vector2(away.X, away.Y / MathF.Cos(Middle.Y * MathF.PI / 180)) * PerDegree;
    }

    /// <summary>Where a place on earth lies on the map, in units from its upper left corner, as the painter needs it.</summary>
    public SKPoint Point(Vector2 degrees)
    {
        var place = Place(degrees);
        return new(Size.Width / 2 + place.X, Size.Height / 2 - place.Y);
    }

    public static IEnumerable<ChapterMap> Read(Kitchen kitchen)
    {
        var known = new HashSet<int>();
        foreach (var row in Sheet.Read(kitchen.Content, File).Rows)
            yield return known.Add(row.Int("chapter")) ? Of(row) : throw row.Fault("the chapter stands there twice");
    }

    static ChapterMap Of(SheetRow row) => new(
        row.Int("chapter"), new(row.Number("east"), row.Number("north")), row.Number("width"),
        Colour(row, "sea"), Colour(row, "land"), Colour(row, "green"), Colour(row, "sand"), Colour(row, "leaves"));

    static SKColor Colour(SheetRow row, string column) => SKColor.TryParse(row[column], out var colour) ? colour : throw row.Fault($"\"{column}\" is no colour");
}
