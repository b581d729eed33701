using System.Numerics;

namespace Platform;

/// <summary>Converts points between the screen, canvases and the world.</summary>
public sealed partial class World
{
    /// <summary>Where an object is on the screen: through the main camera, except on canvases that lie over everything.</summary>
    public Vector2 ToScreen(SceneObject sceneObject) => ToScreen(sceneObject, Vector3.Zero);

    /// <summary>Where a point in an object's own coordinates is on the screen.</summary>
    public Vector2 ToScreen(SceneObject sceneObject, Vector3 local)
    {
        var point = sceneObject.Place.ToWorld(local);
        if (OuterCanvas(sceneObject) is { Mode: CanvasMode.Overlay } || MainCamera is not { } camera) return new(point.X, point.Y);
        var screen = camera.ToScreen(point);
        return new(screen.X, screen.Y);
    }

    /// <summary>Converts a point of the screen into an object's own coordinates, on the plane in which the object lies.</summary>
    public Vector2 ScreenToLocal(SceneObject sceneObject, Vector2 screen)
    {
        var place = sceneObject.Place;
        if (OuterCanvas(sceneObject) is { Mode: CanvasMode.Overlay } || MainCamera is not { } camera)
        {
            var flat = place.ToLocal(new(screen, place.Position.Z));
            return new(flat.X, flat.Y);
        }
        // Otherwise the point is where the ray from the camera meets the object's plane.
        var from = camera.Place.Position;
        var way = camera.ToWorld(screen, 1) - from;
        var facing = place.Forward;
        var slope = Vector3.Dot(way, facing);
        if (MathF.Abs(slope) < 1e-6f) return Vector2.Zero;
        var local = place.ToLocal(from + way * (Vector3.Dot(place.Position - from, facing) / slope));
        return new(local.X, local.Y);
    }

    static Canvas? OuterCanvas(SceneObject sceneObject)
    {
        Canvas? outer = null;
        for (var canvas = sceneObject.GetUpwards<Canvas>(); canvas != null; canvas = canvas.Outer) outer = canvas;
        return outer;
    }
}
