using System.Numerics;
using Native;

namespace Platform;

/// <summary>All canvases of a world in their order; draws them and finds what lies under a point.</summary>
sealed class CanvasList
{
    readonly List<Canvas> canvases = [];
    int ages;

    public int Add(Canvas canvas)
    {
        canvases.Add(canvas);
        return ++ages;
    }

    public void Remove(Canvas canvas) => canvases.Remove(canvas);

    /// <summary>Whenever screen or camera changed.</summary>
    public void Follow()
    {
        foreach (var canvas in canvases)
            if (canvas.On) canvas.Follow();
    }

    /// <summary>The surfaces from back to front: those that stand in the world, the others, and those inside them that have an order of their own.</summary>
    public List<Canvas> InOrder()
    {
        var shown = canvases.Where(static canvas => canvas.On && (canvas.OwnOrder || canvas.Outer == null)).ToList();
        return [.. shown.OrderBy(static canvas => canvas.Mode != CanvasMode.World).ThenBy(static canvas => LayerOf(canvas) == "Effect").ThenBy(static canvas => canvas.Order).ThenBy(static canvas => canvas.Age)];
    }

    static string LayerOf(Canvas canvas) => canvas.Outer is { } outer ? LayerOf(outer) : canvas.Layer;

    public void Draw(Painter painter)
    {
        foreach (var canvas in InOrder()) new CanvasWalk(canvas, canvas.Object.World!.Screen).Draw(painter);
    }

    public Graphic? Hit(Vector2 point)
    {
        var ordered = InOrder();
        for (var i = ordered.Count - 1; i >= 0; i--)
            if (new CanvasWalk(ordered[i], ordered[i].Object.World!.Screen).Hit(point) is { } hit) return hit;
        return null;
    }
}
