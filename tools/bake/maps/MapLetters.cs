using SkiaSharp;

namespace Bake;

/// <summary>
/// Writes the names on a map: lands and seas straight or leaning, rivers along their water, towns below their roofs. Names that find no
/// room are left out.
/// </summary>
sealed class MapLetters(ChapterMap map, MapNames names, MapGround ground, MapRivers rivers, IReadOnlyList<SKPoint> battles)
{
    const float TownRoom = 86;

    /// <summary>Areas where no name can be written: names that stand there already, and lakes.</summary>
    readonly List<SKRect> written = [.. rivers.Lakes];

    public void Paint(SKCanvas canvas)
    {
        foreach (var name in names.On(map).OrderBy(static name => name.On == MapNames.Kind.Town))
            switch (name.On)
            {
                case MapNames.Kind.River: WriteAlongRiver(canvas, name); break;
                case MapNames.Kind.Town: WriteTown(canvas, name); break;
                default: Write(canvas, name, FreePlace(name), name.Size * 0.34f); break;
            }
    }

    void WriteTown(SKCanvas canvas, MapNames.Name name)
    {
        var place = map.Point(name.Place);
        if (battles.Any(battle => SKPoint.Distance(battle, place) < TownRoom)) return;
        var half = name.Text.Length * name.Size * 0.4f;
        var room = new SKRect(place.X - Math.Max(half, 16), place.Y - 14, place.X + Math.Max(half, 16), place.Y + 16 + name.Size);
        if (written.Exists(room.IntersectsWith)) return;
        written.Add(room);
        PaintTown(canvas, place);
        Write(canvas, name, place + new SKPoint(0, 14 + name.Size / 2), name.Size * 0.08f);
    }

    /// <summary>
    /// Finds the place for the name of a land or sea. It may move away from battles, other names and the shore, but as little as it must.
    /// </summary>
    SKPoint FreePlace(MapNames.Name name)
    {
        const float step = 22, farthest = 3;
        var (wanted, (sin, cos), half) = (map.Point(name.Place), MathF.SinCos(name.Turn * MathF.PI / 180), name.Text.Length * name.Size * 0.5f + name.Size);
        var (best, least) = (wanted, float.MaxValue);
        for (var right = -farthest; right <= farthest; right++)
            for (var down = -farthest; down <= farthest; down++)
            {
                var (place, cost) = (wanted + new SKPoint(right * step, down * step), MathF.Sqrt(right * right + down * down) * 0.8f);
                for (var at = -half; at <= half && cost < least; at += half / 8)
                {
                    var letter = place + new SKPoint(cos * at, sin * at);
                    if (battles.Any(battle => Math.Abs(battle.X - letter.X) < 48 + name.Size / 2 && letter.Y > battle.Y - 40 - name.Size / 2 && letter.Y < battle.Y + 62 + name.Size / 2)) cost += 2.5f;
                    // The name of an island may reach out over the water, that of a sea not over the land.
                    if (ground.Inland(letter) > 0 == (name.On == MapNames.Kind.Sea)) cost += name.On == MapNames.Kind.Sea ? 1.5f : 0.25f;
                    if (written.Exists(other => other.Contains(letter))) cost += 2;
                    if (!SKRect.Inflate(SKRect.Create(ChapterMap.Size), -34, -34).Contains(letter)) cost += 4;
                }
                if (cost < least) (best, least) = (place, cost);
            }
        return best;
    }

    void Write(SKCanvas canvas, MapNames.Name name, SKPoint middle, float spacing)
    {
        var (sin, cos) = MathF.SinCos(name.Turn * MathF.PI / 180);
        Letters(canvas, name, spacing, at => (middle + new SKPoint(cos * at, sin * at), name.Turn), name.Size * 0.35f);
    }

    /// <summary>Writes a river's name beside its water, on the outer side of a bend, and never upside down.</summary>
    void WriteAlongRiver(SKCanvas canvas, MapNames.Name name)
    {
        if (rivers.SweepNear(map.Point(name.Place), name.Text.Length * name.Size * 0.5f) is not var (from, over, to)) return;
        using var sweep = MapInk.Smooth([from, over, to]);
        using var measure = new SKPathMeasure(sweep);
        var sags = over.Y > (from.Y + to.Y) / 2;
        // In a sharp bend the letters would overlap.
        if (SKPoint.Distance(from, to) < 0.88f * measure.Length || !IsFree(measure, name.Size, sags ? 1 : -1)) return;
        Letters(canvas, name, name.Size * 0.28f,
            at => measure.GetPositionAndTangent(Math.Clamp(measure.Length / 2 + at, 0, measure.Length), out var point, out var way) ? (point, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI) : default,
            sags ? name.Size * 1.35f : -name.Size * 0.62f);
    }

