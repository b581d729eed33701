/// <summary>
/// What the eyes beside the aims show. An eye leads to its place and leaves the player there, to look around or to act; pressed again it leads on to what
/// he has not seen yet, and after that back to where he was.
/// </summary>
sealed class Lookout(BoardLogic board)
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
        var from = camera.Place.Position;
        camera.setCameraPos(next.Place.Position);
        BoardTileLogic[] shown = [next, .. places.Where(tile => tile != next && camera.Shows(tile.Place.Position))];
        camera.Place.Position = from;
        camera.StandStill();
        camera.CameraMove(next.Object);
        seen.AddRange(shown);
        IsOpen = true;
        foreach (var tile in shown) board.showTargetTileTip(tile.Object);
        board.LightUp(shown);
        light?.Stop();
        light = board.Object.Tween(LightSeconds).Then(() => board.LightUp([]));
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
        board.LightUp([]);
        MianCamera.Main?.StandStill();
    }

    public void Forget()
    {
        Stay();
        seen.Clear();
    }
}
