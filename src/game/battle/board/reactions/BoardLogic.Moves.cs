/// <summary>What the end of a unit's move brings.</summary>
public sealed partial class BoardLogic
{
    public readonly List<RuinData> mRuinsList = [];

    void onPiecesMoved(PiecesLogic unit, bool updateMiwu, bool isSelected)
    {
        if (!IsComputersTurn) setTouchFuntion(true);
        // It may have fallen in the attack that it moved for.
        if (unit.State == pieces_state.die || unit.mBoardTileLogic is not { } tile) return;
        ambush.Notice(unit);
        LastMove.IsOf(unit);
        var isOurs = unit.PieceCampId == getUserCamp();
        if (updateMiwu) updateMiWu(tile, isOurs ? LastMove.Start : null);
        var isAmbushed = InZaoyuzhan;
        // Who takes a town is struck when the town has changed hands.
        if (!unit.onlyCheckOccupy()) ambush.Begin(unit);
        if (!IsComputersTurn && unit.mBoardTileLogic is { } now) setCurSelectTile(now, isSelected);
        if (isOurs && (unit.IsAttacked || isAmbushed || unit.m_moveflag is not { Active: true })) removeFromUnUsedPieces(unit);
        LookAgainWhoCanAct();
        if (mRuinsList.Find(ruin => ruin.m_tileId == tile.mTile.mIdx) is { } ruin)
        {
            tile.removeRuins();
            mRuinsList.Remove(ruin);
        }
        if (InZaoyuzhan) ambush.Arriving = unit;
        else Arrive(unit);
    }

    /// <summary>Aims, side tasks and scripts hear that it has got there. Whoever fell in an ambush has not.</summary>
    internal void Arrive(PiecesLogic unit)
    {
        ambush.Arriving = null;
        if (unit.State == pieces_state.die || unit.mBoardTileLogic is not { } tile) return;
        if (Array.Exists(mBoardData.m_GameTask, task => task.m_tileList.Contains(tile))) Ending.HappenedAt(tile);
        updateBranchTask();
        if (GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_StandHere, RoundCount, unit, tile)) unit.KeepMove(WhyKept.ShowedNew);
        checkWin();
    }

    /// <summary>The unit goes back to where its move began.</summary>
    public void onPiecesMoveBack(PiecesLogic unit)
    {
        if (LastMove.Start is not { } start || unit.mBoardTileLogic is not { } here) return;
        // What was offered to it over there is gone. It is selected again when it has arrived.
        unSelectedCurrentTile("");
        here.MoveTopTo(start);
        here.flushRender();
        SkillManager.onPiecesMoveBack(unit);
    }

    /// <summary>The unit belongs to another player now.</summary>
    public void onPiecesPlayerChanged(PiecesLogic unit, int from, int to)
    {
        SkillManager.Instance?.Auras.Refresh();
        if (to == getUserPlayerId() && !IsComputersTurn)
        {
            addUnUsedPieces(unit);
            unit.IsMoved = unit.IsAttacked = false;
        }
        unit.initActionFlag();
        RecountUnits();
    }
}
