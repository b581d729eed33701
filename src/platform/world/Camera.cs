using System.Numerics;

namespace Platform;

/// <summary>A perspective view of the board. Points of the screen are in screen units, y upwards.</summary>
public sealed class Camera : Component
{
    float fieldOfView = 60;

    /// <summary>The angle of the view from its lower to its upper edge, in degrees.</summary>
    public float FieldOfView
    {
        get => fieldOfView;
        set { fieldOfView = value; Object?.World?.Changed(); }
    }

    public float Aspect => Screen.Width / Screen.Height;

    Screen Screen => Object.World!.Screen;

    protected override void WakeStep() => Object.World!.Cameras.Add(this);
    protected override void DestroyStep() => World.Current.Cameras.Remove(this);

    /// <summary>Where a point of the world is on the screen. Its z is the distance before the camera, and negative behind it.</summary>
    public Vector3 ToScreen(Vector3 point) => View().Project(point);

    /// <summary>The point of the world that is seen at a point of the screen, at this distance before the camera.</summary>
    public Vector3 ToWorld(Vector2 screen, float distance)
    {
        var half = MathF.Tan(fieldOfView * (MathF.PI / 360));
        var way = new Vector3((screen.X / Screen.Width * 2 - 1) * half * Aspect, (screen.Y / Screen.Height * 2 - 1) * half, 1);
        return Vector3.Transform(way * distance, Place.World);
    }

    /// <summary>The point of the ground that is seen at a point of the screen; null above the horizon.</summary>
    public Vector3? ToGround(Vector2 screen)
    {
        var from = Place.Position;
        var way = ToWorld(screen, 1) - from;
        if (way.Y == 0 || -from.Y / way.Y < 0) return null;
        return from + way * (-from.Y / way.Y);
    }

    /// <summary>The camera as it is now. Faster than <see cref="ToScreen"/> for many points.</summary>
    internal CameraView View()
    {
        Matrix4x4.Invert(Place.World, out var toCamera);
        var half = MathF.Tan(fieldOfView * (MathF.PI / 360));
        return new(toCamera, Screen.Size / 2, Screen.Height / 2 / half);
    }
}

/// <param name="Factor">The size on the screen of one world unit at distance 1, in screen units.</param>
readonly record struct CameraView(Matrix4x4 ToCamera, Vector2 Middle, float Factor)
{
    public Vector3 Project(Vector3 point)
    {
        var seen = Vector3.Transform(point, ToCamera);
        var scale = Factor / (MathF.Abs(seen.Z) < 0.0001f ? 0.0001f : seen.Z);
        return new(Middle.X + seen.X * scale, Middle.Y + seen.Y * scale, seen.Z);
    }

    /// <summary>
    /// Converts the own coordinates of something on the board, with y downwards, into screen units. The unit of these coordinates is a part of a world unit.
    /// The perspective within one thing is so weak that it is drawn as a slanted rectangle.
    /// </summary>
    public Matrix3x2 Plane(Place place, float unitsPerWorldUnit)
    {
        var world = place.World;
        var origin = world.Translation;
        var right = new Vector3(world.M11, world.M12, world.M13) * 0.5f;
        var up = new Vector3(world.M21, world.M22, world.M23) * 0.5f;
        var middle = Project(origin);
        var x = (Project(origin + right) - Project(origin - right)) / unitsPerWorldUnit;
        var y = (Project(origin + up) - Project(origin - up)) / unitsPerWorldUnit;
        return new(x.X, -x.Y, -y.X, y.Y, middle.X, 2 * Middle.Y - middle.Y);
    }
}
