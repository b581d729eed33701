/// <summary>What the end of a unit's move brings.</summary>
public sealed partial class BoardLogic
{
    PiecesLogic? lastMoved;

    /// <summary>It has come into an ambush that is still being fought.</summary>
    PiecesLogic? arriving;

    /// <summary>Where the last move began.</summary>
    BoardTileLogic? mStartMoveTile => lastMoved == null ? null : getTileDataByIdx(lastMoved.PreTileId);

    public readonly List<RuinData> mRuinsList = [];

    void onPiecesMoved(PiecesLogic unit, bool updateMiwu, bool isSelected)
    {
        if (!isAiContral) setTouchFuntion(true);
        // It may have fallen in the attack that it moved for.
        if (unit.State == pieces_state.die || unit.mBoardTileLogic is not { } tile) return;
        cheackZaoYuZhan(unit);
        lastMoved = unit;
        var isOurs = unit.PieceCampId == getUserCamp();
        if (updateMiwu) updateMiWu(tile, isOurs ? mStartMoveTile : null);
        var isAmbushed = InZaoyuzhan;
        // Who takes a town is struck when the town has changed hands.
        if (!unit.onlyCheckOccupy()) BeginAmbush(unit);
        if (!isAiContral && unit.mBoardTileLogic is { } now) setCurSelectTile(now, isSelected);
        if (isOurs && (unit.IsAttacked || isAmbushed || unit.m_moveflag is not { Active: true })) removeFromUnUsedPieces(unit);
        LookAgainWhoCanAct();
        if (mRuinsList.Find(ruin => ruin.m_tileId == tile.mTile.mIdx) is { } ruin)
        {
            tile.removeRuins();
            mRuinsList.Remove(ruin);
        }
        if (InZaoyuzhan) arriving = unit;
        else Arrive(unit);
    }

    /// <summary>Aims, side tasks and scripts hear that it has got there. Whoever fell in an ambush has not.</summary>
    void Arrive(PiecesLogic unit)
    {
        arriving = null;
        if (unit.State == pieces_state.die || unit.mBoardTileLogic is not { } tile) return;
        if (Array.Exists(mBoardData.m_GameTask, task => task.m_tileList.Contains(tile))) lastDeed = tile;
        updateBranchTask();
        GameEventManager.triggerEvent(gameEventTrigger_type.gameEventTrigger_type_StandHere, RoundCount, unit, tile);
        checkWin();
    }

    /// <summary>Only the last move can be taken back: since the one before it the board has changed.</summary>
    public bool CanTakeMoveBack =>
        lastMoved is { CanMoveBack: true, IsMoved: true, State: pieces_state.selected or pieces_state.free } unit && unit.Alive() && !unit.IsAi()
        && mStartMoveTile is { } start && start != unit.mBoardTileLogic && start.targetStandAble(unit);

    /// <summary>Something else was done after it: whoever takes back means that.</summary>
    internal void KeepLastMove() => lastMoved = null;

    public void TakeMoveBack()
    {
        if (CanTakeMoveBack) lastMoved!.moveBack();
    }

    /// <summary>The unit goes back to where its move began.</summary>
    public void onPiecesMoveBack(PiecesLogic unit)
    {
        if (mStartMoveTile is not { } start || unit.mBoardTileLogic is not { } here) return;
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
        if (to == getUserPlayerId() && !isAiContral)
        {
            addUnUsedPieces(unit);
            unit.IsMoved = unit.IsAttacked = false;
        }
        unit.initActionFlag();
        RecountUnits();
    }
}
