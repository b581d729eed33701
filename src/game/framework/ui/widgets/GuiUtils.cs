/// <summary>The smallest box that holds a rectangle on a canvas and everything below it in the tree.</summary>
public readonly record struct Bounds(Vector3 Centre, Vector3 Size)
{
    public static Bounds Between(Vector2 min, Vector2 max) => new(new((min + max) / 2, 0), new(max - min, 0));
}

/// <summary>Measures how much room things on a canvas take, for frames and arrows around them.</summary>
public static class GuiUtils
{
    public static Bounds calculateWorldBounds(SceneObject rectangle)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        getRect(rectangle, ref min, ref max);
        return Bounds.Between(min, max);
    }

    /// <summary>The box around a rectangle and everything below it in the tree, in the coordinates of the rectangle's parent.</summary>
    [Outside] public static Bounds calculateRelativeBounds(SceneObject rectangle) => calculateRelativeBounds(rectangle.Parent, rectangle);

    /// <summary>The box around a rectangle and everything below it in the tree, in the coordinates of another object, or of the world if that is null.</summary>
    public static Bounds calculateRelativeBounds(SceneObject? reference, SceneObject rectangle)
    {
        var bounds = calculateWorldBounds(rectangle);
        if (reference == null) return bounds;
        var (one, other) = (Local(bounds.Centre - bounds.Size / 2), Local(bounds.Centre + bounds.Size / 2));
        return Bounds.Between(Vector2.Min(one, other), Vector2.Max(one, other));

        Vector2 Local(Vector3 corner) => reference.Place.ToLocal(corner).AsVector2();
    }

    /// <summary>The box of a rectangle alone, without what lies below it in the tree.</summary>
    [Outside] public static Bounds getWorldRect(SceneObject rectangle)
    {
        var corners = rectangle.Box!.WorldCorners();
        return Bounds.Between(corners[0].AsVector2(), corners[2].AsVector2());
    }

    /// <summary>Moves two corners apart until a rectangle, and everything below it in the tree, fits between them.</summary>
    public static void getRect(SceneObject rectangle, ref Vector2 min, ref Vector2 max)
    {
        if (rectangle.Box is { } box)
        {
            var corners = box.WorldCorners();
            min = Vector2.Min(min, corners[0].AsVector2());
            max = Vector2.Max(max, corners[2].AsVector2());
        }
        foreach (var child in rectangle.Children) getRect(child, ref min, ref max);
    }
}
