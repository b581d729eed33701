/// <summary>
/// The eyes beside the objectives, and the cards of losses, which show their places on the map. The first click moves the camera to a place, and the player can look around or act
/// there. Further clicks lead to the other places and finally back.
/// </summary>
/// <param name="covered">Returns how much of the upper edge is covered by the window with the objectives. A place must not be hidden there.</param>
sealed class Lookout(BoardLogic board, Func<float> covered)
{
    const float LightSeconds = 1.8f;

    readonly List<BoardTileLogic> seen = [];
    Vector3 home;
    object? aim;
    Tween? light;

    /// <summary>True while the player has done nothing since he was led to a place. Escape then leads him back.</summary>
    public bool IsOpen { get; private set; }

    /// <param name="pressed">What the clicked eye or card is about: a side objective or a loss; null for the main objective.</param>
    public void Press(object? pressed, BoardTileLogic[] places)
    {
        if (MianCamera.Main is not { } camera) return;
        var isAway = IsOpen || seen.Exists(tile => camera.Shows(tile.Place.Position));
        if (!isAway) home = camera.Place.Position;
        if (!isAway || pressed != aim) seen.Clear();
        aim = pressed;
        if (places.Except(seen).FirstOrDefault() is { } next) Go(camera, next, places);
        else if (isAway) Return();
    }

    /// <summary>Moves the camera to a place. Other places of this objective that are visible there count as seen.</summary>
    void Go(MianCamera camera, BoardTileLogic next, BoardTileLogic[] places)
    {
        BoardTileLogic[] shown = [];
        FingerContral.s_Instance?.Glide(() =>
        {
            camera.LookAt([[next.Place.Position]], board.View.TileSize, Math.Max(camera.CoveredAbove, covered()), board.View.Headroom);
            shown = [next, .. places.Where(tile => tile != next && camera.Shows(tile.Place.Position))];
        });
        seen.AddRange(shown);
        IsOpen = true;
        foreach (var tile in shown) board.showTargetTileTip(tile.Object);
        board.Dusk.LightUp(shown);
        light?.Stop();
        light = board.Object.Tween(LightSeconds).Then(() => board.Dusk.LightUp([]));
    }

    /// <summary>Moves the camera back to where it was when the player clicked an eye.</summary>
    public void Return()
    {
        Forget();
        MianCamera.Main?.Object.Tween(MianCamera.MoveSeconds, Ease.SineInOut).Position(home);
    }

    /// <summary>Ends the tour where the camera is, because the player acts there. The next click on an eye can still lead back.</summary>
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
