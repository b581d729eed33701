using System.Numerics;

namespace Bake.Tests;

public sealed class ChapterMapTests : IDisposable
{
    // Half a degree is 863 units at this width; one degree north is longer than one east by the latitude's cosine.
    readonly TestKitchen kitchen = new TestKitchen().With("maps/chapters.tsv", "chapter\teast\tnorth\twidth\tsea\tland\tgreen\tsand\tleaves\n1\t12\t60\t1\t#000000\t#000000\t#000000\t#000000\t#000000\n");

    const string Columns = "level\teast\tnorth\n";

    public void Dispose() => kitchen.Dispose();

    [Fact]
    public void Marks_stand_at_their_places_on_earth()
    {
        kitchen.With("maps/places.tsv", Columns + "101\t12\t60\n102\t12.1\t60.1\n");
        Assert.Equal(new() { [101] = (0, 0), [102] = (173, 345) }, LevelPlaces.Read(kitchen.Open()));
    }

    [Fact]
    public void Marks_of_one_town_move_apart_and_stay_on_the_map()
    {
        kitchen.With("maps/places.tsv", Columns + string.Concat(Enumerable.Range(101, 6).Select(level => $"{level}\t12.49\t60\n")));
        var places = LevelPlaces.Read(kitchen.Open()).Values.Select(place => new Vector2(place.X, place.Y)).ToArray();

        foreach (var place in places)
        {
            Assert.True(MathF.Abs(place.X) < 860 && MathF.Abs(place.Y) < 590);
            Assert.Single(places, other => Vector2.Distance(place, other) < 100);
        }
    }
}
