using System.Diagnostics;
using System.Globalization;

/// <summary>How the world map opens, is moved and is turned to another chapter.</summary>
static class MapMeasure
{
    public static IEnumerable<string> Take(World world, WindowlessPicture picture)
    {
        var begun = Stopwatch.GetTimestamp();
        var map = bigMap.showView()!;
        Frame();
        yield return string.Create(CultureInfo.InvariantCulture, $"world map opened {Stopwatch.GetElapsedTime(begun).TotalMilliseconds:0} ms");
        while (UIManager.getCurActiveDialog() is { } gift) UIManager.DestoryView(gift);
        for (var i = 0; i < 120; i++) Frame();

        var view = map.Object.GetBelow<MapView>()!;
        view.GoTo(new(300, 200), 1);
        yield return Longest("moved", 60);
        PlayerData.addOpenLevel(game_ChapterState.game_ChapterOne);
        PlayerData.addChapter(2);
        map.changeChapter(game_ChapterState.game_ChapterTwo);
        yield return Longest("chapter turned", 90);

        string Longest(string name, int frames)
        {
            var lengths = Enumerable.Range(0, frames).Select(_ => Frame()).Order().ToArray();
            return string.Create(CultureInfo.InvariantCulture, $"{name} {lengths[frames / 2]:0.0}/{lengths[^1]:0.0} ms");
        }

        double Frame()
        {
            var start = Stopwatch.GetTimestamp();
            world.Frame(1 / 60f);
            picture.Draw();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
