/// <summary>
/// Where nobody is left who would defend them, towns open their gates, and walls and camps fall to the first blow: no army has to hammer at empty places
/// for rounds.
/// </summary>
sealed class Gates(BoardLogic board)
{
    /// <summary>So far whoever guards a post goes to meet an enemy. He does not come to the aid of a place that lies farther off.</summary>
    const int PostReach = 3;

    /// <summary>Each is told of once, though a town mends its gates until somebody stands before it.</summary>
    List<int> Deserted => board.mBoardData.mDeserted;

    /// <summary>As far as the player sees: somebody may have come there since.</summary>
    public bool IsDeserted(PiecesLogic building) => Deserted.Contains(building.m_guid) && !LastEnemies.Soldiers(board).Exists(soldier => soldier.isShow() && IsNear(soldier, building));

    public void Open()
    {
        var empty = Undefended(LastEnemies.HoldsPost);
        foreach (var building in empty) building.setHp(LeftOf(building));
        empty.RemoveAll(building => Deserted.Contains(building.m_guid));
        Deserted.AddRange(empty.Select(static building => building.m_guid));
        board.Harms.Desert(empty);
    }

    /// <summary>As things stand, when the next round begins: by then some of the last enemies will have left their posts.</summary>
    public bool WillOpen(PiecesLogic town)
    {
        var leaving = LastEnemies.Leaving(board);
        return Undefended(soldier => LastEnemies.HoldsPost(soldier) && !leaving.Contains(soldier)).Contains(town);
    }

    /// <summary>Nobody is near whose post it is, and nobody is left who could come.</summary>
    List<PiecesLogic> Undefended(Predicate<PiecesLogic> holdsPost)
    {
        var soldiers = LastEnemies.Soldiers(board);
        return GameEventManager.mInstance?.WillBring(toUser: false) == true || soldiers.Count > LastEnemies.Few || !soldiers.TrueForAll(holdsPost) ? []
            : PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).FindAll(unit => unit.State != pieces_state.die && unit.PlayerId >= 0 && unit.isBuildPiece() && !unit.Shoots
                && unit.getCurHp() > LeftOf(unit) && !soldiers.Exists(soldier => IsNear(soldier, unit)));
    }

    /// <summary>A town that is beaten down stands, and one can walk in. Everything else would be gone.</summary>
    static int LeftOf(PiecesLogic building) => building.IsTown ? 0 : 1;

    bool IsNear(PiecesLogic soldier, PiecesLogic building) =>
        soldier.mBoardTileLogic is { } here && building.mBoardTileLogic is { } there && board.getDistanceByTile(here.mTile, there.mTile) <= PostReach;
}
