using SkiaSharp;

namespace Bake;

/// <summary>The maps of the campaign, one a chapter, as "map/1" and so on. Each is a page of its own.</summary>
sealed class ChapterMapsStep() : PictureStep("chapter-maps")
{
    public override IEnumerable<string> Sources => [ChapterMap.File, "maps/coasts.txt", "maps/relief.txt", "maps/places.tsv", MapNames.File, MapNames.Font];

    public override void Make(Kitchen kitchen)
    {
        var (relief, names, places) = (new Relief(kitchen), new MapNames(kitchen), LevelPlaces.Read(kitchen));
        AtlasBaker.Bake(kitchen, "maps", [.. ChapterMap.Read(kitchen).Select(map =>
            new Drawing(map.Name, ChapterMap.File, ChapterMap.Size, new MapPainter(relief, map, names, [.. LevelPlaces.On(map, places)]).Paint))]);
    }
}
