/*
 * Finds empty places on the sea of a map and paints compass, ships and waves there, then draws the
 * frame over the map's edge. The constructor turns the land into a coarse picture, which IsSea
 * reads for each question about land. PaintSea has to run before PaintFigures: it books the room
 * of the names, picks the place of the compass and keeps both in fields which PaintFigures reads.
 * Free searches for places and heeds what is already booked, so the order of the bookings decides
 * who gets which place. PaintFrame uses none of this state.
 */
using SkiaSharp;

namespace Bake;

/// <summary>Decorates a finished map: a compass and ships where the sea is empty, and the frame with its degrees.</summary>
sealed class MapOrnaments(ChapterMap map, MapNames names, SKPath land, IReadOnlyList<SKPoint> battles) : IDisposable
{
    /// <summary>
    /// All are lengths on the map. Free adds BattleRoom to the room asked for, so a ship keeps 90 +
    /// 62 = 152 from a battle. Cell is the side of the square that one pixel of the coarse picture
    /// stands for.
    /// </summary>
    const float FrameWidth = 22, CompassRadius = 74, ShipRoom = 62, BattleRoom = 90, Cell = 5;

    readonly SKRect whole = SKRect.Create(ChapterMap.Size);
    /// <summary>
    /// Circles that are already in use; Room is the radius. Names come first, then the compass,
    /// then each ship.
    /// </summary>
    readonly List<(SKPoint Place, float Room)> taken = [];
    readonly SKBitmap ground = Cells(land);

    /// <summary>
    /// Stays null until PaintSea has run, and also afterwards if the sea has no room; then neither
    /// winds nor compass are painted.
    /// </summary>
    SKPoint? compass;

    /// <summary>
    /// Frees only the coarse picture made here. The land path belongs to the caller, who paints
    /// from it again.
    /// </summary>
    public void Dispose() => ground.Dispose();

    /// <summary>Paints the lines of the winds across the sea, and waves. The land is painted over them later.</summary>
    public void PaintSea(SKCanvas canvas)
    {
        // The circle grows with the length of the text: 10 letters of size 20 give 30 + 10 * 20 *
        // 0.4 = 110.
        foreach (var name in names.On(map)) taken.Add((map.Point(name.Place), 30 + name.Text.Length * name.Size * 0.4f));
        if ((compass = Free(CompassRadius + 6)) is { } rose)
        {
            // Booked wider than the compass, at 104, before waves and ships look for their places.
            // A ship thus stays at least 104 + 62 = 166 away.
            taken.Add((rose, CompassRadius + 30));
            using var wind = MapInk.Line(MapInk.Darker(map.Sea, 0.4f).WithAlpha(62), 1.2f);
            for (var way = 0; way < 16; way++)
            {
                // Sixteen ways, 22.5 degrees apart. The lines begin at the compass radius and not
                // in the middle, so that they don't run beneath the rose.
                var (sin, cos) = MathF.SinCos(way * MathF.PI / 8);
                canvas.DrawLine(rose.X + cos * CompassRadius, rose.Y + sin * CompassRadius, rose.X + cos * 2400, rose.Y + sin * 2400, wind);
            }
        }
        PaintWaves(canvas);
    }

    /// <summary>Paints the compass and ships, where there is room for them.</summary>
    public void PaintFigures(SKCanvas canvas)
    {
        if (compass is { } rose) PaintCompass(canvas, rose);
        // Ends at three ships or at the first search without a result. Each ship must be booked
        // before the next search, or Free would give the same place again.
        for (var ship = 0; ship < 3 && Free(ShipRoom) is { } place; ship++)
        {
            // With 260 booked, the next ship is at least 260 + 62 = 322 away, which spreads them
            // over the sea.
            taken.Add((place, 260));
            PaintShip(canvas, place, ship % 2 == 0);
        }
    }

