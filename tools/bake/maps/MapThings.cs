/*
 * Strews trees, palms and fields over the land and keeps them as a list of drawing actions. The
 * constructor does all the choosing: Scatter and ScatterTrees throw places, Take refuses crowded
 * ones, and Add stores an action for each accepted one. At the end the list is sorted from the top
 * of the map to the bottom. Paint only replays it, so a second painting shows the same things in
 * the same places.
 */
using SkiaSharp;

namespace Bake;

/// <summary>The woods, palms and fields of a map: many small things, each drawn a little differently. Nearer ones cover farther ones.</summary>
sealed class MapThings
{
    /// <summary>The widths of maps in degrees: up to the first a map shows single trees, and from the second on it shows no fields.</summary>
    const float Near = 8, Far = 30;

    readonly ChapterMap map;
    readonly MapGround ground;
    readonly MapField covered;
    /// <summary>
    /// One row of throws serves everything here, so one throw more or less changes all that comes
    /// after it.
    /// </summary>
    readonly MapDice dice;
    /// <summary>
    /// Y is the point where a thing stands, not its top, as this decides what covers what.
    /// </summary>
    readonly List<(float Y, Action<SKCanvas> Draw)> things = [];

    /// <summary>The things in each square of the map, so that only near ones are checked for room.</summary>
    readonly Dictionary<(int, int), List<(SKPoint Place, float Room)>> taken = [];

    /// <param name="covered">Where no trees and fields can stand.</param>
    public MapThings(Relief relief, ChapterMap map, MapGround ground, MapField covered)
    {
        (this.map, this.ground, this.covered, dice) = (map, ground, covered, new(map.Chapter));
        // Grows with the root, so that things swell less than the map does: a closeness of 4 gives
        // 1.8, twice the size at 1.
        var size = 0.9f * MathF.Sqrt(map.Closeness);
        foreach (var feature in relief.Features)
            switch (feature.Kind)
            {
                // The numbers are tries on each 100 of length, reach to the sides and room. The
                // last argument runs once for each accepted place, so each thing gets its own
                // throw for its size.
                case "fields" when map.Degrees < Far: Scatter(feature, 60, 26 * size, 34 * size, () => Field(0.8f * size)); break;
                case "palms": Scatter(feature, 90, 15 * size, 16 * size, () => Palm(0.62f * size * dice.Within(0.85f, 1.1f))); break;
                case "woods": Scatter(feature, 900, (22 + feature.Size * 7) * size, 8.2f * size, () => Tree(0.54f * size * dice.Within(0.8f, 1.15f))); break;
            }
        // Comes after the features, so single trees get only the places that these left free.
        if (map.Degrees < Near) ScatterTrees(size);
        things.Sort(static (one, other) => one.Y.CompareTo(other.Y));
    }

    /// <summary>Sets single trees on the plains, if the map shows a small area.</summary>
    void ScatterTrees(float size)
    {
        // These are tries, not trees; most of the tests below can turn one down.
        for (var left = 5000; left > 0; left--)
        {
            var place = new SKPoint(dice.Within(0, ChapterMap.Size.Width), dice.Within(0, ChapterMap.Size.Height));
            // The limit is thrown anew each time, so groves thin out at their edges instead of
            // ending sharply.
            if (ground.Noise.Clouds(place.X / 120, place.Y / 120, 2) < dice.Within(0.12f, 0.5f)) continue;
            // Take stands last because it books the place when it agrees; a later refusal would
            // leave an empty spot booked.
            if (ground.Inland(place) > 14 && covered.At(place.X, place.Y) < 0.3f && Take(place, 13 * size)) Add(place, Tree(0.5f * size * dice.Within(0.7f, 1.1f)));
        }
    }

    public void Paint(SKCanvas canvas)
    {
        foreach (var (_, draw) in things) draw(canvas);
    }

    /// <summary>Sets things at random along a line, close together but without overlapping.</summary>
    void Scatter(Relief.Feature feature, int throwsOn100, float reach, float room, Func<Action<SKCanvas>> make)
    {
        using var line = MapInk.Smooth([.. feature.Points.Select(map.Point)]);
        using var measure = new SKPathMeasure(line);
        // Leaves before any throw if the feature lies off the map.
        if (!SKRect.Inflate(line.Bounds, reach, reach).IntersectsWith(SKRect.Create(ChapterMap.Size))) return;
        // The added 30 gives short lines some tries as well: 90 on 100 makes 207 for a length of
        // 200, and still 27 for a length of 0.
        for (var left = throwsOn100 * (measure.Length + 30) / 100; left > 0; left--)
        {
            // A line without length has no positions, so its first point serves as the middle.
            if (!measure.GetPosition(measure.Length * dice.Within(0, 1), out var middle)) middle = map.Point(feature.Points[0]);
            // The distance is a share of the reach and is thrown evenly, which makes things stand
            // closer near the line than far from it.
            var (turn, away) = (dice.Within(0, MathF.Tau), dice.Within(0, 1.5f));
            var place = new SKPoint(middle.X + MathF.Cos(turn) * away * reach * 1.2f, middle.Y + MathF.Sin(turn) * away * reach);
            // Woods end in bays and tongues, not along a line.
            if (away > 0.85f + 0.8f * ground.Noise.At(place.X / 46, place.Y / 46)) continue;
            // No land within the room, water, or covered ground ends the try before Take can book
            // it.
            if (ground.Inland(place) < room || covered.At(place.X, place.Y) > 0.3f || !Take(place, room)) continue;
            Add(place, make());
        }
    }

