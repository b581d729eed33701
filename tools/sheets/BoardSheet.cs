/*
 * Measures and pictures the drawing of a whole board. Draw paints the ground once, picks the units
 * once, and then has Frame draw them 200 times at each of two screen sizes, saving the last frame
 * as a picture. Frame builds the camera matrix with View, and Stand uses it to place each building
 * and unit before its film is drawn. One film store serves both sizes, so the second starts with
 * what the first left there.
 */
using System.Diagnostics;
using System.Numerics;
using Native;

namespace Sheets;

/// <summary>Draws the sample map as the game shows it, with units on it, and prints how long a frame takes.</summary>
static class BoardSheet
{
    const float TileWidth = 1.6f, RowStep = 1.3875f, CameraHeight = 10, FieldOfView = 52;

    public static void Draw(string resources, string map, string folder)
    {
        var films = new FilmStore(resources);
        var sample = SampleMap.Read(map, resources);
        var clock = Stopwatch.StartNew();
        var ground = GroundPicture.Paint(sample.Plan, films);
        Console.WriteLine($"ground of {sample.Plan.Columns} x {sample.Plan.Rows} tiles painted in {clock.ElapsedMilliseconds} ms");
        clock.Restart();
        // This larger ground is painted only to measure time and memory; the frames use the first
        // one.
        var large = GroundPicture.Paint(new GroundPlan(sample.Plan.Kinds, 40, 30), films);
        Console.WriteLine($"ground of 40 x 30 tiles painted in {clock.ElapsedMilliseconds} ms, {large.Memory >> 20} MB");
        var units = Units(resources, sample);
        foreach (var (width, height) in new[] { (1280, 720), (2560, 1440) })
        {
            using var surface = new MemorySurface(width, height);
            var times = new List<double>();
            for (var frame = 0; frame < 200; frame++)
            {
                clock.Restart();
                surface.Draw(painter => Frame(painter, films, ground, sample, units, frame / 60f));
                times.Add(clock.Elapsed.TotalMilliseconds);
            }
            File.WriteAllBytes(Path.Combine(folder, $"board-{width}.png"), surface.Png());
            // The usual time is the median of the last 50 frames, when the start no longer counts.
            // The longest leaves out the first frame, which is printed by itself.
            var (usual, longest) = (times.Skip(150).Order().ElementAt(25), times.Skip(1).Max());
            Console.WriteLine($"{width} x {height}: first frame {times[0]:0} ms, then {usual:0.0} ms, longest {longest:0} ms; films take {films.Memory >> 20} MB");
        }
    }

    static List<(Figure Figure, string Side, int Column, int Row, bool Mirror)> Units(string resources, SampleMap sample)
    {
        var figures = Directory.GetFiles(Path.Combine(resources, "figures"), "*.figure").Order(StringComparer.Ordinal)
            .Select(file => { using var stream = File.OpenRead(file); return Figure.Read(stream); }).ToArray();
        Figure[] ships = [.. figures.Where(figure => figure.Name.Contains("ship") || figure.Name.Contains("galley"))], troops = [.. figures.Except(ships)];
        var units = new List<(Figure, string, int, int, bool)>();
        for (var i = 0; units.Count < 60; i++)
        {
            // Steps of 5 in 13 columns and 7 in 11 rows scatter the units: (6, 2), (11, 9), (16,
            // 5) and so on. As 13 and 11 share no factor, all 143 tiles come up before one
            // repeats. At least 60 of them must be free of buildings, or the loop does not end.
            var (column, row) = (6 + i * 5 % 13, 2 + i * 7 % 11);
            if (units.Any(unit => (unit.Item3, unit.Item4) == (column, row)) || sample.Buildings.Any(building => (building.Column, building.Row) == (column, row))) continue;
            var kinds = sample.Plan.IsWater(column, row) ? ships : troops;
            units.Add((kinds[i * 11 % kinds.Length], column < 13 ? "red" : "blue", column, row, column >= 13));
        }
        // Sorted by row, so that units nearer to the viewer are drawn later and cover those behind
        // them.
        return [.. units.OrderBy(unit => unit.Item4)];
    }

    static void Frame(Painter painter, FilmStore films, GroundPicture ground, SampleMap sample, List<(Figure Figure, string Side, int Column, int Row, bool Mirror)> units, float seconds)
    {
        films.NextFrame();
        // The scale turns columns and rows into ground lengths first, so the camera can aim at
        // column 12.5 of row 7 in those lengths.
        var view = Matrix4x4.CreateScale(TileWidth, RowStep, 1) * View(painter.Screen, 12.5f * TileWidth, 7 * RowStep);
        ground.Draw(painter, view);
        foreach (var building in sample.Buildings.OrderBy(building => building.Row))
            if (Stand(painter, view, building.Column, building.Row)) films.Draw(painter, "buildings/" + building.Art, building.Side, damaged: building.State != "whole");
        foreach (var unit in units)
        {
            if (!Stand(painter, view, unit.Column, unit.Row, 0.22f)) continue;
            var clip = unit.Figure.Find("standby3")!;
            // The column shifts the time, so that units in different columns can show different
            // moments of the clip.
            films.Draw(painter, unit.Figure, unit.Side, new(clip, (seconds + unit.Column) % clip.Length, Loop: true), mirror: unit.Mirror);
        }
        // Stand leaves the transform of the last thing it placed, so it is reset here.
        painter.Transform = Matrix3x2.Identity;
    }

    /// <summary>
    /// Moves the painter to a tile and returns false when art standing there would be out of sight.
    /// The transform is set in either case.
    /// </summary>
    static bool Stand(Painter painter, in Matrix4x4 view, int column, int row, float down = 0)
    {
        var at = Vector4.Transform(new Vector4(column + (row & 1) * 0.5f, row + down, 0, 1), view);
        // Dividing by the depth W makes far things smaller. A length of 1 on the ground is 100
        // units of art, so a tile is 160 wide.
        var scale = view.M11 / TileWidth / at.W / 100;
        painter.Transform = new(scale, 0, 0, scale, at.X / at.W, at.Y / at.W);
        // The margin is widest below, because art rises from its foot and can reach into the
        // screen from beneath it.
        return at.X / at.W > -100 && at.X / at.W < painter.Screen.Width + 100 && at.Y / at.W > -50 && at.Y / at.W < painter.Screen.Height + 150;
    }

    /// <summary>
    /// The matrix from the ground (x to the right, y towards the viewer) to the screen, for a camera that looks down at 75 degrees.
    /// </summary>
    static Matrix4x4 View(ScreenSize screen, float x, float y)
    {
        var (sin, cos) = MathF.SinCos(75 * MathF.PI / 180);
        var focus = screen.Height / 2 / MathF.Tan(FieldOfView / 2 * MathF.PI / 180);
        // The eye stands back from the point by just enough that the middle of the view meets the
        // ground there, so (x, y) lands in the centre of the screen.
        var eye = y + CameraHeight * cos / sin;
        var far = CameraHeight * sin + eye * cos;
        return new(
            focus, 0, 0, 0,
            -cos * screen.Width / 2, focus * sin - cos * screen.Height / 2, 0, -cos,
            0, 0, 1, 0,
            far * screen.Width / 2 - focus * x, far * screen.Height / 2 + focus * (CameraHeight * cos - eye * sin), 0, far);
    }
}
