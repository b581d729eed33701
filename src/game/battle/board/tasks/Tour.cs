/// <summary>A tour by camera from target to target, with a mark that flashes at each.</summary>
sealed class Tour(BoardLogic board)
{
    const float LookSeconds = 1.5f;

    ResumableTask? steps;

    /// <summary>Ends the tour when the player has seen enough. The callback for a complete tour is not called.</summary>
    public void Stop()
    {
        steps?.Stop();
        board.Dusk.LightUp([]);
    }

    /// <param name="first">The index of the stop at which the tour begins.</param>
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
                // A target that is gone takes as long as the others.
                yield return Wait.Seconds(LookSeconds);
                continue;
            }
            board.showTargetTileTip(tile.Object);
            board.Dusk.LightUp([tile]);
            if (MianCamera.Main?.Visit(tile.Object) is { } move) yield return Wait.For(move);
            yield return Wait.Seconds(LookSeconds);
        }
        board.Dusk.LightUp([]);
        completed();
    }

    /// <summary>
    /// The tile of a target, or where the player saw it last; null for a unit that he has never seen, so that it stays hidden. Buildings are always
    /// shown.
    /// </summary>
    internal static BoardTileLogic? TileOf(Component target) => target is not PiecesLogic unit ? target as BoardTileLogic
        : unit.isBuildPiece() || unit.isShow() ? unit.mBoardTileLogic : unit.mBoardLogic.LastSeen.PlaceOf(unit);
}
