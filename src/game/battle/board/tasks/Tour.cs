/// <summary>A way of the camera from place to place, with a mark that flashes at each.</summary>
sealed class Tour(BoardLogic board)
{
    const float LookSeconds = 1.5f;

    ResumableTask? steps;

    /// <summary>The player has seen enough. Nobody is called back.</summary>
    public void Stop()
    {
        steps?.Stop();
        board.Dusk.LightUp([]);
    }

    /// <param name="first">The stop with which it begins.</param>
    public void Begin(Component?[] stops, int first, Action completed)
    {
        if (stops.Length > 0) steps = board.ProcessWork(Steps(stops, first, completed));
    }

    IEnumerator<Wait> Steps(Component?[] stops, int first, Action completed)
    {
        foreach (var stop in stops.Skip(first))
        {
            if (stop == null || !stop.Alive() || TileOf(stop) is not { } tile)
            {
                // Targets that are gone take their time, too.
                yield return Wait.Seconds(LookSeconds);
                continue;
            }
            board.showTargetTileTip(tile.Object);
            board.Dusk.LightUp([tile]);
            if (MianCamera.Main?.CameraMove(tile.Object) is { } move) yield return Wait.For(move);
            yield return Wait.Seconds(LookSeconds);
        }
        board.Dusk.LightUp([]);
        completed();
    }

    /// <summary>Where a target is, or where the player saw it last. Nobody tells where a unit hides; buildings stand on the map.</summary>
    internal static BoardTileLogic? TileOf(Component target) => target is not PiecesLogic unit ? target as BoardTileLogic
        : unit.isBuildPiece() || unit.isShow() ? unit.mBoardTileLogic : unit.mBoardLogic.LastSeen.PlaceOf(unit);
}
