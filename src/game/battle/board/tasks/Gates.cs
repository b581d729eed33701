/// <summary>
/// Where nobody is left who would defend them, towns open their gates, and walls and camps fall to the first blow: no army has to hammer at empty places
/// for rounds.
/// </summary>
sealed class Gates(BoardLogic board)
{
    /// <summary>So far whoever guards a post goes to meet an enemy. He does not come to the aid of a place that lies farther off.</summary>
    const int PostReach = 3;

    /// <summary>Each is told of once, though a town mends its gates until somebody stands before it.</summary>
    readonly HashSet<PiecesLogic> deserted = [];

    /// <summary>As far as the player sees: somebody may have come there since.</summary>
    public bool IsDeserted(PiecesLogic building) => deserted.Contains(building) && !LastEnemies.Soldiers(board).Exists(soldier => soldier.isShow() && IsNear(soldier, building));

    public void Open()
    {
        if (GameEventManager.mInstance?.WillBring(toUser: false) == true) return;
        var soldiers = LastEnemies.Soldiers(board);
        if (soldiers.Count > LastEnemies.Few || !soldiers.TrueForAll(LastEnemies.HoldsPost)) return;
        var empty = PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).FindAll(unit => unit.State != pieces_state.die && unit.PlayerId >= 0 && unit.isBuildPiece() && !unit.Shoots
            && unit.getCurHp() > LeftOf(unit) && !soldiers.Exists(soldier => IsNear(soldier, unit)));
        foreach (var building in empty) building.setHp(LeftOf(building));
        board.Harms.Desert(empty.FindAll(deserted.Add));

        // A town that is beaten down stands, and one can walk in. Everything else would be gone.
        static int LeftOf(PiecesLogic building) => building.IsTown ? 0 : 1;
    }

    bool IsNear(PiecesLogic soldier, PiecesLogic building) =>
        soldier.mBoardTileLogic is { } here && building.mBoardTileLogic is { } there && board.getDistanceByTile(here.mTile, there.mTile) <= PostReach;
}