    /// <summary>
    /// A place on the open sea with this much room around it; <c>null</c> if there is none. It is as far as possible from the middle, where
    /// the player looks most.
    /// </summary>
    SKPoint? Free(float room)
    {
        SKPoint? best = null;
        var farthest = 0f;
        // The limits keep the whole circle inside the frame: with a room of 62, x begins at 22 +
        // 62 = 84.
        for (var x = FrameWidth + room; x < whole.Right - FrameWidth - room; x += 24)
            for (var y = FrameWidth + room + 20; y < whole.Bottom - FrameWidth - room; y += 24)
            {
                var place = new SKPoint(x, y);
                // The distance from the middle as shares of width and height: 0 in the middle, 0.5
                // at the middle of an edge, 1 in a corner.
                var away = Math.Abs(x - whole.MidX) / whole.Width + Math.Abs(y - whole.MidY) / whole.Height;
                // The cheap comparison comes first, so that land is looked up only for places that
                // would beat the best one. Of equally distant places the first found stays, and
                // the exact middle is never chosen, as its 0 doesn't exceed the starting value.
                if (away <= farthest || !IsSea(place, room) || taken.Exists(other => SKPoint.Distance(other.Place, place) < other.Room + room)
                    || battles.Any(battle => SKPoint.Distance(battle, place) < BattleRoom + room)) continue;
                (best, farthest) = (place, away);
            }
        return best;
    }

    /// <summary>
    /// True if no cell with land has its centre inside the circle. What lies outside the picture
    /// counts as sea.
    /// </summary>
    bool IsSea(SKPoint middle, float radius)
    {
        var (left, top, right, bottom) = ((int)((middle.X - radius) / Cell), (int)((middle.Y - radius) / Cell), (int)((middle.X + radius) / Cell), (int)((middle.Y + radius) / Cell));
        for (var y = Math.Max(top, 0); y <= Math.Min(bottom, ground.Height - 1); y++)
            for (var x = Math.Max(left, 0); x <= Math.Min(right, ground.Width - 1); x++)
                if (ground.GetPixel(x, y).Alpha > 0 && SKPoint.Distance(new((x + 0.5f) * Cell, (y + 0.5f) * Cell), middle) < radius) return false;
        return true;
    }

