namespace vorn;

public static partial class Global
{
    /// <summary>Where a point of the world is on the screen, as the main camera sees it.</summary>
    [Outside] public static Vector2 WorldToScreenPoint(Vector3 point) => World.Current.MainCamera is { } camera ? WorldToScreenPoint(camera, point) : new(point.X, point.Y);

    public static Vector2 WorldToScreenPoint(Camera camera, Vector3 point)
    {
        var screen = camera.ToScreen(point);
        return new(screen.X, screen.Y);
    }

    /// <summary>The point of the world that lies under a point of the screen, on the plane of an object.</summary>
    [Outside] public static Vector3 ScreenPointToWorldPointInRectangle(SceneObject rectangle, Vector2 point) =>
        rectangle.Place.ToWorld(new(World.Current.ScreenToLocal(rectangle, point), 0));
}
