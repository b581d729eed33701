/// <summary>The user's units that can still act in this turn.</summary>
public sealed partial class BoardLogic
{
    internal IdleUnits Idle { get; }

    /// <summary>The number of the user's units that can still act in this turn.</summary>
    [Outside] public int getPlayerUnControlNum() => Idle.Count;

    public bool isContainsPieces(PiecesLogic unit) => Idle.Contains(unit);
    [Outside] public PiecesLogic? getPlayerUnControlPiece(int index) => Idle[index];

    public void addUnUsedPieces(PiecesLogic unit)
    {
        if (Idle.Add(unit)) mGameUI?.flushUnControlNum();
    }

    public void removeFromUnUsedPieces(PiecesLogic unit)
    {
        if (Idle.Remove(unit)) mGameUI?.flushUnControlNum();
    }

    /// <summary>
    /// Checks again which units can act. A move may have cleared fog or revealed an enemy, so units that have moved already may now have a target.
    /// </summary>
    void LookAgainWhoCanAct()
    {
        if (IsComputersTurn || IsDecided) return;
        foreach (var unit in PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId()).ToArray())
            if (unit is { IsMoved: true, State: pieces_state.free or pieces_state.selected }) unit.ShowThatItCanAct();
        mGameUI?.flushUnControlNum();
    }

    /// <inheritdoc cref="IdleUnits.SelectNext"/>
    public void SelectNextIdle() => Idle.SelectNext();

    /// <summary>Selects the idle unit with this index and moves the camera to it.</summary>
    public bool selectPlayerUnControlPiecebyIndex(int index) => Idle[index] is { } unit && GoTo(unit);

    /// <summary>Selects a unit or a building of the user and moves the camera to it.</summary>
    internal bool GoTo(PiecesLogic unit)
    {
        if (!unit.Alive()) return false;
        Choose(unit);
        View.GoTo(unit);
        return true;
    }

    /// <summary>Selects a unit or a building. Whoever was selected before gets no order by it.</summary>
    internal void Choose(PiecesLogic unit)
    {
        if (unit.mBoardTileLogic is not { } tile) return;
        // A unit that waits for a place, for example for a building, would treat the tile as its answer, and stay selected.
        if (mCurSelectedTile?.Chosen != unit) clearSelected();
        // The first selection of a tower's tile means the unit in it, and the second means the tower.
        for (var taps = 0; taps < 2 && mCurSelectedTile?.Chosen != unit; taps++) setCurSelectTile(tile, false);
        playSelectedVoice(tile);
    }
}
