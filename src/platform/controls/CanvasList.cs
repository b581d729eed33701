using System.Numerics;
using Native;

namespace Platform;

/// <summary>All canvases of a world in their order; draws them and finds what lies under a point.</summary>
sealed class CanvasList
{
    readonly List<Canvas> canvases = [], ordered = [];
    int ages;

    public int Count => canvases.Count;

    public int Add(Canvas canvas)
    {
        canvases.Add(canvas);
        return ++ages;
    }

    public void Remove(Canvas canvas) => canvases.Remove(canvas);

    /// <summary>Fits the canvases to the screen and the camera. Called whenever one of them has changed.</summary>
    public void Follow()
    {
        foreach (var canvas in canvases)
            if (canvas.On) canvas.Follow();
    }

    /// <summary>The canvases from back to front: first those that stand in the world, then all others, each with its inner canvases that have an order of their own.</summary>
    /// <remarks>Returns one list that is filled anew, because it is asked for in every frame and at every move of the pointer.</remarks>
    public IReadOnlyList<Canvas> InOrder()
    {
        ordered.Clear();
        foreach (var canvas in canvases)
            if (canvas.On && (canvas.OwnOrder || canvas.Outer == null)) ordered.Add(canvas);
        ordered.Sort(static (a, b) => Rank(a).CompareTo(Rank(b)));
        return ordered;
    }

    static (int Place, int Order, int Age) Rank(Canvas canvas)
    {
        var outermost = canvas;
        while (outermost.Outer is { } outer) outermost = outer;
        return (canvas.Mode == CanvasMode.World ? 0 : outermost.Layer == "Effect" ? 2 : 1, canvas.Order, canvas.Age);
    }

    public void Draw(Painter painter)
    {
        var shown = InOrder();
        for (var i = 0; i < shown.Count; i++) new CanvasWalk(shown[i], shown[i].Object.World!.Screen).Draw(painter);
    }

    public Graphic? Hit(Vector2 point)
    {
        var shown = InOrder();
        for (var i = shown.Count - 1; i >= 0; i--)
            if (new CanvasWalk(shown[i], shown[i].Object.World!.Screen).Hit(point) is { } hit) return hit;
        return null;
    }
}
