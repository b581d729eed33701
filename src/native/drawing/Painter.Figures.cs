using System.Numerics;
using SkiaSharp;

namespace Native;

public sealed partial class Painter
{
    readonly List<SKRectI> figures = [];
    (Vector2 Least, Vector2 Most)? figure;

    /// <summary>The areas in pixels that this frame's figures cover. Figures move all the time, often when nothing else does.</summary>
    internal IReadOnlyList<SKRectI> Figures => figures;

    /// <summary>Everything drawn until <see cref="EndFigure"/> counts as one thing that moves by itself, such as a soldier or a fire.</summary>
    /// <returns>What was drawn so far of the thing around this one. Hand it to <see cref="EndFigure"/>.</returns>
    public (Vector2 Least, Vector2 Most)? BeginFigure()
    {
        var around = figure;
        figure = (new(float.MaxValue), new(float.MinValue));
        return around;
    }

    public void EndFigure((Vector2 Least, Vector2 Most)? around)
    {
        if (figure is var (least, most) && least.X <= most.X)
            figures.Add(new((int)MathF.Floor(least.X) - 1, (int)MathF.Floor(least.Y) - 1, (int)MathF.Ceiling(most.X) + 1, (int)MathF.Ceiling(most.Y) + 1));
        figure = around;
    }

    /// <summary>Counts an area as part of the figure that is being drawn. Whatever is drawn must be counted, or it leaves traces when the figure moves on.</summary>
    void Cover(Vector2 least, Vector2 most)
    {
        if (figure is var (first, last)) figure = (Vector2.Min(first, least), Vector2.Max(last, most));
    }

    void Cover(in SKRect area)
    {
        if (figure == null) return;
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(area.Left, area.Top), new(area.Right, area.Top), new(area.Right, area.Bottom), new(area.Left, area.Bottom)])
        {
            var place = Vector2.Transform(corner, pixels);
            Cover(place, place);
        }
    }
}
