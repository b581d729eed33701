using System.Diagnostics;
using System.Globalization;

/// <summary>Measures how the world map opens, how it is moved, and how it turns to another chapter.</summary>
static class MapMeasure
{
    public static IEnumerable<string> Take(World world, WindowlessPicture picture)
    {
        // Come from the title screen, as a player does who has finished the first lesson. The fade of the title is time to load the map.
        PlayerData.mIsNewPlayer = false;
        var clock = Stopwatch.StartNew();
        world.Find<ui_campSelect>()!.Object.Get<Button>("Canvas/Panel/bg/btn_enter").DoClick();
        var opened = BattleMeasure.Play(world, picture, clock, _ => world.Find<bigMap>() != null);
        var there = clock.Elapsed.TotalMilliseconds;
        var longest = Math.Max(opened.Longest, BattleMeasure.Play(world, picture, Stopwatch.StartNew(), static clock => clock.Elapsed.TotalSeconds >= 2).Longest);
        yield return string.Create(CultureInfo.InvariantCulture, $"world map there after {there:0} ms with a longest frame of {longest:0} ms");
        while (UIManager.getCurActiveDialog() is { } gift) UIManager.DestoryView(gift);
        for (var i = 0; i < 60; i++) Frame();

        var map = world.Find<bigMap>()!;
        map.Object.GetBelow<MapView>()!.GoTo(new(300, 200), 1);
        yield return Longest("moved", 60);
        PlayerData.addOpenLevel(game_ChapterState.game_ChapterOne);
        for (var chapter = game_ChapterState.game_ChapterTwo; chapter <= game_ChapterState.game_ChapterTwelve; chapter++)
        {
            PlayerData.addChapter((int)chapter);
            map.changeChapter(chapter);
            yield return Longest($"chapter {(int)chapter} turned", 90);
        }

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
