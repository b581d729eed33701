using System.Diagnostics;
using System.Globalization;

/// <summary>
/// Plays fixed scenes and writes one line of measurements, to be compared with the line from before a change. Run it on a quiet machine. No test depends on it,
/// because busy machines measure too differently. Three numbers in a row are the median, the value that 95 of 100 frames keep, and the largest.
/// </summary>
public static class Benchmark
{
    const int Frames = 300;

    /// <param name="started">When the program was started.</param>
    /// <param name="player">The name of a prepared player, or null for a new player.</param>
    public static string Run(World world, DateTime started, int width, int height, string? player)
    {
        using var picture = new WindowlessPicture(world, width, height);
        Entrance.Open(world, new StartWish(Player: player));
        while (world.Find<ui_campSelect>() == null && !world.Quitting) world.Frame(1 / 60f);
        picture.Draw();
        List<string> line = [$"title ready {(TimeProvider.System.GetUtcNow() - started).TotalMilliseconds:0} ms"];

        foreach (var language in (ReadOnlySpan<SystemLanguage>)[SystemLanguage.Japanese, SystemLanguage.English])
            line.Add(Milliseconds($"to {language}", () =>
            {
                GameLoader.changeLanguage(language);
                world.Frame(1 / 60f);
                picture.Draw();
            }));
        line.Add(Milliseconds("message box", () =>
        {
            MsgDialog.showDialog(View_Id.MsgDialog)!.m_showMessage = Msg.getMsgByKey("key_noDev");
            world.Frame(1 / 60f);
            picture.Draw();
        }));

        UIManager.DestoryCurActived();
        line.Add($"{BattleMeasure.Idle(world, picture, 3)} in an idle menu");
        line.AddRange(MapMeasure.Take(world, picture));
        line.AddRange(BattleMeasure.Take(world, picture));
        line.AddRange(ArmyMeasure.Take(world, picture));
        line.Add(Milliseconds("board opened", () =>
        {
            CrowdedBoard.Open(world);
            picture.Draw();
        }));
        line.AddRange(Watch(world, picture));
        return string.Join("  |  ", line);
    }

    static IEnumerable<string> Watch(World world, WindowlessPicture picture)
    {
        for (var i = 0; i < 60; i++) Frame();
        var (work, drawing) = (new double[Frames], new double[Frames]);
        var garbage = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++) (work[i], drawing[i]) = Frame();
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
        yield return Spread("work", work);
        yield return Spread("drawing", drawing);
        yield return $"garbage {garbage / 1024.0 / Frames:0.0} KB a frame";

        (double, double) Frame()
        {
            var begun = Stopwatch.GetTimestamp();
            world.Frame(1 / 60f);
            var worked = Stopwatch.GetTimestamp();
            picture.Draw();
            return (Stopwatch.GetElapsedTime(begun, worked).TotalMilliseconds, Stopwatch.GetElapsedTime(worked).TotalMilliseconds);
        }
    }

    static string Milliseconds(string name, Action action)
    {
        var begun = Stopwatch.GetTimestamp();
        action();
        return string.Create(CultureInfo.InvariantCulture, $"{name} {Stopwatch.GetElapsedTime(begun).TotalMilliseconds:0} ms");
    }

    static string Spread(string name, double[] values)
    {
        Array.Sort(values);
        return string.Create(CultureInfo.InvariantCulture, $"{name} {values[values.Length / 2]:0.0}/{values[values.Length * 95 / 100]:0.0}/{values[^1]:0.0} ms");
    }
}
