/// <summary>Going to a place, within the edges of the map.</summary>
public sealed partial class MianCamera
{
    public const float MoveSeconds = 0.5f;

    /// <summary>Left, right, far and near edge in the world.</summary>
    (float Left, float Right, float Far, float Near) edges = (float.MinValue, float.MaxValue, float.MaxValue, float.MinValue);

    public void setCameraEdge(Vector3 leftUp, Vector3 rightUp, Vector3 leftBottom, Vector3 rightBottom) =>
        edges = (leftBottom.X, rightBottom.X, leftUp.Z, rightBottom.Z);

    /// <summary>The flight that was begun last, and where it ends.</summary>
    (Tween? Flight, Vector3 Goal) flight;

    /// <summary>Lets the view glide to another place of the camera.</summary>
    public Tween FlyTo(Vector3 goal, float seconds = MoveSeconds)
    {
        var tween = Object.Tween(seconds, Ease.SineInOut).Position(goal);
        flight = (tween, goal);
        return tween;
    }

    /// <summary>Lets the view glide until a place is in its middle.</summary>
    public Tween CameraMove(Vector3 place) => FlyTo(Centred(place));

    public Tween CameraMove(SceneObject target) => CameraMove(target.Place.Position);

    /// <summary>Where the player looked before a script took the view away; none once he moves the map himself.</summary>
    Vector3? home;

    /// <summary>Goes to what a script shows.</summary>
    public Tween Visit(SceneObject target)
    {
        home ??= flight.Flight is { Running: true } ? flight.Goal : Place.Position;
        return CameraMove(target);
    }

    /// <summary>The script has shown what it had to show.</summary>
    public void GoHome()
    {
        if (home is { } place) FlyTo(KeepOnMap(place));
        home = null;
    }

    public void StayHere() => home = null;

    /// <summary>A click ends every flight: it means what lies under the pointer now.</summary>
    public void StandStill()
    {
        Object.StopTweens();
        home = null;
    }

    public void setCameraPos(Vector3 place) => Place.Position = Centred(place);

    /// <summary>Brings a view that has left the map back to it.</summary>
    public void KeepOnMap() => Place.Position = KeepOnMap(Place.Position);
    [Outside] public void revisesPos() => KeepOnMap();

    /// <summary>The nearest place to this one from which only the map is seen. A view that is larger than the map shows its middle.</summary>
    public Vector3 KeepOnMap(Vector3 target)
    {
        var (left, right, far, near) = Footprint();
        var way = target - Place.Position;
        (left, right, far, near) = (left + way.X, right + way.X, far + way.Z, near + way.Z);
        var (x, z) = (target.X, target.Z);
        if (left < edges.Left) x += edges.Left - left;
        if (far > edges.Far) z += edges.Far - far;
        if (right > edges.Right) x = left < edges.Left ? 0 : x + edges.Right - right;
        if (near < edges.Near) z = far > edges.Far ? 0 : z + edges.Near - near;
        return new(x, target.Y, z);
    }
    [Outside] public Vector3 revisesPos(Vector3 target) => KeepOnMap(target);

    Vector3 Centred(Vector3 place)
    {
        var (left, right, far, near) = Footprint();
        var here = Place.Position;
        return KeepOnMap(new(place.X - (left + right) / 2 + here.X, here.Y, place.Z - (far + near) / 2 + here.Z));
    }

    /// <summary>So much of the screen's upper and lower edge lies below controls. The map can be moved out from there, and the middle is between them.</summary>
    public float CoveredAbove, CoveredBelow;

    /// <summary>What is seen of the ground: its width at the lower edge of the screen, and its depth between the controls.</summary>
    (float Left, float Right, float Far, float Near) Footprint()
    {
        if (selfCamera is not { } camera) return default;
        var screen = World.Current.Screen.Size;
        var (leftDown, rightDown, leftUp) = (Ground(default), Ground(new(screen.X, 0)), Ground(new(0, screen.Y - CoveredAbove)));
        return (leftDown.X, rightDown.X, leftUp.Z, Ground(new(0, CoveredBelow)).Z);

        Vector3 Ground(Vector2 corner) => camera.ToGround(corner) ?? camera.ToWorld(corner, 15);
    }
}
