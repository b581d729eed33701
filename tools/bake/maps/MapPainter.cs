using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>
/// Paints a chapter's map as a geographer of the age would have: washes of colour on parchment, drawn over in brown ink.
/// This part lays the ground; <see cref="MapThings"/> sets mountains and woods on it, <see cref="MapOrnaments"/> names, compass and frame.
/// </summary>
sealed class MapPainter(Relief relief, ChapterMap map, MapNames names, IReadOnlyList<SKPoint> battles)
{
    /// <summary>How far the lines along the shore lie from it, and how light the water is inside each.</summary>
    static readonly (float Distance, float Light)[] shallows = [(42, 0.07f), (28, 0.15f), (16.5f, 0.25f), (7.5f, 0.4f)];

    readonly SKRect whole = SKRect.Create(ChapterMap.Size);

    public void Paint(SKCanvas canvas)
    {
        canvas.ClipRect(whole);
        using var land = Area(relief.Shores.ToArray());
        using var ornaments = new MapOrnaments(map, names, land, battles);
        PaintSea(canvas, land, ornaments);
        PaintLand(canvas, land);
        canvas.Save();
        canvas.ClipPath(land, antialias: true);
        PaintWater(canvas);
        canvas.Restore();
        new MapThings(relief, map, land).Paint(canvas);
        ornaments.PaintFigures(canvas);
        ornaments.PaintNames(canvas);
        ornaments.PaintFrame(canvas);
    }

    void PaintSea(SKCanvas canvas, SKPath land, MapOrnaments ornaments)
    {
        using var depth = SKShader.CreateLinearGradient(new(0, 0), new(whole.Right, whole.Bottom), [MapInk.Lighter(map.Sea, 0.06f), MapInk.Darker(map.Sea, 0.2f)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = depth };
        canvas.DrawRect(whole, paint);
        ornaments.PaintSea(canvas);
        foreach (var (distance, light) in shallows)
        {
            using var line = MapInk.Line(MapInk.Darker(map.Sea, 0.35f).WithAlpha(130), 2 * distance + 1.5f);
            using var water = MapInk.Line(MapInk.Lighter(map.Sea, light), 2 * distance);
            canvas.DrawPath(land, line);
            canvas.DrawPath(land, water);
        }
    }

    void PaintLand(SKCanvas canvas, SKPath land)
    {
        using var ground = MapInk.Fill(map.Land);
        canvas.DrawPath(land, ground);
        canvas.Save();
        canvas.ClipPath(land, antialias: true);
        foreach (var feature in relief.Features.Where(feature => feature.Kind is "green" or "sand"))
        {
            using var colour = MapInk.Wash(feature.Kind == "green" ? map.Green : map.Sand, 18);
            using var area = Area(feature.Points);
            canvas.DrawPath(area, colour);
        }
        // High ground is darker than the plain, and woods are green from afar.
        foreach (var feature in relief.Features)
            if (feature.Kind is "mountains" or "hills" or "woods")
                PaintGround(canvas, feature);
        // The brush went along the shore a second time.
        using var edge = MapInk.Line(MapInk.Darker(map.Land, 0.3f).WithAlpha(70), 16);
        canvas.DrawPath(land, edge);
        canvas.Restore();
        using var shore = MapInk.Line(MapInk.Ink, 2.6f);
        canvas.DrawPath(land, shore);
    }

    void PaintGround(SKCanvas canvas, Relief.Feature feature)
    {
        var (colour, width) = feature.Kind switch
        {
            "mountains" => (MapInk.Mixed(map.Land, MapInk.RockShade, 0.45f), 74f),
            "hills" => (MapInk.Mixed(map.Land, map.Green, 0.8f), 64f),
            _ => (MapInk.Mixed(map.Land, map.Leaves, 0.42f), 62f),
        };
        using var wash = MapInk.Wash(colour.WithAlpha(170), 13);
        wash.IsStroke = true;
        wash.StrokeWidth = width * map.Closeness * (0.7f + feature.Size * 0.2f);
        wash.StrokeCap = SKStrokeCap.Round;
        wash.StrokeJoin = SKStrokeJoin.Round;
        using var line = MapInk.Smooth([.. feature.Points.Select(map.Point)]);
        canvas.DrawPath(line, wash);
    }

    void PaintWater(SKCanvas canvas)
    {
        foreach (var valley in relief.Features.Where(feature => feature.Kind == "valley"))
        {
            using var green = MapInk.Wash(map.Green, 5);
            (green.IsStroke, green.StrokeWidth, green.StrokeCap) = (true, 28, SKStrokeCap.Round);
            using var line = MapInk.Smooth([.. valley.Points.Select(map.Point)]);
            canvas.DrawPath(line, green);
        }
        var rivers = relief.Features.Where(feature => feature.Kind == "river").ToArray();
        foreach (var river in rivers) DrawRiver(canvas, river, MapInk.Darker(map.Sea, 0.55f), 2.2f);
        foreach (var river in rivers) DrawRiver(canvas, river, MapInk.Lighter(map.Sea, 0.18f), 0);
        foreach (var lake in relief.Features.Where(feature => feature.Kind == "lake"))
        {
            var (middle, side) = (map.Point(lake.Points[0]), map.Point(lake.Points[0] + new Vector2(lake.Size, 0)));
            var radius = Math.Max(side.X - middle.X, 5);
            using var shore = MapInk.Line(MapInk.Ink, 2);
            foreach (var (part, light) in new[] { (1f, 0.3f), (0.78f, 0.16f), (0.5f, 0.05f) })
            {
                using var water = MapInk.Fill(MapInk.Lighter(map.Sea, light));
                canvas.DrawOval(middle.X, middle.Y, radius * part, radius * part * 0.8f, water);
            }
            canvas.DrawOval(middle.X, middle.Y, radius, radius * 0.8f, shore);
        }
    }

    /// <summary>From a thread at its spring to its full width at the mouth.</summary>
    void DrawRiver(SKCanvas canvas, Relief.Feature river, SKColor colour, float edge)
    {
        // Rivers grow a little on maps that look closely.
        var full = (2.6f + river.Size * 1.5f) * Math.Clamp(12 / map.Degrees, 0.8f, 2f);
        using var line = MapInk.Smooth([.. river.Points.Select(map.Point)]);
        using var measure = new SKPathMeasure(line);
        const float step = 14;
        for (var at = 0f; at < measure.Length; at += step)
        {
            using var builder = new SKPathBuilder();
            if (!measure.GetSegment(at, Math.Min(at + step + 0.5f, measure.Length), builder, true)) continue;
            using var piece = builder.Detach();
            using var stroke = MapInk.Line(colour, full * (0.35f + 0.65f * at / measure.Length) + edge);
            canvas.DrawPath(piece, stroke);
        }
    }

    SKPath Area(params Vector2[][] rings)
    {
        using var path = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        foreach (var ring in rings)
        {
            path.MoveTo(map.Point(ring[0]));
            foreach (var point in ring.Skip(1)) path.LineTo(map.Point(point));
            path.Close();
        }
        return path.Detach();
    }
}
