/*
 * Checks where the marks of levels stand on a chapter's map, and the fields of values from which
 * distances on a map are taken. The tests of marks write a sheet of places into a temporary
 * kitchen, whose one chapter is centred on 12 east, 60 north, and read it through LevelPlaces. The
 * test of fields needs no files: it draws a white shape and compares single values with distances
 * worked out by hand.
 */
using System.Numerics;

namespace Bake.Tests;

public sealed class ChapterMapTests : IDisposable
{
    // Half a degree is 863 units at this width; one degree north is longer than one east by the latitude's cosine.
    readonly TestKitchen kitchen = new TestKitchen().With("maps/chapters.tsv",
        "chapter\teast\tnorth\twidth\tsea\tland\tgreen\tsand\tleaves\n1\t12\t60\t1\t#000000\t#000000\t#000000\t#000000\t#000000\n");

    const string Columns = "level\teast\tnorth\n";

    public void Dispose() => kitchen.Dispose();

    [Fact]
    public void Marks_stand_at_their_places_on_earth()
    {
        kitchen.With("maps/places.tsv", Columns + "101\t12\t60\n102\t12.1\t60.1\n");
        // One degree east is 2 * 863 = 1726 units, so 0.1 degree gives 172.6, rounded to 173. The
        // cosine of 60 degrees is 0.5, so 0.1 degree north gives 345.
        Assert.Equal(new() { [101] = (0, 0), [102] = (173, 345) }, LevelPlaces.Read(kitchen.Open()));
    }

    [Fact]
    public void Marks_of_one_town_move_apart_and_stay_on_the_map()
    {
        // Six levels share one place at 0.49 * 1726, about 846 units east, just inside the limit
        // of 860 checked below. Moving them apart evenly around that point would push some off the
        // map.
        kitchen.With("maps/places.tsv", Columns + string.Concat(Enumerable.Range(101, 6).Select(level => $"{level}\t12.49\t60\n")));
        var places = LevelPlaces.Read(kitchen.Open()).Values.Select(place => new Vector2(place.X, place.Y)).ToArray();

        foreach (var place in places)
        {
            Assert.True(MathF.Abs(place.X) < 860 && MathF.Abs(place.Y) < 590);
            // Each place finds itself at distance 0, so a single match means that the other five
            // are at least 100 away.
            Assert.Single(places, other => Vector2.Distance(place, other) < 100);
        }
    }

    /// <summary>These fields of values give the depth of the sea and the heights of the land on a map.</summary>
    [Fact]
    public void Fields_tell_distances_and_stay_even_when_softened()
    {
        using var white = MapInk.Fill(SkiaSharp.SKColors.White);
        var island = MapField.Drawn(canvas => canvas.DrawRect(400, 300, 100, 50, white));
        var (sea, inland) = (island.Distances(), island.Distances(toBare: true));
        // The island covers columns 400 to 499 and rows 300 to 349. Column 299 is 101 steps from
        // column 400, and the point 370, 260 is 30 and 40 away from the corner, which makes 50.
        Assert.Equal((0, 101, 50), (sea[450, 320], sea[299, 320], MathF.Round(sea[370, 260])));
        // Distances to bare ground are 0 out in the sea. From row 324 the nearest bare row is 299,
        // hence 25.
        Assert.Equal((0, 25), (inland[10, 10], inland[450, 324]));
        Assert.Equal((0, 1), (MathF.Round(island.Soften(5)[1700, 1100], 3), MathF.Round(island[450, 325], 3)));
        // A field of ones must stay 1 up to its corners. If softening mixed in emptiness from
        // beyond the edge, the values there would sink.
        var all = MapField.Drawn(canvas => canvas.DrawPaint(white)).Soften(9);
        Assert.All(new[] { all[0, 0], all[1726, 1195], all[0, 600], all[800, 600] }, static value => Assert.Equal(1, value, 0.001f));
    }
}
