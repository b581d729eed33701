/// <summary>Handles the end of a unit's move.</summary>
public sealed partial class BoardLogic
{
    public readonly List<RuinData> mRuinsList = [];

    void onPiecesMoved(PiecesLogic unit, bool updateMiwu, bool isSelected)
    {
        if (!IsComputersTurn) setTouchFuntion(true);
        // The unit may have fallen in the attack for which it moved.
        if (unit.State == pieces_state.die || unit.mBoardTileLogic is not { } tile) return;
        Ambush.Notice(unit);
        LastMove.IsOf(unit);
        var isOurs = unit.PieceCampId == getUserCamp();
        if (updateMiwu) updateMiWu(tile, isOurs ? LastMove.Start : null);
        var isAmbushed = Ambush.IsUnderWay;
        // If the unit captures a building, the ambush begins only after the building has changed its owner.
        if (!unit.onlyCheckOccupy()) Ambush.Begin(unit);
        if (!IsComputersTurn && unit.mBoardTileLogic is { } now) setCurSelectTile(now, isSelected);
        if (isOurs && (unit.IsAttacked || isAmbushed || unit.m_moveflag is not { Active: true })) removeFromUnUsedPieces(unit);
        LookAgainWhoCanAct();
        if (mRuinsList.Find(ruin => ruin.m_tileId == tile.mTile.mIdx) is { } ruin)
        {
            tile.removeRuins();
            mRuinsList.Remove(ruin);
        }
        if (Ambush.IsUnderWay) Ambush.Arriving = unit;
        else Arrive(unit);
    }

    /// <summary>Tells objectives and scripts that a unit has reached its tile. A unit that fell in an ambush on arrival does not count.</summary>
    internal void Arrive(PiecesLogic unit)
    {
        Ambush.Arriving = null;
        if (unit.State == pieces_state.die || unit.mBoardTileLogic is not { } tile) return;
        if (Array.Exists(mBoardData.m_GameTask, task => task.m_tileList.Contains(tile))) Ending.HappenedAt(tile);
        updateBranchTask();
        if (GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_StandHere, RoundCount, unit, tile)) unit.KeepMove(WhyKept.ShowedNew);
        checkWin();
    }

    /// <summary>Takes a move back: the unit returns to the tile where it began.</summary>
    public void onPiecesMoveBack(PiecesLogic unit)
    {
        if (LastMove.Start is not { } start || unit.mBoardTileLogic is not { } here) return;
        // The unit is unselected first, because the moves and attacks offered to it are no longer valid. It is selected again on the tile where it began.
        unSelectedCurrentTile("");
        here.MoveTopTo(start);
        here.flushRender();
        SkillManager.onPiecesMoveBack(unit);
    }

    /// <summary>Updates the board after a unit was given to another player.</summary>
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
