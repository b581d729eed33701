/// <summary>The move that the player can still take back. Only the last one can be: since the one before it the board has changed.</summary>
sealed class LastMove(BoardLogic board)
{
    PiecesLogic? unit;

    /// <summary>Where it began.</summary>
    public BoardTileLogic? Start => unit == null ? null : board.getTileDataByIdx(unit.PreTileId);

    public void IsOf(PiecesLogic moved) => unit = moved;

    /// <summary>Something else was done after it: whoever takes back means that.</summary>
    public void Keep() => unit = null;

    public bool CanBeTakenBack =>
        unit is { CanMoveBack: true, IsMoved: true, State: pieces_state.selected or pieces_state.free } && unit.Alive() && !unit.IsAi()
        && Start is { } start && start != unit.mBoardTileLogic && start.targetStandAble(unit);

    public void TakeBack()
    {
        if (CanBeTakenBack) unit!.moveBack();
    }
}
