/*
 * Draws two overview pictures of the figures whose file names contain all the given words. Draw
 * reads the figures in a fixed order and passes them to Strips, which lays out moments of four
 * clips, and then to Units, which shows one standing pose of each. Both use the same film store,
 * so the memory printed at the end covers both pictures.
 */
using System.Diagnostics;
using System.Numerics;
using Native;

namespace Sheets;

/// <summary>Draws each figure in eight moments of each clip, and as a unit on the board in two sizes.</summary>
static class FigureSheets
{
    static readonly string[] sides = ["red", "blue", "green", "purple", "gold", "white", "grey"];

    public static void Draw(string resources, string folder, string[] words)
    {
        var films = new FilmStore(resources) { Exact = true };
        // A word must equal a whole part of the name between hyphens: "gaul" finds gaul-slinger
        // but not gauls-slinger. Without words, all figures pass.
        var figures = Directory.GetFiles(Path.Combine(resources, "figures"), "*.figure").Order(StringComparer.Ordinal)
            .Where(file => words.All(word => Path.GetFileNameWithoutExtension(file).Split('-').Contains(word)))
            .Select(file => { using var stream = File.OpenRead(file); return Figure.Read(stream); }).ToArray();
        // One figure is enough for each first word of the names; the units picture shows them all.
        Strips(films, [.. figures.DistinctBy(figure => figure.Name.Split(' ')[0])], Path.Combine(folder, "strips.png"));
        Units(films, figures, Path.Combine(folder, "units.png"));
    }

    static void Strips(FilmStore films, Figure[] figures, string file)
    {
        const int cell = 100, moments = 8;
        string[] clips = ["standby3", "move1", "attack3", "died2"];
        // Each figure takes two rows, with two clips side by side in each. The height allows for
        // at least one figure, so it is never zero.
        using var surface = new MemorySurface(cell * moments * clips.Length / 2, Math.Max(1, figures.Length) * cell * 2);
        surface.Draw(painter =>
        {
            // Cells are counted in pixels, and this factor turns them into the painter's units.
            var unit = 1 / painter.Screen.PixelsPerUnit;
            painter.Rectangle(0, 0, painter.Screen.Width, painter.Screen.Height, 0xFFB5BB72);
            for (var f = 0; f < figures.Length; f++)
                for (var c = 0; c < clips.Length; c++)
                    for (var m = 0; m < moments; m++)
                    {
                        if (figures[f].Find(clips[c]) is not { } clip) continue;
                        // Figure 1, clip 3, moment 2 gives x = (8 + 2 + 0.5) * 100 = 1050 and y =
                        // (2 + 1 + 0.85) * 100 = 385, near the bottom of its cell.
                        var x = (c % 2 * moments + m + 0.5f) * cell;
                        var y = (2 * f + c / 2 + 0.85f) * cell;
                        // Figures wider than about 121 shrink further, to 85 pixels in a cell of
                        // 100: a width of 200 gives a scale of 0.425.
                        painter.Transform = Matrix3x2.CreateScale(Math.Min(0.7f, 85 / figures[f].Width) * unit) * Matrix3x2.CreateTranslation(x * unit, y * unit);
                        // Dividing by 7 makes the eight moments run from the very start of the
                        // clip to its very end.
                        films.Draw(painter, figures[f], sides[f % sides.Length], new(clip, clip.Length * m / (moments - 1)), alone: true);
                    }
        });
        File.WriteAllBytes(file, surface.Png());
    }

    static void Units(FilmStore films, Figure[] figures, string file)
    {
        const int across = 14, cell = 110;
        var clock = Stopwatch.StartNew();
        // The division rounds up, so 30 figures take 3 rows. The spare cell keeps the height above
        // zero when no figure matches.
        using var surface = new MemorySurface(across * cell, (figures.Length + across - 1) / across * cell + cell);
        surface.Draw(painter =>
        {
            var unit = 1 / painter.Screen.PixelsPerUnit;
            painter.Rectangle(0, 0, painter.Screen.Width, painter.Screen.Height, 0xFFB5BB72);
            for (var i = 0; i < figures.Length; i++)
            {
                painter.Transform = Matrix3x2.CreateScale(0.8f * unit) * Matrix3x2.CreateTranslation((i % across + 0.5f) * cell * unit, (i / across + 0.85f) * cell * unit);
                films.Draw(painter, figures[i], sides[i % sides.Length], new(figures[i].Find("standby3"), 0, Loop: true), mirror: i % 5 == 4);
            }
        });
        File.WriteAllBytes(file, surface.Png());
        Console.WriteLine($"{figures.Length} units drawn for the first time in {clock.ElapsedMilliseconds} ms, films take {films.Memory >> 20} MB");
    }
}
