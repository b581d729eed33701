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
    public void BeginFigure() => figure = (new(float.MaxValue), new(float.MinValue));

    public void EndFigure()
    {
        if (figure is var (least, most) && least.X <= most.X)
            figures.Add(new((int)MathF.Floor(least.X) - 1, (int)MathF.Floor(least.Y) - 1, (int)MathF.Ceiling(most.X) + 1, (int)MathF.Ceiling(most.Y) + 1));
        figure = null;
    }
}
