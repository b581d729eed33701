/// <summary>The user's units that can still act in this turn.</summary>
public sealed partial class BoardLogic
{
    readonly IdleUnits idle;

    /// <summary>The number of the user's units that can still act in this turn.</summary>
    public int getPlayerUnControlNum() => idle.Count;

    /// <inheritdoc cref="IdleUnits.Forgotten"/>
    internal int ForgottenUnits => idle.Forgotten;

    public bool isContainsPieces(PiecesLogic unit) => idle.Contains(unit);
    [Outside] public PiecesLogic? getPlayerUnControlPiece(int index) => idle[index];

    public void addUnUsedPieces(PiecesLogic unit)
    {
        if (idle.Add(unit)) mGameUI?.flushUnControlNum();
    }

    public void removeFromUnUsedPieces(PiecesLogic unit)
    {
        if (idle.Remove(unit)) mGameUI?.flushUnControlNum();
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

    /// <inheritdoc cref="IdleUnits.HasNext"/>
    internal bool HasNext => idle.HasNext;

    /// <inheritdoc cref="IdleUnits.SelectNext"/>
    public void SelectNextIdle() => idle.SelectNext();

    /// <summary>Selects the idle unit with this index and moves the camera to it.</summary>
    public bool selectPlayerUnControlPiecebyIndex(int index) => idle[index] is { } unit && GoTo(unit);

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
