using SkiaSharp;

namespace Bake;

/// <summary>
/// Mountains, hills, woods and fields, each drawn with the pen a little differently. They stand along their lines, what is nearer before
/// what is farther; a far map shows fewer. Mountains have the first choice of a place.
/// </summary>
sealed class MapThings(Relief relief, ChapterMap map, SKPath land)
{
    readonly SKRect whole = SKRect.Create(ChapterMap.Size);
    readonly MapDice dice = new(map.Chapter);
    readonly List<SKPoint> taken = [];
    readonly List<(float Y, Action<SKCanvas> Draw)> things = [];

    public void Paint(SKCanvas canvas)
    {
        foreach (var feature in relief.Features.Where(feature => feature.Kind is "mountains" or "hills" or "woods" or "palms" or "fields").OrderBy(feature => feature.Kind != "mountains"))
        {
            var size = (0.8f + feature.Size * 0.22f) * map.Closeness;
            foreach (var place in Places(feature, size)) Plan(feature, place, size);
        }
        foreach (var (_, draw) in things.OrderBy(static thing => thing.Y)) draw(canvas);
    }

    IEnumerable<SKPoint> Places(Relief.Feature feature, float size)
    {
        var step = feature.Kind switch { "mountains" => 25, "woods" => 34, _ => 48 } * size;
        var apart = feature.Kind switch { "mountains" => 18.5f, "woods" => 26, _ => 36 } * size;
        using var line = MapInk.Smooth([.. feature.Points.Select(map.Point)]);
        using var measure = new SKPathMeasure(line);
        for (var at = 0f; at <= measure.Length; at += step)
        {
            if (!measure.GetPosition(at, out var middle)) continue;
            var place = new SKPoint(middle.X + dice.Within(-7, 7) * size, middle.Y + dice.Within(-13, 13) * size);
            if (!whole.Contains(place) || !land.Contains(place.X - 14 * size, place.Y) || !land.Contains(place.X + 14 * size, place.Y)) continue;
            if (taken.Exists(other => SKPoint.Distance(other, place) < apart)) continue;
            taken.Add(place);
            yield return place;
        }
    }

    void Plan(Relief.Feature feature, SKPoint place, float size)
    {
        switch (feature.Kind)
        {
            case "mountains":
                Add(place, Mountain(size * dice.Within(0.8f, 1.2f), snow: feature.Size > 1));
                break;
            case "hills":
                Add(place, Hill(size * dice.Within(0.8f, 1.1f)));
                break;
            case "fields":
                Add(place, Field(size * dice.Within(0.7f, 0.95f)));
                break;
            case "palms":
                Add(place, Palm(size * 0.9f));
                break;
            default:
                for (var tree = 0; tree < 6; tree++)
                {
                    var spot = new SKPoint(place.X + dice.Within(-19, 19) * size, place.Y + dice.Within(-12, 10) * size);
                    if (land.Contains(spot.X - 6, spot.Y) && land.Contains(spot.X + 6, spot.Y)) Add(spot, Tree(size * dice.Within(0.75f, 1.05f)));
                }
                break;
        }
    }

    void Add(SKPoint place, Action<SKCanvas> draw) => things.Add((place.Y, canvas =>
    {
        canvas.Save();
        canvas.Translate(place.X, place.Y);
        draw(canvas);
        canvas.Restore();
    }));

    /// <summary>Light comes from the left; the ridge parts the slopes.</summary>
    Action<SKCanvas> Mountain(float size, bool snow)
    {
        var (wide, high, peak) = (21 * size * dice.Within(0.85f, 1.15f), 31 * size * dice.Within(0.85f, 1.2f), dice.Within(-3, 3) * size);
        SKPoint[] left = [new(-wide, 3), new(-wide * 0.58f, -high * 0.36f), new(-wide * 0.42f, -high * 0.42f), new(peak - wide * 0.16f, -high * 0.84f), new(peak, -high)];
        SKPoint[] right = [new(peak + wide * 0.2f, -high * 0.72f), new(wide * 0.46f, -high * 0.5f), new(wide * 0.62f, -high * 0.28f), new(wide, 3)];
        SKPoint[] ridge = [new(peak, -high), new(peak + wide * 0.06f, -high * 0.74f), new(peak - wide * 0.1f, -high * 0.5f), new(peak + wide * 0.1f, -high * 0.24f), new(peak - wide * 0.02f, 3)];
        SKPoint[] cap = [new(peak, -high), .. right[..1], new(peak + wide * 0.1f, -high * 0.62f), new(peak + wide * 0.02f, -high * 0.73f), new(peak - wide * 0.1f, -high * 0.6f), new(peak - wide * 0.24f, -high * 0.7f), new(peak - wide * 0.16f, -high * 0.84f)];
        var lit = MapInk.Mixed(MapInk.Rock, map.Land, 0.35f);
        var dark = MapInk.Mixed(MapInk.RockShade, map.Land, 0.2f);
        return canvas =>
        {
            Shape(canvas, [.. left, .. right], MapInk.Fill(lit));
            Shape(canvas, [.. ridge, .. right.Reverse()], MapInk.Fill(dark));
            if (snow) Shape(canvas, cap, MapInk.Fill(MapInk.Snow));
            using var hatch = MapInk.Line(MapInk.Ink.WithAlpha(130), 0.9f * MathF.Sqrt(size));
            for (var stroke = 1; stroke <= 4; stroke++)
            {
                var at = stroke / 5f;
                canvas.DrawLine(peak + wide * (0.12f + 0.62f * at), -high * (0.72f - 0.62f * at), peak + wide * (0.02f + 0.62f * at), -high * Math.Max(0.02f, 0.46f - 0.5f * at), hatch);
            }
            Outline(canvas, [.. left, .. right], 1.7f * MathF.Sqrt(size));
        };
    }

