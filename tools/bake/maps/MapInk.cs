using SkiaSharp;

namespace Bake;

/// <summary>Colours, brushes and pens of the maps.</summary>
static class MapInk
{
    public static readonly SKColor Ink = SKColor.Parse("#3E2A1C"), Paper = SKColor.Parse("#F0E4C8"),
        RockShade = SKColor.Parse("#8E7A5C"), Snow = SKColor.Parse("#FBF6E8");

    public static SKPaint Fill(SKColor colour) => new() { Color = colour, IsAntialias = true };

    public static SKPaint Line(SKColor colour, float width) => new()
    {
        Color = colour, IsAntialias = true, IsStroke = true, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round,
    };

    /// <summary>A wet brush, whose colour runs out at the edges.</summary>
    public static SKPaint Wash(SKColor colour, float softness) => new() { Color = colour, IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness) };

    public static SKColor Lighter(SKColor colour, float part) => Mixed(colour, Paper, part);
    public static SKColor Darker(SKColor colour, float part) => Mixed(colour, Ink, part);

    public static SKColor Mixed(SKColor a, SKColor b, float part) =>
        new((byte)(a.Red + (b.Red - a.Red) * part), (byte)(a.Green + (b.Green - a.Green) * part), (byte)(a.Blue + (b.Blue - a.Blue) * part));

    public static SKPath Polygon(ReadOnlySpan<SKPoint> points, bool close = true)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(points[0]);
        foreach (var point in points[1..]) path.LineTo(point);
        if (close) path.Close();
        return path.Detach();
    }

    /// <summary>A curve through all the points, without a corner.</summary>
    public static SKPath Smooth(SKPoint[] points)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(points[0]);
        for (var i = 0; i + 1 < points.Length; i++)
        {
            var (before, from, to, after) = (points[Math.Max(i - 1, 0)], points[i], points[i + 1], points[Math.Min(i + 2, points.Length - 1)]);
            path.CubicTo(from.X + (to.X - before.X) / 6, from.Y + (to.Y - before.Y) / 6, to.X - (after.X - from.X) / 6, to.Y - (after.Y - from.Y) / 6, to.X, to.Y);
        }
        return path.Detach();
    }
}

/// <summary>Random numbers that are the same on every machine and in every version, so that a map never changes by itself.</summary>
sealed class MapDice(int seed)
{
    uint state = (uint)seed * 2654435761 + 1;

    public int Next(int below) => (int)((state = state * 1664525 + 1013904223) >> 8) % below;

    public float Within(float from, float to) => from + (to - from) * Next(1000) / 999f;
}
