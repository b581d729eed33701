using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>The rivers of a map, which wind and grow wider towards their mouths, and its lakes.</summary>
sealed class MapRivers(Relief relief, ChapterMap map, MapGround ground)
{
    /// <summary>How far the bends of a river leave its straight line, and how long each bend is.</summary>
    const float Bend = 13, BendLength = 34;

    const float SmallestLake = 5;

    sealed record River(SKPath Line, float Width);

    readonly River[] rivers =
    [
        .. from river in relief.Features
           where river.Kind == "river"
           select new River(Winding(river.Points, map, ground), (1.8f + river.Size * 1.25f) * Math.Clamp(12 / map.Degrees, 0.8f, 2)),
    ];
    readonly SKPath[] lakes = [.. relief.Features.Where(feature => feature.Kind == "lake" && RadiusOf(feature, map) > SmallestLake).Select(lake => Lake(lake, map, ground))];

    public IEnumerable<SKRect> Lakes => lakes.Select(static lake => lake.Bounds);

    /// <summary>Draws the area of rivers and lakes, from which trees and fields keep away.</summary>
    public void Cover(SKCanvas canvas)
    {
        foreach (var (line, width) in rivers)
        {
            using var bed = MapInk.Line(SKColors.White, width + 12);
            canvas.DrawPath(line, bed);
        }
        using var shore = MapInk.Line(SKColors.White, 14);
        using var water = MapInk.Fill(SKColors.White);
        foreach (var lake in lakes)
        {
            canvas.DrawPath(lake, shore);
            canvas.DrawPath(lake, water);
        }
    }

    /// <summary>The part of a river nearest to a point, without small bends, from left to right; <c>null</c> if no river is near.</summary>
    /// <param name="half">How far this part reaches to either side of its middle.</param>
    public (SKPoint From, SKPoint Over, SKPoint To)? SweepNear(SKPoint point, float half)
    {
        var (nearest, best) = (60f, default((SKPoint, SKPoint, SKPoint)?));
        foreach (var river in rivers)
        {
            using var measure = new SKPathMeasure(river.Line);
            for (var at = half; at < measure.Length - half; at += 6)
            {
                if (!measure.GetPosition(at, out var middle)) continue;
                var away = SKPoint.Distance(middle, point);
                if (away >= nearest || !measure.GetPosition(at - half, out var from) || !measure.GetPosition(at + half, out var to)) continue;
                (nearest, best) = (away, from.X < to.X ? (from, middle, to) : (to, middle, from));
            }
        }
        return best;
    }

    public void Paint(SKCanvas canvas)
    {
        foreach (var river in rivers) Draw(canvas, river, MapInk.Darker(map.Sea, 0.55f), 1.7f);
        foreach (var river in rivers) Draw(canvas, river, MapInk.Lighter(map.Sea, 0.16f), 0);
        using var pen = MapInk.Line(MapInk.Ink, 1.7f);
        using var water = MapInk.Fill(MapInk.Lighter(map.Sea, 0.34f));
        using var deep = MapInk.Wash(map.Sea, 5);
        foreach (var lake in lakes)
        {
            canvas.DrawPath(lake, water);
            canvas.Save();
            canvas.ClipPath(lake, antialias: true);
            var (box, part) = (lake.Bounds, 0.72f);
            canvas.DrawOval(box.MidX, box.MidY, box.Width / 2 * part, box.Height / 2 * part, deep);
            canvas.Restore();
            canvas.DrawPath(lake, pen);
        }
    }

    /// <summary>Draws a river, from a thin line at its spring to its full width at the mouth.</summary>
    static void Draw(SKCanvas canvas, River river, SKColor colour, float edge)
    {
        using var measure = new SKPathMeasure(river.Line);
        const float step = 12;
        for (var at = 0f; at < measure.Length; at += step)
        {
            using var builder = new SKPathBuilder();
            if (!measure.GetSegment(at, Math.Min(at + step + 0.5f, measure.Length), builder, true)) continue;
            using var piece = builder.Detach();
            using var stroke = MapInk.Line(colour, river.Width * (0.2f + 0.8f * at / measure.Length) + edge);
            canvas.DrawPath(piece, stroke);
        }
    }

    /// <summary>
    /// Lets a river wind. Points close to one another are moved alike, so that rivers still meet where they met. At the shore nothing
    /// moves.
    /// </summary>
    static SKPath Winding(Vector2[] points, ChapterMap map, MapGround ground)
    {
        using var line = MapInk.Smooth([.. points.Select(map.Point)]);
        using var measure = new SKPathMeasure(line);
        var bends = new List<SKPoint>();
        const float step = 9;
        for (var at = 0f; at < measure.Length + step; at += step)
            if (measure.GetPosition(Math.Min(at, measure.Length), out var point))
            {
                var reach = Bend * Math.Clamp(ground.Inland(point) / 40, 0, 1);
                var (right, down) = (ground.Noise.Clouds(point.X / BendLength, point.Y / BendLength, 2), ground.Noise.Clouds(point.X / BendLength + 50, point.Y / BendLength, 2));
                bends.Add(new(point.X + right * reach, point.Y + down * reach));
            }
        return MapInk.Smooth([.. bends]);
    }

    static float RadiusOf(Relief.Feature lake, ChapterMap map) => map.Point(lake.Points[0] + new Vector2(lake.Size, 0)).X - map.Point(lake.Points[0]).X;

    static SKPath Lake(Relief.Feature lake, ChapterMap map, MapGround ground)
    {
        const int corners = 18;
        var (middle, radius) = (map.Point(lake.Points[0]), Math.Max(RadiusOf(lake, map), 5));
        var shore = Enumerable.Range(0, corners + 1).Select(corner =>
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (corner % corners) / corners);
            var far = radius * (1 + 0.42f * ground.Noise.At(middle.X + cos * 1.1f, middle.Y + sin * 1.1f));
            return new SKPoint(middle.X + cos * far, middle.Y + sin * far * 0.82f);
        });
        return MapInk.Smooth([.. shore]);
    }
}
