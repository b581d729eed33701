/// <summary>Moves the camera to a position, within the edges of the map.</summary>
public sealed partial class MianCamera
{
    public const float MoveSeconds = 0.5f;

    /// <summary>The edges of the map in world units: left, right, far and near.</summary>
    (float Left, float Right, float Far, float Near) edges = (float.MinValue, float.MaxValue, float.MaxValue, float.MinValue);

    public void setCameraEdge(Vector3 leftUp, Vector3 rightUp, Vector3 leftBottom, Vector3 rightBottom) =>
        edges = (leftBottom.X, rightBottom.X, leftUp.Z, rightBottom.Z);

    /// <summary>The last camera movement, and the position where it ends.</summary>
    (Tween? Flight, Vector3 Goal) flight;

    /// <summary>Moves the camera smoothly to another position.</summary>
    public Tween FlyTo(Vector3 goal, float seconds = MoveSeconds)
    {
        var tween = Object.Tween(seconds, Ease.SineInOut).Position(goal);
        flight = (tween, goal);
        return tween;
    }

    /// <summary>Moves the camera smoothly until this place is in the middle of the screen.</summary>
    public Tween CameraMove(Vector3 place) => FlyTo(Centred(place));

    public Tween CameraMove(SceneObject target) => CameraMove(target.Place.Position);

    public const float ReturnSeconds = 0.4f;

    /// <summary>Where the player left the camera, while the game shows him something else; null while the picture is his.</summary>
    Vector3? home;

    /// <summary>A flight back to the player's picture, or to a place that he has asked for. He can neither click nor drag before it has arrived.</summary>
    internal Tween? LockedFlight;

    /// <summary>True while the game shows something that the player has not asked for.</summary>
    public bool IsBorrowed => home != null;

    public bool IsLocked => LockedFlight is { Running: true };

    /// <summary>Where the player left the camera, or where the flight ends that he has asked for.</summary>
    public Vector3 Home => home ?? (flight.Flight is { Running: true } ? flight.Goal : Place.Position);

    /// <summary>Remembers where the player left the camera, before the game moves it to show him something.</summary>
    public void Borrow() => home = Home;

    /// <summary>Moves the camera to something that the game shows to the player.</summary>
    public Tween Visit(SceneObject target)
    {
        Borrow();
        return CameraMove(target);
    }

    /// <summary>Gives the picture back as the player left it, if the game has moved it. The board takes no clicks on the way.</summary>
    public void GoHome()
    {
        if (home is { } place) LockedFlight = FlyTo(KeepOnMap(place), ReturnSeconds);
        home = null;
    }

    /// <summary>Makes this the player's own picture, because he has moved the map or acted here.</summary>
    public void StayHere() => home = null;

    /// <summary>Stops the camera at once. A click must mean what lies under the pointer now.</summary>
    public void StandStill()
    {
        Object.StopTweens();
        home = null;
    }

    public void setCameraPos(Vector3 place) => Place.Position = Centred(place);

    /// <summary>Brings a view that has left the map back to it.</summary>
    public void KeepOnMap() => Place.Position = KeepOnMap(Place.Position);
    [Outside] public void revisesPos() => KeepOnMap();

    /// <summary>The nearest camera position that shows nothing beyond the map. If the view is larger than the map, the map is centred.</summary>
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

    /// <summary>
    /// The height of the controls at the upper and lower edge of the screen. The map can be moved out from under them, and the middle of the view
    /// lies between them.
    /// </summary>
    public float CoveredAbove, CoveredBelow;

    /// <summary>The part of the ground that the camera shows: its width at the lower edge of the screen, and its depth between the controls.</summary>
    (float Left, float Right, float Far, float Near) Footprint()
    {
        if (selfCamera is not { } camera) return default;
        var screen = World.Current.Screen.Size;
        var (leftDown, rightDown, leftUp) = (Ground(default), Ground(new(screen.X, 0)), Ground(new(0, screen.Y - CoveredAbove)));
        return (leftDown.X, rightDown.X, leftUp.Z, Ground(new(0, CoveredBelow)).Z);

        Vector3 Ground(Vector2 corner) => camera.ToGround(corner) ?? camera.ToWorld(corner, 15);
    }
}
