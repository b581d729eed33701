/// <summary>
/// What the eyes beside the aims show. An eye leads to its place and leaves the player there, to look around or to act; pressed again it leads on to what
/// he has not seen yet, and after that back to where he was.
/// </summary>
/// <param name="covered">So much of the upper left corner lies below the window with the aims. What is looked at comes out from there.</param>
sealed class Lookout(BoardLogic board, Func<Vector2> covered)
{
    const float LightSeconds = 1.8f;

    readonly List<BoardTileLogic> seen = [];
    Vector3 home;
    BranchTaskData? aim;
    Tween? light;

    /// <summary>He has done nothing else since: one step back is the way home.</summary>
    public bool IsOpen { get; private set; }

    /// <param name="pressed">The side objective beside the eye; none for what wins the battle.</param>
    public void Press(BranchTaskData? pressed, BoardTileLogic[] places)
    {
        if (MianCamera.Main is not { } camera) return;
        var isAway = IsOpen || seen.Exists(tile => camera.Shows(tile.Place.Position));
        if (!isAway) home = camera.Place.Position;
        if (!isAway || pressed != aim) seen.Clear();
        aim = pressed;
        if (places.Except(seen).FirstOrDefault() is { } next) Go(camera, next, places);
        else if (isAway) Return();
    }

    /// <summary>What lies near is seen, too.</summary>
    void Go(MianCamera camera, BoardTileLogic next, BoardTileLogic[] places)
    {
        BoardTileLogic[] shown = [];
        FingerContral.s_Instance?.Glide(() =>
        {
            LookAt(camera, next.Place.Position);
            shown = [next, .. places.Where(tile => tile != next && camera.Shows(tile.Place.Position))];
        });
        seen.AddRange(shown);
        IsOpen = true;
        foreach (var tile in shown) board.showTargetTileTip(tile.Object);
        board.Dusk.LightUp(shown);
        light?.Stop();
        light = board.Object.Tween(LightSeconds).Then(() => board.Dusk.LightUp([]));
    }

    void LookAt(MianCamera camera, Vector3 place)
    {
        camera.setCameraPos(place);
        var (window, screen, at) = (covered(), World.Current.Screen, World.Current.MainCamera!.ToScreen(place));
        // At the edge of the map the view ends before the place is in its middle.
        if (at.X > window.X || screen.Height - at.Y > window.Y) return;
        var above = camera.CoveredAbove;
        camera.CoveredAbove = window.Y;
        camera.setCameraPos(place);
        camera.CoveredAbove = above;
        camera.KeepOnMap();
    }

    /// <summary>Back to where the player was when he pressed an eye.</summary>
    public void Return()
    {
        Forget();
        MianCamera.Main?.Object.Tween(MianCamera.MoveSeconds, Ease.SineInOut).Position(home);
    }

    /// <summary>He acts where he is. The eye still knows the way back.</summary>
    public void Stay()
    {
        if (!IsOpen) return;
        IsOpen = false;
        light?.Stop();
        board.Dusk.LightUp([]);
        MianCamera.Main?.StandStill();
    }

    public void Forget()
    {
        Stay();
        seen.Clear();
    }
}
