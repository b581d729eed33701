/// <summary>
/// Counts the units on the board and the room that they take. Everything is counted anew whenever a unit comes, goes or changes sides, so that the
/// numbers are always right.
/// </summary>
public sealed partial class BoardLogic
{
    public int CurEnemyNum => mBoardData.m_curEnemyNum;
    public int CurPlayerUnitNum => mBoardData.curPlayerUnitNum;

    /// <summary>The number of units of the user's allies.</summary>
    public int CurPlayerAiNum { get; private set; }

    void RecountUnits()
    {
        var (user, side) = (getUserPlayerId(), getUserCamp());
        var (own, allied, enemies) = (0, 0, 0);
        foreach (var (player, units) in PieceManager.mInstance!.Pieces)
            foreach (var unit in units)
            {
                // Buildings do not count as units.
                if (unit.State == pieces_state.die || unit.isBuildPiece() || player < 0) continue;
                if (player == user) own++;
                else if (unit.PieceCampId == side) allied++;
                else enemies++;
            }
        (mBoardData.curPlayerUnitNum, CurPlayerAiNum, mBoardData.m_curEnemyNum) = (own, allied, enemies);
        setPlayerPopulationVal();
        if (mCurrentState == gameState.gameState_runing) GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_PiecesNum, RoundCount);
    }
}
