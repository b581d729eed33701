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

    /// <summary>Tells the player why he cannot take back his last move; empty if he can, or if he has not moved in this round.</summary>
    public string WhyItStands => unit == null || round != board.RoundCount || unit.IsAi() ? "" : unit.MoveKept switch
    {
        WhyKept.ShowedNew => Msg.getMsgByKey("key_kept_showedNew"),
        WhyKept.TookPlace => Msg.getMsgByKey("key_kept_tookPlace"),
        WhyKept.ChangedShip => Msg.getMsgByKey("key_kept_changedShip"),
        WhyKept.Struck => Msg.getMsgByKey("key_kept_struck"),
        WhyKept.DeedSince => Msg.getMsgByKey("key_kept_deedSince"),
        _ => "",
    };

    public void TakeBack()
    {
        if (!CanBeTakenBack) return;
        unit!.moveBack();
        unit = null;
    }
}
