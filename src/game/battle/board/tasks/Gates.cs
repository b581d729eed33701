/// <summary>
/// Opens towns that no enemy defends any more, and weakens their walls and camps so that one attack destroys them. Otherwise an army would attack
/// empty buildings for rounds.
/// </summary>
sealed class Gates(BoardLogic board)
{
    /// <summary>How many tiles a guard goes to meet an enemy. A building farther away from him than this is not defended.</summary>
    const int PostReach = 3;

    /// <summary>The ids of the deserted buildings that the player was told of. Each is told only once, though a town repairs its gates each round.</summary>
    List<int> Deserted => board.mBoardData.mDeserted;

    /// <summary>True when the player was told that this building is deserted and sees no enemy soldier near it now.</summary>
    public bool IsDeserted(PiecesLogic building) => Deserted.Contains(building.m_guid) && !LastEnemies.Soldiers(board).Exists(soldier => soldier.isShow() && IsNear(soldier, building));

    public void Open()
    {
        var empty = Undefended(LastEnemies.HoldsPost);
        foreach (var building in empty) building.setHp(LeftOf(building));
        empty.RemoveAll(building => Deserted.Contains(building.m_guid));
        Deserted.AddRange(empty.Select(static building => building.m_guid));
        board.Harms.Desert(empty);
    }

    /// <summary>True when this town will open at the start of the next round. By then some of the last enemies will have left their posts.</summary>
    public bool WillOpen(PiecesLogic town)
    {
        var leaving = LastEnemies.Leaving(board);
        return Undefended(soldier => LastEnemies.HoldsPost(soldier) && !leaving.Contains(soldier)).Contains(town);
    }

    /// <summary>The enemy buildings that no soldier defends: only a few enemies are left, all of them guard posts elsewhere, and no others will come.</summary>
    List<PiecesLogic> Undefended(Predicate<PiecesLogic> holdsPost)
    {
        var soldiers = LastEnemies.Soldiers(board);
        return GameEventManager.mInstance?.WillBring(toUser: false) == true || soldiers.Count > LastEnemies.Few || !soldiers.TrueForAll(holdsPost) ? []
            : PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).FindAll(unit => unit.State != pieces_state.die && unit.PlayerId >= 0 && unit.isBuildPiece() && !unit.Shoots
                && unit.getCurHp() > LeftOf(unit) && !soldiers.Exists(soldier => IsNear(soldier, unit)));
    }

    /// <summary>The strength that a deserted building keeps. A town can be entered at 0; other buildings would vanish at 0.</summary>
    static int LeftOf(PiecesLogic building) => building.IsTown ? 0 : 1;

    bool IsNear(PiecesLogic soldier, PiecesLogic building) =>
        soldier.mBoardTileLogic is { } here && building.mBoardTileLogic is { } there && board.getDistanceByTile(here.mTile, there.mTile) <= PostReach;
}
