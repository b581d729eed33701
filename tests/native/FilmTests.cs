/*
 * Draws figures through a FilmStore onto a surface in memory and reads the pixels back, to check
 * cloth colours, the memory limit, the work of the threads and the redrawing of figures alone.
 * Read loads a figure from the resources, and Shown draws one frame and sums it up as a colour and
 * a size. Stores with Exact set are judged by the pixels of that same frame, the one without it
 * only by its memory.
 */
using System.Numerics;

namespace Native.Tests;

public sealed class FilmTests
{
    static readonly string resources = Path.Combine(AppContext.BaseDirectory, "../../../resources");

    static Figure Read(string name)
    {
        using var stream = File.OpenRead(Path.Combine(resources, "figures", name + ".figure"));
        return Figure.Read(stream);
    }

    /// <summary>
    /// Looks at every fourth pixel of every fourth row: sample 321 is at x = 1284 % 1280 = 4 and y
    /// = 1284 / 1280 * 4 = 4. Black counts as background. Returns the commonest other colour and
    /// how many samples are not black, or 0 and 0 if nothing is seen.
    /// </summary>
    static (uint Colour, int Pixels) Shown(FilmStore films, Action<Painter> draw)
    {
        using var surface = new MemorySurface(1280, 720);
        films.NextFrame();
        surface.Draw(draw);
        var pixels = Enumerable.Range(0, 1280 * 720 / 16).Select(i => surface.Pixel(i * 4 % 1280, i * 4 / 1280 * 4)).Where(pixel => (pixel & 0xFFFFFF) != 0).ToArray();
        return (pixels.GroupBy(pixel => pixel).MaxBy(group => group.Count())?.Key ?? 0, pixels.Length);
    }

    [Fact]
    public void Soldiers_wear_the_cloth_of_their_side()
    {
        var (films, figure) = (new FilmStore(resources) { Exact = true }, Read("archer-greek-2"));
        var colours = ((string[])["red", "blue"]).Select(side => Shown(films, painter =>
        {
            painter.Transform = Matrix3x2.CreateScale(5) * Matrix3x2.CreateTranslation(640, 650);
            films.Draw(painter, figure, side, new(figure.Find("standby3")), alone: true);
        }).Colour & 0xFFFFFF).ToArray();
        // This holds only while the cloth covers more samples than any other single colour, so
        // another pose or scale can break it.
        Assert.Equal([0xB8382Cu, 0x2F62A8u], colours);
    }

    [Fact]
    public void Old_pages_go_when_the_memory_is_full_and_come_back_when_needed()
    {
        var (films, figure) = (new FilmStore(resources, memory: 12 << 20) { Exact = true }, Read("elephant-rider-carthaginian-2"));
        int Size(float scale) => Shown(films, painter =>
        {
            painter.Transform = Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(640, 650);
            films.Draw(painter, figure, "red", new(figure.Find("standby3")));
        }).Pixels;

        var first = Size(3);
        // Seventeen sizes, from 1 to about 4.6, compete for the 12 MiB.
        for (var scale = 1f; scale < 5; scale *= 1.1f) Size(scale);
        Assert.InRange(films.Memory, 1, 12 << 20);
        Assert.Equal(first, Size(3));
    }

    /// <summary>A worker thread draws a figure that is still invisible, so that the frame in which it appears need not wait.</summary>
    [Fact]
    public void Whoever_is_about_to_be_seen_is_drawn_beside_the_frames()
    {
        var (films, figure) = (new FilmStore(resources), Read("archer-greek-2"));
        Shown(films, painter => films.Draw(painter, figure, "red", new(figure.Find("standby3")), tint: 0x00FFFFFF, alone: true));
        Assert.True(SpinWait.SpinUntil(() =>
        {
            // Nothing is drawn again while waiting, so the memory can only come from the one
            // invisible drawing above.
            films.NextFrame();
            return films.Memory > 0;
        }, TimeSpan.FromMinutes(1)));
    }

    [Fact]
    public void A_job_that_comes_while_the_workers_are_leaving_is_done()
    {
        var (workers, done) = (new FilmWorkers(), 0);
        var end = Environment.TickCount64 + 2_000;
        // Both numbers are running totals: after the third round, asked and done are 12. Each
        // round starts as soon as the last one is done, which is when the workers run out of jobs.
        for (var asked = 4; asked <= 10_000 && Environment.TickCount64 < end; asked += 4)
        {
            for (var i = 0; i < 4; i++) workers.Add(() => Interlocked.Increment(ref done));
            // Waits until all jobs are done and the workers have ended. That takes time on a busy machine, but a lost job would take for ever.
            Assert.True(SpinWait.SpinUntil(() => Volatile.Read(ref done) == asked, TimeSpan.FromMinutes(1)), $"{asked} jobs were asked for, {done} are done");
        }
    }

    [Fact]
    public void Where_only_figures_move_a_picture_that_draws_nothing_else_is_the_same()
    {
        var (films, figure) = (new FilmStore(resources) { Exact = true }, Read("archer-greek-2"));
        void Draw(Painter painter, string clip, float left)
        {
            films.NextFrame();
            // Sixteen stripes fill the width. The factor never carries from one channel into the
            // next: stripe 15 is 0xE1964B.
            for (var i = 0; i < 16; i++) painter.Rectangle(i * 80, 0, 80, 720, 0xFF000000 | (uint)i * 0x0F0A05);
            painter.Transform = Matrix3x2.CreateScale(2) * Matrix3x2.CreateTranslation(left, 400);
            films.Draw(painter, figure, "red", new(figure.Find(clip), Time: 0.2f));
            painter.Transform = Matrix3x2.Identity;
            painter.Rectangle(600, 380, 100, 40, 0x80FFFFFF, 8);
        }

        using MemorySurface kept = new(1280, 720), anew = new(1280, 720);
        kept.Draw(painter => Draw(painter, "standby3", 600));
        // The figure moves from 600 to 700, so the place it has left must be drawn anew too, with
        // the stripes below and the half-transparent bar above.
        kept.Draw(painter => Draw(painter, "attack1", 700), onlyFigures: true);
        anew.Draw(painter => Draw(painter, "attack1", 700));
        Assert.Equal(anew.Png(), kept.Png());

        // Only areas with figures are drawn anew. Everything else stays as it was, even if the test paints over it.
        kept.Draw(painter => painter.Rectangle(0, 0, 1280, 720, 0xFF00FF00), onlyFigures: true);
        Assert.Equal(anew.Pixel(40, 40), kept.Pixel(40, 40));
        Assert.NotEqual(anew.Pixel(700, 390), kept.Pixel(700, 390));
    }
}
