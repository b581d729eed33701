using SkiaSharp;

namespace Bake;

/// <summary>Paints the maps of the campaign, one for each chapter, with the names "map/1" and so on. Each is a picture page of its own.</summary>
sealed class ChapterMapsStep() : Step("chapter-maps")
{
    public override int Version => 16;

    public override IEnumerable<string> Sources => [ChapterMap.File, "maps/coasts.txt", "maps/relief.txt", "maps/places.tsv", MapNames.File, MapNames.Font];

    public override void Make(Kitchen kitchen) => PaintingBaker.Bake(kitchen, "maps", [.. Drawings(kitchen)]);

    static IEnumerable<Drawing> Drawings(Kitchen kitchen)
    {
        var (relief, names, places) = (new Relief(kitchen), new MapNames(kitchen), LevelPlaces.Read(kitchen));
        return ChapterMap.Read(kitchen).Select(map =>
        {
            var painter = new MapPainter(relief, map, names, [.. LevelPlaces.On(map, places)]);
            return new Drawing(map.Name, ChapterMap.File, ChapterMap.Size, painter.Paint) { Forget = painter.Forget };
        });
    }

    /// <summary>Paints the map of one chapter into a file, for people who work on the maps.</summary>
    public static int Write(string content, string chapter, string file, float scale)
    {
        if (Drawings(new Kitchen(content, "")).FirstOrDefault(drawing => drawing.Name == "map/" + chapter) is not { } map)
        {
            Console.Error.WriteLine($"Chapter {chapter} has no map.");
            return 1;
        }
        using var bitmap = PaintingBaker.Paint(map, scale);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, png.ToArray());
        return 0;
    }
}