    /// <param name="side">The side of the line on which the letters stand: 1 below it, -1 above it.</param>
    bool IsFree(SKPathMeasure line, float size, int side) => Enumerable.Range(0, 7).All(part =>
    {
        if (!line.GetPositionAndTangent(line.Length * part / 6, out var point, out var way)) return false;
        var letter = new SKPoint(point.X - way.Y * size * side, point.Y + way.X * size * side);
        return !battles.Any(battle => SKPoint.Distance(battle, letter) < 56) && !written.Exists(other => other.Contains(letter));
    });

    /// <param name="placeOf">Gives the position and the angle of a letter, by its distance from the middle of the name.</param>
    /// <param name="down">How far below these positions the letters stand.</param>
    void Letters(SKCanvas canvas, MapNames.Name name, float spacing, Func<float, (SKPoint Place, float Turn)> placeOf, float down)
    {
        var isWater = name.On is MapNames.Kind.Sea or MapNames.Kind.River;
        using var font = new SKFont(names.Face, name.Size) { Edging = SKFontEdging.Antialias };
        using var letters = MapInk.Fill(name.On switch
        {
            MapNames.Kind.Sea => MapInk.Mixed(map.Sea, MapInk.Paper, 0.72f).WithAlpha(225),
            MapNames.Kind.River => MapInk.Darker(map.Sea, 0.5f),
            _ => MapInk.Ink.WithAlpha(222),
        });
        // The edge around the letters lets the ground shine through a little, so that a name can be read on mountains, too.
        using var halo = MapInk.Line((name.On == MapNames.Kind.Sea ? MapInk.Darker(map.Sea, 0.4f) : map.Land).WithAlpha((byte)(isWater ? 90 : 165)), name.Size * 0.24f);
        var widths = name.Text.Select(letter => font.MeasureText(letter.ToString())).ToArray();
        foreach (var paint in new[] { halo, letters })
        {
            var at = -(widths.Sum() + spacing * (widths.Length - 1)) / 2;
            for (var i = 0; i < widths.Length; at += widths[i++] + spacing)
            {
                var (place, turn) = placeOf(at + widths[i] / 2);
                canvas.Save();
                canvas.Translate(place.X, place.Y);
                canvas.RotateDegrees(turn);
                canvas.DrawText(name.Text[i].ToString(), 0, down, SKTextAlign.Center, font, paint);
                canvas.Restore();
                if (paint == letters && name.On != MapNames.Kind.Town) written.Add(SKRect.Inflate(new(place.X, place.Y, place.X, place.Y), name.Size * 0.5f, name.Size * 0.5f));
            }
        }
    }

    /// <summary>Paints a town as red roofs round a temple.</summary>
    static void PaintTown(SKCanvas canvas, SKPoint place)
    {
        canvas.Save();
        canvas.Translate(place.X, place.Y);
        canvas.Scale(1.15f);
        using var pen = MapInk.Line(MapInk.Ink, 1.2f);
        using var wall = MapInk.Fill(MapInk.Paper);
        using var roof = MapInk.Fill(SKColor.Parse("#B5553A"));
        foreach (var (x, y, size) in new[] { (-11f, -2f, 0.8f), (11f, -1f, 0.85f), (0f, -4f, 1.25f), (-6f, 4f, 0.8f), (7f, 5f, 0.75f) })
        {
            canvas.Save();
            canvas.Translate(x, y);
            canvas.Scale(size);
            canvas.DrawPath(Shapes.House, wall);
            canvas.DrawPath(Shapes.House, pen);
            canvas.DrawPath(Shapes.Roof, roof);
            canvas.DrawPath(Shapes.Roof, pen);
            canvas.Restore();
        }
        canvas.Restore();
    }

    static class Shapes
    {
        public static readonly SKPath
            House = SKPath.ParseSvgPathData("M-5 -4H5V3H-5Z"),
            Roof = SKPath.ParseSvgPathData("M-7 -4L0 -10L7 -4Z");
    }
}