    Action<SKCanvas> Hill(float size)
    {
        var (wide, high) = (19 * size, 13 * size * dice.Within(0.85f, 1.2f));
        var ground = MapInk.Mixed(map.Green, map.Leaves, 0.22f);
        return canvas =>
        {
            using var hill = Dome(-wide, wide, high);
            using var shade = Dome(wide * 0.05f, wide, high * 0.72f);
            using var fill = MapInk.Fill(ground);
            using var dark = MapInk.Fill(MapInk.Darker(ground, 0.18f));
            using var pen = MapInk.Line(MapInk.Ink, 1.4f * MathF.Sqrt(size));
            using var hatch = MapInk.Line(MapInk.Ink.WithAlpha(110), 0.9f * MathF.Sqrt(size));
            canvas.DrawPath(hill, fill);
            canvas.DrawPath(shade, dark);
            canvas.DrawPath(hill, pen);
            for (var stroke = 1; stroke <= 3; stroke++) canvas.DrawLine(wide * (0.3f + 0.17f * stroke), -high * (0.78f - 0.2f * stroke), wide * (0.2f + 0.17f * stroke), -high * (0.5f - 0.16f * stroke), hatch);
        };
    }

    static SKPath Dome(float from, float to, float high)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(from, 2);
        path.CubicTo(from + (to - from) * 0.18f, -high * 1.28f, from + (to - from) * 0.72f, -high * 1.32f, to, 2);
        return path.Detach();
    }

    Action<SKCanvas> Tree(float size)
    {
        var leaves = MapInk.Mixed(map.Leaves, map.Land, dice.Within(0, 0.18f));
        return canvas =>
        {
            canvas.Scale(size);
            using var trunk = MapInk.Line(MapInk.Ink, 1.8f);
            using var crown = MapInk.Fill(leaves);
            using var shade = MapInk.Fill(MapInk.Darker(leaves, 0.3f));
            using var pen = MapInk.Line(MapInk.Ink.WithAlpha(210), 1.1f);
            canvas.DrawLine(0, 1, 0, -5, trunk);
            canvas.DrawPath(Shapes.Crown, crown);
            canvas.DrawPath(Shapes.CrownShade, shade);
            canvas.DrawPath(Shapes.Crown, pen);
        };
    }

    Action<SKCanvas> Field(float size) => canvas =>
    {
        canvas.Scale(size);
        using var earth = MapInk.Fill(MapInk.Mixed(map.Land, map.Green, 0.55f));
        using var pen = MapInk.Line(MapInk.Ink.WithAlpha(120), 1.1f);
        canvas.DrawPath(Shapes.Field, earth);
        canvas.DrawPath(Shapes.Field, pen);
        canvas.DrawPath(Shapes.Furrows, pen);
    };

    Action<SKCanvas> Palm(float size) => canvas =>
    {
        canvas.Scale(size);
        using var trunk = MapInk.Line(MapInk.Ink, 2);
        using var leaves = MapInk.Fill(map.Leaves);
        using var pen = MapInk.Line(MapInk.Ink.WithAlpha(180), 0.8f);
        canvas.DrawLine(1, 3, 0, -18, trunk);
        canvas.DrawPath(Shapes.PalmLeaves, leaves);
        canvas.DrawPath(Shapes.PalmLeaves, pen);
    };

    static void Shape(SKCanvas canvas, SKPoint[] points, SKPaint paint)
    {
        using var shape = MapInk.Polygon(points);
        using (paint) canvas.DrawPath(shape, paint);
    }

    static void Outline(SKCanvas canvas, SKPoint[] points, float width)
    {
        using var line = MapInk.Polygon(points, close: false);
        using var pen = MapInk.Line(MapInk.Ink, width);
        canvas.DrawPath(line, pen);
    }

    /// <summary>Standing on 0 0.</summary>
    static class Shapes
    {
        public static readonly SKPath
            Crown = SKPath.ParseSvgPathData("M-8.5 -6A5 5 0 0 1 -6.5 -13A6.4 6.4 0 0 1 5 -14.5A5.4 5.4 0 0 1 8.3 -5.5A4.4 4.4 0 0 1 2 -3.4A5 5 0 0 1 -8.5 -6Z"),
            CrownShade = SKPath.ParseSvgPathData("M5 -14.5A5.4 5.4 0 0 1 8.3 -5.5A4.4 4.4 0 0 1 2 -3.4A5 5 0 0 1 -5.5 -3.7C1 -4 6.5 -7.5 5 -14.5Z"),
            Field = SKPath.ParseSvgPathData("M-22 -6L6 -13L22 -3L-7 5Z"),
            Furrows = SKPath.ParseSvgPathData("M-17 -4L11 -10M-12 -1L15 -7.5M-9.5 2L18.5 -5"),
            PalmLeaves = SKPath.ParseSvgPathData("M0 -20C-5 -27 -12 -27 -17 -21C-11 -23 -7 -21 -5 -18C-10 -18 -14 -14 -14 -8C-10 -14 -5 -15 0 -16C5 -15 10 -14 14 -8C14 -14 10 -18 5 -18C7 -21 11 -23 17 -21C12 -27 5 -27 0 -20Z");
    }
}
