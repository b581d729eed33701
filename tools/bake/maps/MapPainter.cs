using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>Paints a chapter's map in the manner of the kit: plain areas, hard edges, a dark side to the right and below.</summary>
sealed class MapPainter(Relief relief, ChapterMap map)
{
    static readonly SKColor Ink = SKColor.Parse("#2A1F17"), Rock = SKColor.Parse("#B8A88C"), RockShade = SKColor.Parse("#85765F"), Snow = SKColor.Parse("#F6F0DF"),
        Trunk = SKColor.Parse("#7A5A3A"), Shore = SKColor.Parse("#7D5F36");

    readonly SKRect whole = SKRect.Create(ChapterMap.Size);

    public void Paint(SKCanvas canvas)
    {
        canvas.ClipRect(whole);
        using var land = Area(relief.Shores.ToArray());
        PaintSea(canvas, land);
        PaintLand(canvas, land);
        canvas.Save();
        canvas.ClipPath(land, antialias: true);
        PaintWater(canvas);
        canvas.Restore();
        foreach (var (place, draw) in Things(land).OrderBy(thing => thing.Place.Y)) draw(canvas, place);
    }

    void PaintSea(SKCanvas canvas, SKPath land)
    {
        using var depth = SKShader.CreateLinearGradient(new(0, 0), new(whole.Right, whole.Bottom), [Lighter(map.Sea, 0.08f), Darker(map.Sea, 0.22f)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = depth };
        canvas.DrawRect(whole, paint);
        PaintWaves(canvas, land);
        // Shallow water in two steps.
        foreach (var (width, alpha) in new[] { (44f, 0.25f), (20f, 0.45f) })
        {
            using var shallow = Line(Lighter(map.Sea, 0.35f).WithAlpha((byte)(alpha * 255)), width);
            canvas.DrawPath(land, shallow);
        }
    }

    void PaintWaves(SKCanvas canvas, SKPath land)
    {
        using var stroke = Line(Lighter(map.Sea, 0.28f).WithAlpha(150), 3);
        var dice = new Dice(map.Chapter);
        for (var y = 40f; y < whole.Bottom; y += 92)
            for (var x = 30f; x < whole.Right; x += 150)
            {
                var (left, top) = (x + dice.Next(100), y + dice.Next(60));
                if (land.Contains(left, top) || land.Contains(left + 40, top)) continue;
                canvas.Save();
                canvas.Translate(left, top);
                canvas.DrawPath(Shapes.Wave, stroke);
                canvas.Restore();
            }
    }

    void PaintLand(SKCanvas canvas, SKPath land)
    {
        // The land stands a little above the water.
        using var foot = Fill(Shore);
        canvas.Save();
        canvas.Translate(4, 6);
        canvas.DrawPath(land, foot);
        canvas.Restore();
        using var ground = Fill(map.Land);
        canvas.DrawPath(land, ground);
        canvas.Save();
        canvas.ClipPath(land, antialias: true);
        foreach (var feature in relief.Features.Where(feature => feature.Kind is "green" or "sand"))
        {
            using var colour = Fill(feature.Kind == "green" ? map.Green : map.Sand);
            colour.PathEffect = SKPathEffect.CreateCorner(160);
            using var area = Area(feature.Points);
            canvas.DrawPath(area, colour);
        }
        canvas.Restore();
        using var edge = Line(Lighter(map.Land, 0.4f).WithAlpha(190), 2.5f);
        canvas.DrawPath(land, edge);
    }

    void PaintWater(SKCanvas canvas)
    {
        foreach (var valley in relief.Features.Where(feature => feature.Kind == "valley")) DrawCourse(canvas, valley, map.Green, 26);
        foreach (var river in relief.Features.Where(feature => feature.Kind == "river")) DrawCourse(canvas, river, Darker(map.Sea, 0.1f), (3.2f + river.Size * 1.6f) * Nearness);
        foreach (var lake in relief.Features.Where(feature => feature.Kind == "lake"))
        {
            var (middle, edge) = (map.Point(lake.Points[0]), map.Point(lake.Points[0] + new Vector2(lake.Size, 0)));
            var radius = Math.Max(edge.X - middle.X, 5);
            using var shore = Fill(Shore);
            using var water = Fill(map.Sea);
            canvas.DrawOval(middle.X, middle.Y, radius + 2.5f, radius * 0.8f + 2.5f, shore);
            canvas.DrawOval(middle.X, middle.Y + 1.5f, radius, radius * 0.8f, water);
        }
    }

    /// <summary>Rivers grow a little on maps that look closely.</summary>
    float Nearness => Math.Clamp(12 / map.Degrees, 0.8f, 2.2f);

    void DrawCourse(SKCanvas canvas, Relief.Feature course, SKColor colour, float width)
    {
        using var stroke = Line(colour, width);
        stroke.PathEffect = SKPathEffect.CreateCorner(40);
        using var path = new SKPathBuilder();
        path.MoveTo(map.Point(course.Points[0]));
        foreach (var point in course.Points.Skip(1)) path.LineTo(map.Point(point));
        using var line = path.Detach();
        canvas.DrawPath(line, stroke);
    }

    float Closeness => Math.Clamp(MathF.Pow(14 / map.Degrees, 0.25f), 0.85f, 1.7f);

    /// <summary>Mountains and trees stand along their lines, never one in the other: a far map shows fewer. Mountains have the first choice.</summary>
    IEnumerable<(SKPoint Place, Action<SKCanvas, SKPoint> Draw)> Things(SKPath land)
    {
        var dice = new Dice(map.Chapter);
        var taken = new List<SKPoint>();
        foreach (var feature in relief.Features.Where(feature => feature.Kind is "mountains" or "hills" or "woods" or "palms" or "fields").OrderBy(feature => feature.Kind != "mountains"))
        {
            var size = (0.78f + feature.Size * 0.2f) * Closeness;
            var step = (feature.Kind == "woods" ? 36 : 50) * size;
            foreach (var at in Along([.. feature.Points.Select(map.Point)], step))
            {
                var place = new SKPoint(at.X + dice.Next(16) - 8, at.Y + dice.Next(26) - 13);
                var scale = size * (0.85f + dice.Next(30) / 100f);
                if (!whole.Contains(place) || !land.Contains(place.X, place.Y) || !land.Contains(place.X + 14, place.Y)) continue;
                if (taken.Exists(other => SKPoint.Distance(other, place) < 27 * size)) continue;
                taken.Add(place);
                yield return (place, feature.Kind switch
                {
                    "mountains" => (canvas, spot) => Draw(canvas, spot, scale, (Shapes.Mountain, Rock), (Shapes.MountainShade, RockShade), (Shapes.Snow, feature.Size > 1 ? Snow : Rock)),
                    "woods" => (canvas, spot) => Draw(canvas, spot, scale, (Shapes.TreeShade, Darker(map.Leaves, 0.3f)), (Shapes.Tree, map.Leaves)),
                    "hills" => (canvas, spot) => Draw(canvas, spot, scale, (Shapes.Hill, Mixed(map.Land, map.Leaves, 0.45f)), (Shapes.HillShade, Mixed(map.Land, Darker(map.Leaves, 0.2f), 0.7f))),
                    "fields" => (canvas, spot) => Draw(canvas, spot, scale, (Shapes.Field, Mixed(map.Land, map.Leaves, 0.35f)), (Shapes.Furrows, Mixed(map.Land, Trunk, 0.45f))),
                    _ => (canvas, spot) => Draw(canvas, spot, scale, (Shapes.PalmTrunk, Trunk), (Shapes.PalmLeaves, map.Leaves)),
                });
            }
        }
    }

    static void Draw(SKCanvas canvas, SKPoint place, float scale, params ReadOnlySpan<(SKPath Shape, SKColor Colour)> parts)
    {
        canvas.Save();
        canvas.Translate(place.X, place.Y);
        canvas.Scale(scale);
        foreach (var (shape, colour) in parts)
        {
            using var fill = Fill(colour);
            canvas.DrawPath(shape, fill);
        }
        canvas.Restore();
    }

    static IEnumerable<SKPoint> Along(SKPoint[] line, float step)
    {
        yield return line[0];
        var walked = 0f;
        for (var i = 1; i < line.Length; i++)
        {
            var length = SKPoint.Distance(line[i - 1], line[i]);
            for (var at = step - walked; at < length; at += step)
                yield return new(line[i - 1].X + (line[i].X - line[i - 1].X) * at / length, line[i - 1].Y + (line[i].Y - line[i - 1].Y) * at / length);
            walked = (walked + length) % step;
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

    static SKPaint Fill(SKColor colour) => new() { Color = colour, IsAntialias = true };

    static SKPaint Line(SKColor colour, float width) => new()
    {
        Color = colour, IsAntialias = true, IsStroke = true, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round,
    };

    static SKColor Lighter(SKColor colour, float part) => Mixed(colour, SKColors.White, part);
    static SKColor Darker(SKColor colour, float part) => Mixed(colour, Ink, part);

    static SKColor Mixed(SKColor a, SKColor b, float part) =>
        new((byte)(a.Red + (b.Red - a.Red) * part), (byte)(a.Green + (b.Green - a.Green) * part), (byte)(a.Blue + (b.Blue - a.Blue) * part));

    /// <summary>The same throws on every machine and in every version, so that a map never changes by itself.</summary>
    sealed class Dice(int seed)
    {
        uint state = (uint)seed * 2654435761 + 1;

        public int Next(int below) => (int)((state = state * 1664525 + 1013904223) >> 8) % below;
    }

    /// <summary>Standing on 0 0, about 40 units wide.</summary>
    static class Shapes
    {
        public static readonly SKPath
            Wave = SKPath.ParseSvgPathData("M0 0C7 -7 14 -7 20 0C26 7 33 7 40 0"),
            Mountain = SKPath.ParseSvgPathData("M-24 4L-3 -30L4 -22L24 4Z"),
            MountainShade = SKPath.ParseSvgPathData("M-3 -30L4 -22L24 4H2L6 -8L-2 -14Z"),
            Snow = SKPath.ParseSvgPathData("M-3 -30L4 -22L7 -18L2 -19L-1 -14L-5 -19L-10 -18Z"),
            Tree = SKPath.ParseSvgPathData("M-15 -4A8 8 0 0 1 -10 -15A10 10 0 0 1 8 -18A8.5 8.5 0 0 1 13 -3A6 6 0 0 1 4 1A8 8 0 0 1 -7 1A6 6 0 0 1 -15 -4Z"),
            TreeShade = SKPath.ParseSvgPathData("M-12 0A8 8 0 0 1 -7 -11A10 10 0 0 1 11 -14A8.5 8.5 0 0 1 16 1A6 6 0 0 1 7 5A8 8 0 0 1 -4 5A6 6 0 0 1 -12 0Z"),
            Hill = SKPath.ParseSvgPathData("M-24 4C-20 -8 -12 -16 -3 -16C3 -16 6 -11 9 -8C13 -11 20 -6 24 4Z"),
            HillShade = SKPath.ParseSvgPathData("M-3 -16C3 -16 6 -11 9 -8C13 -11 20 -6 24 4H4C8 -4 4 -13 -3 -16Z"),
            Field = SKPath.ParseSvgPathData("M-22 -8L6 -14L22 -2L-8 6Z"),
            Furrows = SKPath.ParseSvgPathData("M-17 -6L9.5 -12L11.5 -10.5L-15 -4ZM-12 -1.5L14.5 -8L16.5 -6.5L-10 0.5ZM-7.5 3L18.5 -4.5L20 -3L-6 5Z"),
            PalmTrunk = SKPath.ParseSvgPathData("M-1.5 -18H1.5L3 4H-2Z"),
            PalmLeaves = SKPath.ParseSvgPathData("M0 -20C-5 -27 -12 -27 -17 -21C-11 -23 -7 -21 -5 -18C-10 -18 -14 -14 -14 -8C-10 -14 -5 -15 0 -16C5 -15 10 -14 14 -8C14 -14 10 -18 5 -18C7 -21 11 -23 17 -21C12 -27 5 -27 0 -20Z");
    }
}
