/*
 * Joins each battle to the next with a bent road and keeps only those that run on land throughout.
 * The constructor decides this once; Cover and Paint then draw the same paths, which live until
 * Dispose.
 */
using SkiaSharp;

namespace Bake;

/// <summary>Roads from battle to battle, where land lies between them. The screen draws the army's march upon them.</summary>
sealed class MapRoads : IDisposable
{
    /// <summary>The march leaves the straight way by so much of its length.</summary>
    const float Bend = 0.1f;

    const float Longest = 600;

    static readonly SKColor road = SKColor.Parse("#DFC79A");

    readonly List<SKPath> roads = [];
    readonly float size;

    public MapRoads(ChapterMap map, IReadOnlyList<SKPoint> battles, MapGround ground)
    {
        size = Math.Min(map.Closeness, 1.1f);
        foreach (var (from, to) in battles.Zip(battles.Skip(1)))
        {
            if (SKPoint.Distance(from, to) > Longest) continue;
            using var path = new SKPathBuilder();
            path.MoveTo(from);
            // The control point lies a tenth of the way aside, the curve itself half as much: from
            // 0 0 to 200 0 it is 100 -20, and the road's middle 100 -10.
            path.QuadTo((from.X + to.X) / 2 + (to.Y - from.Y) * Bend, (from.Y + to.Y) / 2 - (to.X - from.X) * Bend, to.X, to.Y);
            var road = path.Detach();
            using var measure = new SKPathMeasure(road);
            // Tests thirty points, both ends included; a single one at the water drops the road.
            if (Enumerable.Range(0, 30).All(step => measure.GetPosition(measure.Length * step / 29, out var point) && ground.Inland(point) > 2)) roads.Add(road);
            else road.Dispose();
        }
    }

    public void Dispose() => roads.ForEach(static road => road.Dispose());

    public void Cover(SKCanvas canvas) => Draw(canvas, SKColors.White, 18);

    public void Paint(SKCanvas canvas)
    {
        // The wider dark stroke beneath leaves an edge on both sides.
        Draw(canvas, MapInk.Ink.WithAlpha(90), 6.4f);
        Draw(canvas, road, 4.2f);
    }

    void Draw(SKCanvas canvas, SKColor colour, float width)
    {
        using var pen = MapInk.Line(colour, width * size);
        foreach (var road in roads) canvas.DrawPath(road, pen);
    }
}
