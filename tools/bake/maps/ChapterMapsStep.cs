using SkiaSharp;

namespace Bake;

/// <summary>The maps of the campaign, one a chapter, as "map/1" and so on. Each is a page of its own.</summary>
sealed class ChapterMapsStep() : Step("chapter-maps")
{
    /// <summary>Raise it when the maps are painted in another way.</summary>
    const int Painting = 2;

    public override int Version => 100 * AtlasBaker.Version + Painting;

    public override IEnumerable<string> Sources => [ChapterMap.File, "maps/coasts.txt", "maps/relief.txt", "maps/places.tsv", MapNames.File, MapNames.Font];

    public override void Make(Kitchen kitchen) => AtlasBaker.Bake(kitchen, "maps", [.. Drawings(kitchen)], arePaintings: true);

    static IEnumerable<Drawing> Drawings(Kitchen kitchen)
    {
        var (relief, names, places) = (new Relief(kitchen), new MapNames(kitchen), LevelPlaces.Read(kitchen));
        return ChapterMap.Read(kitchen).Select(map => new Drawing(map.Name, ChapterMap.File, ChapterMap.Size, new MapPainter(relief, map, names, [.. LevelPlaces.On(map, places)]).Paint));
    }

    /// <summary>Paints one map for whoever works on it.</summary>
    public static int Write(string content, string chapter, string file, float scale)
    {
        if (Drawings(new Kitchen(content, "")).FirstOrDefault(drawing => drawing.Name == "map/" + chapter) is not { } map)
        {
            Console.Error.WriteLine($"Chapter {chapter} has no map.");
            return 1;
        }
        using var bitmap = new SKBitmap((int)(map.Size.Width * scale), (int)(map.Size.Height * scale));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(scale);
            map.Paint(canvas);
        }
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, png.ToArray());
        return 0;
    }
}
