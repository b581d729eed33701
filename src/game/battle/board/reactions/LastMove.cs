/// <summary>The move that the player can still take back. Only the last one can be: since the one before it the board has changed.</summary>
sealed class LastMove(BoardLogic board)
{
    PiecesLogic? unit;
    int round;

    /// <summary>Where it began.</summary>
    public BoardTileLogic? Start => unit == null ? null : board.getTileDataByIdx(unit.PreTileId);

    public void IsOf(PiecesLogic moved) => (unit, round) = (moved, board.RoundCount);

    /// <summary>Something else was done after it: whoever takes back means that.</summary>
    public void Keep() => unit?.KeepMove(WhyKept.DeedSince);

    public bool CanBeTakenBack =>
        unit is { CanMoveBack: true, IsMoved: true, State: pieces_state.selected or pieces_state.free } && unit.Alive() && !unit.IsAi()
        && Start is { } start && start != unit.mBoardTileLogic && start.targetStandAble(unit);

    /// <summary>Why the player's last move of this round stands, in words; empty while he can take it back, and before he has moved.</summary>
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