    /// <summary>A coarse picture of the land, islands included. It tells quickly where there is land, which is asked thousands of times.</summary>
    static SKBitmap Cells(SKPath land)
    {
        // The division cuts off the remainder, so one more cell is added to cover the last strip
        // at the right and lower edges.
        var (width, height) = ((int)(ChapterMap.Size.Width / Cell) + 1, (int)(ChapterMap.Size.Height / Cell) + 1);
        var cells = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);
        using var canvas = new SKCanvas(cells);
        using var any = MapInk.Fill(SKColors.White);
        // Cell is a float, so this is 0.2 and not a whole-number 0.
        canvas.Scale(1 / Cell);
        canvas.DrawPath(land, any);
        return cells;
    }

    void PaintCompass(SKCanvas canvas, SKPoint middle)
    {
        canvas.Save();
        canvas.Translate(middle.X, middle.Y);
        using var pen = MapInk.Line(MapInk.Ink, 1.6f);
        using var disc = MapInk.Fill(MapInk.Lighter(map.Sea, 0.35f));
        using var paper = MapInk.Fill(MapInk.Paper);
        using var ink = MapInk.Fill(MapInk.Ink);
        using var red = MapInk.Fill(SKColor.Parse("#A23B28"));
        canvas.DrawCircle(0, 0, CompassRadius * 0.72f, disc);
        canvas.DrawCircle(0, 0, CompassRadius * 0.72f, pen);
        canvas.DrawCircle(0, 0, CompassRadius * 0.65f, pen);
        // The shortest points first, so that the four great ones lie above the others.
        (float Turn, float Length)[] points =
        [
            .. Enumerable.Range(0, 8).Select(static i => (22.5f + 45 * i, 0.5f)), .. Enumerable.Range(0, 4).Select(static i => (45f + 90 * i, 0.68f)),
            (90, 1), (180, 1), (270, 1), (0, 1),
        ];
        // A point is drawn upwards and then turned into its direction. The one with turn 0 is the
        // last of the list, so the red half lies above all others.
        foreach (var (turn, length) in points)
        {
            canvas.Save();
            canvas.RotateDegrees(turn);
            var (tip, waist) = (-CompassRadius * length, CompassRadius * 0.13f);
            // One half is light and the other dark, which makes each point look folded along its
            // middle.
            Half(canvas, tip, -waist, paper, pen);
            Half(canvas, tip, waist, turn == 0 ? red : ink, pen);
            canvas.Restore();
        }
        canvas.DrawCircle(0, 0, 6, paper);
        canvas.DrawCircle(0, 0, 6, pen);
        canvas.Restore();
    }

    /// <summary>
    /// The sign of side picks the left or right half. The outer corner lies above the centre on
    /// both, as y grows downwards: a side of -9.6 gives the corner -9.6 -9.6.
    /// </summary>
    static void Half(SKCanvas canvas, float tip, float side, SKPaint fill, SKPaint pen)
    {
        using var shape = MapInk.Polygon([new(0, tip), new(side, -Math.Abs(side)), new(0, 0)]);
        canvas.DrawPath(shape, fill);
        canvas.DrawPath(shape, pen);
    }

    /// <summary>Paints a galley with its sail set.</summary>
    void PaintShip(SKCanvas canvas, SKPoint place, bool toTheRight)
    {
        canvas.Save();
        canvas.Translate(place.X, place.Y);
        // A negative width mirrors the ship about its mast, so one set of shapes serves both
        // directions.
        canvas.Scale(toTheRight ? 1.25f : -1.25f, 1.25f);
        using var pen = MapInk.Line(MapInk.Ink, 1.5f);
        using var thin = MapInk.Line(MapInk.Ink, 1);
        using var wood = MapInk.Fill(SKColor.Parse("#8A6238"));
        using var cloth = MapInk.Fill(MapInk.Paper);
        using var stripe = MapInk.Fill(SKColor.Parse("#A8412C"));
        using var foam = MapInk.Line(MapInk.Paper.WithAlpha(170), 1.6f);
        // Seven oars, drawn before the hull so that it hides their upper ends.
        for (var oar = -15; oar <= 15; oar += 5) canvas.DrawLine(oar, 3, oar - 5, 12, thin);
        canvas.DrawPath(Shapes.Hull, wood);
        canvas.DrawPath(Shapes.Hull, pen);
        // The mast comes before the sail, which covers it. The outline of the sail follows the
        // stripe, or the stripe would paint over it.
        canvas.DrawLine(0, -2, 0, -31, pen);
        canvas.DrawPath(Shapes.Sail, cloth);
        canvas.DrawPath(Shapes.Stripe, stripe);
        canvas.DrawPath(Shapes.Sail, pen);
        canvas.DrawPath(Shapes.Foam, foam);
        canvas.Restore();
    }

    void PaintWaves(SKCanvas canvas)
    {
        using var pen = MapInk.Line(MapInk.Darker(map.Sea, 0.35f).WithAlpha(120), 1.6f);
        var dice = new MapDice(map.Chapter);
        for (var y = 50f; y < whole.Bottom; y += 84)
            for (var x = 30f; x < whole.Right; x += 138)
            {
                // Both throws are made before the test, so a wave that is left out doesn't shift
                // those after it.
                var place = new SKPoint(x + dice.Next(96), y + dice.Next(56));
                // The wave reaches about 41 to the right of its place, so the circle of sea is
                // moved by 16 towards its middle. Large bookings count for 84 at most: waves may
                // come nearer to a long name than ships may.
                if (!IsSea(new(place.X + 16, place.Y), 40) || taken.Exists(other => SKPoint.Distance(other.Place, place) < Math.Min(other.Room, 84))) continue;
                canvas.Save();
                canvas.Translate(place.X, place.Y);
                canvas.DrawPath(Shapes.Waves, pen);
                canvas.Restore();
            }
    }

    /// <summary>Paints the frame of the map as the edge of a parchment, with a step for each part of a degree.</summary>
    public void PaintFrame(SKCanvas canvas)
    {
        // The parchment is darker towards its edge, as if many hands had held it.
        using var worn = MapInk.Wash(MapInk.Ink.WithAlpha(95), 46);
        (worn.IsStroke, worn.StrokeWidth) = (true, 2 * FrameWidth + 44);
        canvas.DrawRect(whole, worn);
        // Strokes lie half on either side of their line. Along the edge of the map only the inner
        // half is seen, so double the width gives a frame of 22.
        using var paper = MapInk.Line(MapInk.Mixed(MapInk.Paper, map.Land, 0.35f), FrameWidth * 2);
        using var pen = MapInk.Line(MapInk.Ink, 1.8f);
        using var dark = MapInk.Fill(MapInk.Ink);
        canvas.DrawRect(whole, paper);
        canvas.DrawRect(SKRect.Inflate(whole, -FrameWidth, -FrameWidth), pen);
        canvas.DrawRect(SKRect.Inflate(whole, -FrameWidth + 9, -FrameWidth + 9), pen);
        canvas.DrawRect(SKRect.Inflate(whole, -4, -4), pen);
        // The step comes from the width and is used on the upright sides too, so that dark pieces
        // are equally long all around.
        var step = whole.Width / 24;
        for (var at = FrameWidth; at < whole.Right - FrameWidth; at += 2 * step)
        {
            // Cuts the last piece where the inner frame ends, so that it can't run into the
            // corner.
            var length = Math.Min(step, whole.Right - FrameWidth - at);
            // The dark pieces fill the band from 13 to 22, between two of the lines drawn above.
            canvas.DrawRect(at, FrameWidth - 9, length, 9, dark);
            canvas.DrawRect(at, whole.Bottom - FrameWidth, length, 9, dark);
        }
        for (var at = FrameWidth; at < whole.Bottom - FrameWidth; at += 2 * step)
        {
            var length = Math.Min(step, whole.Bottom - FrameWidth - at);
            canvas.DrawRect(FrameWidth - 9, at, 9, length, dark);
            canvas.DrawRect(whole.Right - FrameWidth, at, 9, length, dark);
        }
    }

    static class Shapes
    {
        /// <summary>
        /// Shared by all maps and parsed once, so no painter may dispose them. Ships are drawn
        /// around 0 0 with the mast at x = 0, while waves begin at 0 and run to the right.
        /// </summary>
        public static readonly SKPath
            Waves = SKPath.ParseSvgPathData("M0 0C5 -6 10 -6 14 0C18 6 23 6 28 0M18 -9C22 -14 27 -14 30 -9C33 -5 37 -5 41 -9"),
            Hull = SKPath.ParseSvgPathData("M-29 -8C-31 -13 -28 -17 -23 -17C-26 -14 -26 -9 -22 -4H20L31 2L20 6H-17C-24 6 -28 0 -29 -8Z"),
            Sail = SKPath.ParseSvgPathData("M-15 -30H15C19 -22 19 -14 16 -8H-12C-8 -15 -10 -24 -15 -30Z"),
            Stripe = SKPath.ParseSvgPathData("M-11.5 -23H17.6C18.2 -19.6 18.1 -17.6 17.8 -15H-10C-9.6 -18 -10 -20.6 -11.5 -23Z"),
            Foam = SKPath.ParseSvgPathData("M-34 11C-29 7 -25 15 -20 11M22 11C27 7 31 15 36 11M-6 15C-1 11 3 19 8 15");
    }
}
