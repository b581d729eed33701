using System.Numerics;
using Bake.Tables;
using SkiaSharp;

namespace Bake;

/// <summary>Where the marks of the main levels stand on their chapter's map, in whole units from its middle, to the right and up.</summary>
static class LevelPlaces
{
    const string File = "maps/places.tsv";

    /// <summary>The room that a level's mark and its stars need, in units.</summary>
    const float Room = 120;

    const int LevelsOfAChapter = 100;

    public static Dictionary<int, (int X, int Y)> Read(Kitchen kitchen)
    {
        var maps = ChapterMap.Read(kitchen).ToDictionary(map => map.Chapter);
        var places = new Dictionary<int, (int, int)>();
        foreach (var chapter in Sheet.Read(kitchen.Content, File).Rows.GroupBy(static level => level.Int("level") / LevelsOfAChapter))
        {
            var map = maps.GetValueOrDefault(chapter.Key) ?? throw chapter.First().Fault($"chapter {chapter.Key} has no map in {ChapterMap.File}");
            var spots = chapter.Select(level => map.Place(new(level.Number("east"), level.Number("north")))).ToArray();
            MakeRoom(spots);
            foreach (var (level, spot) in chapter.Zip(spots)) places[level.Int("level")] = ((int)MathF.Round(spot.X), (int)MathF.Round(spot.Y));
        }
        return places;
    }

    /// <summary>The marks on one map, in units from its upper left corner, as the painter needs them.</summary>
    public static IEnumerable<SKPoint> On(ChapterMap map, Dictionary<int, (int X, int Y)> places) => places
        .Where(place => place.Key / LevelsOfAChapter == map.Chapter)
        .Select(static place => new SKPoint(ChapterMap.Size.Width / 2 + place.Value.X, ChapterMap.Size.Height / 2 - place.Value.Y));

    /// <summary>Pushes marks apart in small steps, and back from the map's edge, until each has its room.</summary>
    static void MakeRoom(Vector2[] spots)
    {
        var edge = new Vector2(ChapterMap.Size.Width, ChapterMap.Size.Height) / 2 - new Vector2(Room);
        for (var round = 0; round < 500; round++)
        {
            for (var i = 0; i < spots.Length; i++)
                for (var k = i + 1; k < spots.Length; k++)
                {
                    var away = spots[k] - spots[i];
                    var missing = Room + 1 - away.Length();
                    if (missing <= 0) continue;
                    // Two levels at the same place move apart to the left and to the right.
                    var way = away.Length() > 0.01f ? Vector2.Normalize(away) : Vector2.UnitX;
                    spots[i] -= way * missing / 2;
                    spots[k] += way * missing / 2;
                }
            for (var i = 0; i < spots.Length; i++) spots[i] = Vector2.Clamp(spots[i], -edge, edge);
        }
    }
}
