using System.Globalization;
using System.Numerics;

namespace Bake;

/// <summary>Where the marks of the main levels stand on their chapter's map, in whole units from its middle, to the right and up.</summary>
static class LevelPlaces
{
    const string File = "maps/places.tsv";

    /// <summary>A mark with its stars needs this much room.</summary>
    const float Room = 120;

    const int LevelsOfAChapter = 100;

    public static Dictionary<int, (int X, int Y)> Read(Kitchen kitchen)
    {
        var maps = ChapterMap.Read(kitchen).ToDictionary(map => map.Chapter);
        var places = new Dictionary<int, (int, int)>();
        foreach (var chapter in Levels(kitchen).GroupBy(level => level.Id / LevelsOfAChapter))
        {
            var spots = chapter.Select(level => maps[chapter.Key].Place(level.Degrees)).ToArray();
            MakeRoom(spots);
            foreach (var (level, spot) in chapter.Zip(spots)) places[level.Id] = ((int)MathF.Round(spot.X), (int)MathF.Round(spot.Y));
        }
        return places;
    }

    static IEnumerable<(int Id, Vector2 Degrees)> Levels(Kitchen kitchen) =>
        from line in System.IO.File.ReadLines(Path.Combine(kitchen.Content, File))
        where line.Length > 0 && char.IsAsciiDigit(line[0])
        let cells = line.Split('\t')
        select (int.Parse(cells[0], CultureInfo.InvariantCulture), new Vector2(float.Parse(cells[1], CultureInfo.InvariantCulture), float.Parse(cells[2], CultureInfo.InvariantCulture)));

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
                    // Two levels of one place part to the left and to the right.
                    var way = away.Length() > 0.01f ? Vector2.Normalize(away) : Vector2.UnitX;
                    spots[i] -= way * missing / 2;
                    spots[k] += way * missing / 2;
                }
            for (var i = 0; i < spots.Length; i++) spots[i] = Vector2.Clamp(spots[i], -edge, edge);
        }
    }
}
