/// <summary>
/// Leads the player to places on the map and back: by the eyes beside the objectives, and by the cards of what he has lost. A click lights up all places that fit into
/// one picture, and moves the map only if some of them are out of sight. Further clicks lead to the others and finally back, unless he has done something there. The end
/// of his turn leads back, too.
/// </summary>
/// <param name="stepAside">Makes the window with the objectives transparent while places are lit, because some may lie behind it, and then solid again.</param>
sealed class Lookout(BoardLogic board, Action<bool> stepAside)
{
    const float LightSeconds = 1.8f;

    /// <summary>The degrees by which a place's picture may be wider than the player can zoom out: the whole of a usual battlefield fits in then.</summary>
    const float Wider = 25;

    readonly List<BoardTileLogic> seen = [];
    object? thing;
    Tween? light;

    /// <summary>True while a place is lit, or while the player has done nothing since the map was moved for it. Escape then leads him back.</summary>
    public bool IsOpen => seen.Count > 0 && (light is { Running: true } || MianCamera.Main is { IsBorrowed: true });

    /// <param name="pressed">The objective or the loss whose eye or card was clicked; null for the main objective.</param>
    public void Press(object? pressed, BoardTileLogic[] places)
    {
        // A double click would lead there and back.
        if (MianCamera.Main is not { } camera || places.Length == 0 || World.Current.Input.IsAgain) return;
        if (pressed != thing) seen.Clear();
        thing = pressed;
        var next = places.Except(seen).FirstOrDefault();
        if (next == null && IsOpen)
        {
            Return();
            return;
        }
        if (next == null) seen.Clear();
        Go(camera, next ?? places[0], places);
    }

    /// <summary>Shows a place, together with as many others of this objective as possible. All that are visible there count as seen.</summary>
    void Go(MianCamera camera, BoardTileLogic next, BoardTileLogic[] places)
    {
        BoardTileLogic[] shown = [];
        // While troops are placed, the window with the objectives stays open, and from nearer the places come out from below it.
        var wider = board.mCurrentState == gameState.gameState_deploy ? 0 : Wider;
        camera.Show(() =>
        {
            board.View.LookAtMost([next, .. places.Except(seen).Where(place => place != next).OrderBy(place => board.getDistanceByTile(place.mTile, next.mTile))], wider);
            shown = Array.FindAll(places, tile => tile == next || board.View.IsWhole(tile.Place.Position));
        }, MianCamera.ReturnSeconds);
        seen.AddRange(shown);
        // The sign stands for an objective. It would cover a unit, which the light is enough to find.
        if (thing is null or BranchTaskData)
            foreach (var tile in shown.Where(static tile => !HasUnit(tile))) board.showTargetTileTip(tile.Object);
        light?.Stop();
        Light(shown);
        light = board.Object.Tween(LightSeconds).Then(() => Light([]));

        static bool HasUnit(BoardTileLogic tile) => tile.Seen is { } top && !top.isBuildPiece() && !top.isMapData();
    }

    void Light(BoardTileLogic[] places)
    {
        board.Dusk.LightUp(places);
        stepAside(places.Length > 0);
    }

    /// <summary>Moves the camera back to where it was when the player was led away.</summary>
    public void Return()
    {
        Forget();
        MianCamera.Main?.GoHome();
    }

    /// <summary>Lets the light go out, because the player turns to something else.</summary>
    public void Forget()
    {
        if (seen.Count == 0) return;
        seen.Clear();
        light?.Stop();
        Light([]);
    }
}
