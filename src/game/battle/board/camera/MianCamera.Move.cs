/// <summary>
/// Moves the camera within the edges of the map. There is one flight at a time, and it counts as arrived for whatever comes after it. The picture is the player's:
/// the camera remembers it while the game shows him something else.
/// </summary>
public sealed partial class MianCamera
{
    public const float MoveSeconds = 0.5f, ReturnSeconds = 0.4f;

    /// <summary>The edges of the map in world units: left, right, far and near.</summary>
    (float Left, float Right, float Far, float Near) edges = (float.MinValue, float.MaxValue, float.MaxValue, float.MinValue);

    public void setCameraEdge(Vector3 leftUp, Vector3 rightUp, Vector3 leftBottom, Vector3 rightBottom) =>
        edges = (leftBottom.X, rightBottom.X, leftUp.Z, rightBottom.Z);

    /// <summary>The last flight, and the picture in which it ends.</summary>
    (Tween? Tween, (Vector3 Place, float Height) Goal) flight;

    /// <summary>The player's picture while the game shows him something else; null while he has it.</summary>
    (Vector3 Place, float Height)? home;

    /// <summary>True from <see cref="Keep"/> to <see cref="GiveBack"/>. What the player moves meanwhile is only for looking, so his picture is not forgotten.</summary>
    public bool IsKept { get; private set; }

    /// <summary>True when the player has moved the map himself in this battle.</summary>
    public bool HasMoved { get; private set; }

    public bool IsFlying => flight.Tween is { Running: true };

    /// <summary>True while the game shows something after which the player's picture returns.</summary>
    public bool IsBorrowed => home != null;

    /// <summary>The player's picture: where he has left the camera, or where the flight ends that he has asked for, and its zoom.</summary>
    public (Vector3 Place, float Height) Home => home ?? Goal;

    (Vector3 Place, float Height) Goal => IsFlying ? flight.Goal : Picture;

    /// <summary>The position and the zoom of the camera now.</summary>
    (Vector3 Place, float Height) Picture
    {
        get => (Place.Position, selfCamera!.FieldOfView);
        set
        {
            if (Place.Position != value.Place) Place.Position = value.Place;
            if (selfCamera!.FieldOfView == value.Height) return;
            selfCamera.FieldOfView = value.Height;
            PieceState.FitViews();
        }
    }

    /// <summary>Flies to something that the player has asked for. The goal becomes his own picture.</summary>
    /// <param name="toView">Sets position and zoom at once. It finds the camera where the flight before would have ended.</param>
    /// <returns>The flight; null if nothing has to move.</returns>
    public Tween? Fly(Action toView, float seconds = MoveSeconds)
    {
        StayHere();
        return Begin(toView, seconds);
    }

    /// <summary>Flies to something that the player has not asked for, or after which his own picture returns.</summary>
    /// <inheritdoc cref="Fly"/>
    public Tween? Show(Action toView, float seconds = MoveSeconds)
    {
        var left = Home;
        var shown = Begin(toView, seconds);
        if (shown != null) home = left;
        return shown;
    }

    Tween? Begin(Action toView, float seconds)
    {
        var (start, before) = (Picture, Goal);
        Picture = before;
        toView();
        var goal = Picture;
        if (!IsSame(before, goal))
        {
            Arrive();
            flight = (Object.Tween(seconds, Ease.SineInOut).Number(0, 1, part => Picture = part == 1 ? goal
                : (Vector3.Lerp(start.Place, goal.Place, part), float.Lerp(start.Height, goal.Height, part))), goal);
        }
        else if (!IsFlying) return null;
        Picture = start;
        return flight.Tween;
    }

    /// <summary>True when the player could not tell these pictures from each other.</summary>
    public static bool IsSame((Vector3 Place, float Height) one, (Vector3 Place, float Height) other) => Vector3.Distance(one.Place, other.Place) <= Nothing && one.Height == other.Height;

    /// <summary>Flies back to the player's picture, if the game shows him something else.</summary>
    public Tween? GoHome() => home is var (place, height) ? GoHome(() => Get<FingerContral>()?.GoTo(place, height)) : null;

    /// <summary>Flies to the picture in which the player goes on, after the game has shown him something else.</summary>
    /// <inheritdoc cref="Fly"/>
    public Tween? GoHome(Action toView) => homeward = Fly(toView, ReturnSeconds);

    /// <summary>The last flight back to the player's picture.</summary>
    Tween? homeward;

    /// <summary>True while the camera flies back to the player's picture. He knows already what will lie where.</summary>
    public bool IsFlyingHome => IsFlying && flight.Tween == homeward;

    /// <summary>Looks for something in the player's own picture.</summary>
    public T AtHome<T>(Func<T> look)
    {
        var now = Picture;
        Picture = Home;
        var found = look();
        Picture = now;
        return found;
    }

    /// <summary>Keeps the player's picture, whatever moves until <see cref="GiveBack"/>.</summary>
    public void Keep()
    {
        Get<FingerContral>()?.LetGo();
        (home, IsKept) = (Home, true);
    }

    /// <summary>Flies back to the picture that was kept.</summary>
    public Tween? GiveBack()
    {
        Get<FingerContral>()?.LetGo();
        IsKept = false;
        return GoHome();
    }

    /// <summary>Ends the flight at its goal at once, because the player has clicked on the board: he cannot have meant what moves below the pointer.</summary>
    /// <returns>False if there was no flight.</returns>
    public bool Arrive()
    {
        var wasFlying = IsFlying;
        flight.Tween?.Finish();
        return wasFlying;
    }

    /// <summary>Gives the map to the player, who moves it himself. What the game was showing him stops where it is; a flight of his own arrives first.</summary>
    public void TakeOver()
    {
        if (IsBorrowed) flight.Tween?.Stop();
        StayHere();
        Arrive();
        HasMoved = true;
    }

    /// <summary>Makes this the player's own picture, because he has acted here. If it is wider than he can zoom out, the camera comes nearer before he can click again.</summary>
    public void StayHere()
    {
        if (IsKept) return;
        home = null;
        if (Get<FingerContral>() is { } hand) Begin(() => hand.Widen(0, World.Current.Input.Pointer), ReturnSeconds / 2);
    }

    /// <summary>Moves the camera smoothly until this place is in the middle of the screen.</summary>
    public Tween? CameraMove(Vector3 place) => Fly(() => setCameraPos(place));

    public Tween? CameraMove(SceneObject target) => CameraMove(target.Place.Position);

    /// <summary>Shows the player something in the middle of the screen.</summary>
    public Tween? Visit(SceneObject target) => Show(() => setCameraPos(target.Place.Position));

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
