/// <summary>The last move of the player, which he may take back. Earlier moves cannot be taken back, because the board has changed since.</summary>
sealed class LastMove(BoardLogic board)
{
    PiecesLogic? unit;
    int round;

    /// <summary>The tile where the move began; null if there is no move.</summary>
    public BoardTileLogic? Start => unit == null ? null : board.getTileDataByIdx(unit.PreTileId);

    public void IsOf(PiecesLogic moved) => (unit, round) = (moved, board.RoundCount);

    /// <summary>Makes the last move final, because something else was done after it. "Take back" would otherwise undo the wrong action.</summary>
    public void Keep() => unit?.KeepMove(WhyKept.DeedSince);

    public bool CanBeTakenBack =>
        unit is { CanMoveBack: true, IsMoved: true, State: pieces_state.selected or pieces_state.free } && unit.Alive() && !unit.IsAi()
        && Start is { } start && start != unit.mBoardTileLogic && start.targetStandAble(unit);

    /// <summary>Tells the player why he cannot take back a move now. If there is none in this round, it says which one he could take back.</summary>
    public string WhyItStands => Msg.getMsgByKey((unit == null || round != board.RoundCount || unit.IsAi() ? null : unit.MoveKept) switch
    {
        WhyKept.ShowedNew => "key_kept_showedNew",
        WhyKept.TookPlace => "key_kept_tookPlace",
        WhyKept.ChangedShip => "key_kept_changedShip",
        WhyKept.Struck => "key_kept_struck",
        WhyKept.DeedSince => "key_kept_deedSince",
        _ => "key_undoOnlyLast",
    });

    public void TakeBack()
    {
        if (!CanBeTakenBack) return;
        unit!.moveBack();
        unit = null;
    }
}
