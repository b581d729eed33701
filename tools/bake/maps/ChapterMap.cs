using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>One chapter's piece of the world: what it shows, and in which colours.</summary>
sealed record ChapterMap(int Chapter, Vector2 Middle, float Degrees, SKColor Sea, SKColor Land, SKColor Green, SKColor Sand, SKColor Leaves)
{
    public const string File = "maps/chapters.tsv";

    /// <summary>In units. The campaign's screen reckons with it.</summary>
    public static readonly SKSize Size = new(1726, 1195);

    public string Name => $"map/{Chapter}";

    float PerDegree => Size.Width / Degrees;

    /// <summary>A place on earth, in units from the map's middle, to the right and up: where the campaign's screen puts its marks.</summary>
    public Vector2 Place(Vector2 degrees)
    {
        var away = degrees - Middle;
        return new Vector2(away.X, away.Y / MathF.Cos(Middle.Y * MathF.PI / 180)) * PerDegree;
    }

    /// <summary>The same from the upper left corner, down: where the painter draws it.</summary>
    public SKPoint Point(Vector2 degrees)
    {
        var place = Place(degrees);
        return new(Size.Width / 2 + place.X, Size.Height / 2 - place.Y);
    }

    public static IEnumerable<ChapterMap> Read(Kitchen kitchen)
    {
        var number = 0;
        foreach (var line in System.IO.File.ReadLines(Path.Combine(kitchen.Content, File)))
        {
            number++;
            if (line.Length == 0 || !char.IsAsciiDigit(line[0])) continue;
            var cells = line.Split('\t');
            if (cells.Length == 9 && cells[..4].All(cell => float.TryParse(cell, CultureInfo.InvariantCulture, out _)) && cells[4..].All(cell => SKColor.TryParse(cell, out _)))
                yield return new((int)Number(0), new(Number(1), Number(2)), Number(3), Colour(4), Colour(5), Colour(6), Colour(7), Colour(8));
            else kitchen.Fault(File, number, "a line needs four numbers and five colours");

            float Number(int cell) => float.Parse(cells[cell], CultureInfo.InvariantCulture);
            SKColor Colour(int cell) => SKColor.Parse(cells[cell]);
        }
    }
}