    /// <summary>
    /// Books a place unless another one is too near, where the larger of both rooms counts. It
    /// looks at the place's own square and the eight around it: 50 30 lies in column 2, row 1, so
    /// columns 1 to 3 and rows 0 to 2 are searched.
    /// </summary>
    bool Take(SKPoint place, float room)
    {
        const int side = 24;
        var (column, row) = ((int)place.X / side, (int)place.Y / side);
        for (var x = column - 1; x <= column + 1; x++)
            for (var y = row - 1; y <= row + 1; y++)
                if (taken.TryGetValue((x, y), out var others) && others.Exists(other => SKPoint.Distance(other.Place, place) < Math.Max(other.Room, room))) return false;
        if (!taken.TryGetValue((column, row), out var own)) taken[(column, row)] = own = [];
        own.Add((place, room));
        return true;
    }

    /// <summary>
    /// Moves the canvas to the place and restores it afterwards, so that an action can draw around
    /// 0 0 and scale freely without disturbing the next one.
    /// </summary>
    void Add(SKPoint place, Action<SKCanvas> draw) => things.Add((place.Y, canvas =>
    {
        canvas.Save();
        canvas.Translate(place.X, place.Y);
        draw(canvas);
        canvas.Restore();
    }));

    Action<SKCanvas> Tree(float size)
    {
        // Thrown here and not inside the action, or the tree would change its colour with each
        // painting.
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

    /// <summary>Draws a field of six strips, each with another crop.</summary>
    Action<SKCanvas> Field(float size)
    {
        SKColor[] crops =
        [
            map.Green, map.Sand, MapInk.Mixed(map.Green, map.Leaves, 0.45f), MapInk.Lighter(map.Land, 0.4f), MapInk.Mixed(map.Land, map.Sand, 0.6f), MapInk.Mixed(map.Land, map.Leaves, 0.3f),
        ];
        // Chosen once for each field, outside the action, so that it keeps its crops in each
        // painting.
        var first = dice.Next(crops.Length);
        return canvas =>
        {
            canvas.Scale(size);
            using var pen = MapInk.Line(MapInk.Ink.WithAlpha(95), 1);
            for (var strip = 0; strip < 6; strip++)
            {
                var (column, row) = (strip % 3, strip / 3);
                // Five steps on in a list of six is one step back. With first at 0 the upper row
                // gets crops 5 and 4 after 0, the lower row 4, 3 and 2, so strips that touch along
                // a side differ.
                using var crop = MapInk.Fill(crops[(first + strip * 5 + row) % crops.Length].WithAlpha(225));
                canvas.Save();
                // The steps match the corners of Shapes.Strip, 15 -3.4 and -7 9, so the strips
                // join without gaps. Change both together.
                canvas.Translate(column * 15 - row * 7 - 18, row * 9 - column * 3.4f - 5);
                canvas.DrawPath(Shapes.Strip, crop);
                canvas.DrawPath(Shapes.Strip, pen);
                canvas.Restore();
            }
        };
    }

    Action<SKCanvas> Palm(float size) => canvas =>
    {
        canvas.Scale(size);
        using var trunk = MapInk.Line(MapInk.Ink, 2);
        using var leaves = MapInk.Fill(map.Leaves);
        using var pen = MapInk.Line(MapInk.Ink.WithAlpha(180), 0.8f);
        // The trunk leans a little and is drawn first, so that the leaves cover its top.
        canvas.DrawLine(1, 3, 0, -18, trunk);
        canvas.DrawPath(Shapes.PalmLeaves, leaves);
        canvas.DrawPath(Shapes.PalmLeaves, pen);
    };

    /// <summary>The outlines of trees and fields. Each stands on the point 0 0.</summary>
    static class Shapes
    {
        /// <summary>
        /// Shared by all maps, so the actions must not dispose them. CrownShade repeats the
        /// right-hand arcs of Crown; if one changes, the other must follow, or the shade leaves the
        /// outline.
        /// </summary>
        public static readonly SKPath
            Crown = SKPath.ParseSvgPathData("M-8.5 -6A5 5 0 0 1 -6.5 -13A6.4 6.4 0 0 1 5 -14.5A5.4 5.4 0 0 1 8.3 -5.5A4.4 4.4 0 0 1 2 -3.4A5 5 0 0 1 -8.5 -6Z"),
            CrownShade = SKPath.ParseSvgPathData("M5 -14.5A5.4 5.4 0 0 1 8.3 -5.5A4.4 4.4 0 0 1 2 -3.4A5 5 0 0 1 -5.5 -3.7C1 -4 6.5 -7.5 5 -14.5Z"),
            Strip = SKPath.ParseSvgPathData("M0 0L15 -3.4L8 5.6L-7 9Z"),
            PalmLeaves = SKPath.ParseSvgPathData("M0 -20C-5 -27 -12 -27 -17 -21C-11 -23 -7 -21 -5 -18C-10 -18 -14 -14 -14 -8"
                + "C-10 -14 -5 -15 0 -16C5 -15 10 -14 14 -8C14 -14 10 -18 5 -18C7 -21 11 -23 17 -21C12 -27 5 -27 0 -20Z");
    }
}
