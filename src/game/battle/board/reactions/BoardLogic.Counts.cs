/// <summary>How many units there are, and what room they take. Counted anew whenever one comes, goes or changes sides, so that nothing is forgotten.</summary>
public sealed partial class BoardLogic
{
    public int CurEnemyNum => mBoardData.m_curEnemyNum;
    public int CurPlayerUnitNum => mBoardData.curPlayerUnitNum;

    /// <summary>Units of the user's allies.</summary>
    public int CurPlayerAiNum { get; private set; }

    void RecountUnits()
    {
        var (user, side) = (getUserPlayerId(), getUserCamp());
        var (own, allied, enemies) = (0, 0, 0);
        foreach (var (player, units) in PieceManager.mInstance!.Pieces)
            foreach (var unit in units)
            {
                // Buildings are places, not units.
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
