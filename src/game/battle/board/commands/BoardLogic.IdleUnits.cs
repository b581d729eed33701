/// <summary>The user's units that can still do something in this turn.</summary>
public sealed partial class BoardLogic
{
    readonly IdleUnits idle;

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

    /// <summary>What one does changes whom others can strike who have marched already: the mist clears, or an enemy comes out of it.</summary>
    void LookAgainWhoCanAct()
    {
        if (IsComputersTurn || IsDecided) return;
        foreach (var unit in PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId()).ToArray())
            if (unit is { IsMoved: true, State: pieces_state.free or pieces_state.selected }) unit.ShowThatItCanAct();
    }

    /// <inheritdoc cref="IdleUnits.SelectNext"/>
    public void SelectNextIdle() => idle.SelectNext();

    /// <summary>Selects one of them and goes there.</summary>
    public bool selectPlayerUnControlPiecebyIndex(int index)
    {
        if (idle[index] is not { } unit || !unit.Alive()) return false;
        if (unit.mBoardTileLogic is { } tile)
        {
            // Whoever is choosing a place for a building would keep the selection.
            if (mCurSelectedTile != tile) clearSelected();
            // The first time chooses who stands in a tower, the second the tower.
            for (var taps = 0; taps < 2 && (mCurSelectedTile != tile || tile.Chosen != unit); taps++) setCurSelectTile(tile, false);
            playSelectedVoice(tile);
        }
        View.GoTo(unit);
        return true;
    }
}
