using SkiaSharp;

namespace Bake;

/// <summary>
/// The marches over land from one battle to the next. No woods or fields are painted on them; the campaign's screen draws each march when
/// the player has come so far.
/// </summary>
sealed class MapMarches : IDisposable
{
    /// <summary>How far a march leaves the straight line, as a part of its length.</summary>
    const float Bend = 0.1f;

    const float Longest = 600;

    readonly List<SKPath> ways = [];
    readonly float size;

    public MapMarches(ChapterMap map, IReadOnlyList<SKPoint> battles, MapGround ground)
    {
        size = Math.Min(map.Closeness, 1.1f);
        foreach (var (from, to) in battles.Zip(battles.Skip(1)))
        {
            if (SKPoint.Distance(from, to) > Longest) continue;
            using var path = new SKPathBuilder();
            path.MoveTo(from);
            path.QuadTo((from.X + to.X) / 2 + (to.Y - from.Y) * Bend, (from.Y + to.Y) / 2 - (to.X - from.X) * Bend, to.X, to.Y);
            var way = path.Detach();
            using var measure = new SKPathMeasure(way);
            if (Enumerable.Range(0, 30).All(step => measure.GetPosition(measure.Length * step / 29, out var point) && ground.Inland(point) > 2)) ways.Add(way);
            else way.Dispose();
        }
    }

    public void Dispose() => ways.ForEach(static way => way.Dispose());

    public void Cover(SKCanvas canvas)
    {
        using var pen = MapInk.Line(SKColors.White, 18 * size);
        foreach (var way in ways) canvas.DrawPath(way, pen);
    }
}
