/// <summary>Keeps count of what the user's side sees: each tile counts the units that see it, and a tile with 0 lies in fog.</summary>
public sealed partial class BoardLogic
{
    /// <summary>The seconds between one tile and the next when a unit clears the fog around it.</summary>
    const float RevealStep = 0.06f;

    /// <summary>The fog that is drawn on the screen; null on boards that nobody watches.</summary>
    internal MistView? Mist { get; private set; }

    /// <summary>Sets up the fog when the battle opens: hides all units of other sides, and counts what each unit of the user's side sees.</summary>
    void FirstUpdateMiWuAndMine()
    {
        var (side, units) = (getUserCamp(), PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units).ToArray());
        foreach (var tile in mDicBoard.Values) tile.ShowMist(true);
        foreach (var unit in units)
        {
            if (unit.PieceCampId != side && !unit.isBuildPiece() && (unit.canBattleAble() || unit.hasFunction(Pfunction.Pfunction_move))) unit.hide();
            unit.checkSelfStealth();
        }
        foreach (var unit in units)
            if (unit.PieceCampId == side && !unit.isMapData() && unit.mBoardTileLogic is { } tile) CountSight(tile, unit.getShiyeVal(), 1);
    }

    /// <summary>Updates the fog when a unit has come to a tile.</summary>
    /// <param name="from">The tile from which the unit came; null if it did not move.</param>
    public void updateMiWu(BoardTileLogic? to, BoardTileLogic? from)
    {
        if (to?.getTopPieces() is not { } unit) return;
        if (unit.PieceCampId != getUserCamp())
        {
            if (to.isInFog()) unit.hide();
            else if (unit.mPiecesData.mInStealth) unit.checkSelfStealth();
            else unit.show();
            return;
        }
        if (from == null) return;
        var before = getShiyeList(from, unit.getShiyeVal());
        var now = getShiyeList(to, unit.getShiyeVal());
        // The new tiles are counted before the old ones are taken away, so that a tile that stays in sight is not hidden for a moment.
        var delay = 0;
        foreach (var tile in now)
        {
            if (before.Contains(tile) || Ambush.IsUnderWay) tile.MiWuCount++;
            // The move has cleared fog from a tile, so the player cannot take it back.
            else if (tile.setMiwuCountWithAction(tile.MiWuCount + 1, delay++ * RevealStep)) unit.KeepMove(WhyKept.ShowedNew);
        }
        foreach (var tile in before) tile.MiWuCount--;
        unit.Sight.HasFollowed();
    }

    /// <summary>Takes away the sight of a unit that has died or left the user's side.</summary>
    public void RemoveSightOfGone(BoardTileLogic tile, PiecesLogic unit)
    {
        if (unit.PieceCampId != getUserCamp()) return;
        CountSight(tile, unit.getShiyeVal(), -1);
        unit.Sight.IsCounted(false);
    }
    [Outside] public void UpdateDieMiWu(BoardTileLogic tile, PiecesLogic unit) => RemoveSightOfGone(tile, unit);

    /// <summary>Updates the fog when a building has a new owner. The user's side loses the building's sight only if it had it.</summary>
    public void UpdateOccupyMiWu(BoardTileLogic tile, PiecesLogic building, int oldSide)
    {
        var side = getUserCamp();
        if (building.PieceCampId == oldSide) return;
        if (building.PieceCampId == side) Reveal(tile, building.getShiyeVal());
        else if (oldSide == side) CountSight(tile, building.getShiyeVal(), -1);
    }

    /// <summary>Clears the fog around a unit of the user's side that is new on this tile.</summary>
    public void AddSight(BoardTileLogic tile, PiecesLogic unit)
    {
        if (tile.PiecesCount == 0) return;
        Reveal(tile, unit.getShiyeVal());
        unit.Sight.IsCounted(true);
    }
    [Outside] public void updateXieXiaMiwu(BoardTileLogic tile, PiecesLogic unit) => AddSight(tile, unit);

    /// <summary>Adds a unit's sight to the tiles around it. Used when the distance that it sees has changed.</summary>
    public void AddSight(BoardTileLogic tile, PiecesLogic unit, int sight)
    {
        CountSight(tile, sight, 1);
    }
    [Outside] public void updateXieXiaMiwu(BoardTileLogic tile, PiecesLogic unit, int sight) => AddSight(tile, unit, sight);

    /// <summary>Takes a unit's sight away from the tiles around it, before the distance that it sees changes.</summary>
    public void RemoveSight(BoardTileLogic tile, PiecesLogic unit, int sight)
    {
        CountSight(tile, sight, -1);
    }
    [Outside] public void updateZhuangzaiMiwu(BoardTileLogic tile, PiecesLogic unit, int sight) => RemoveSight(tile, unit, sight);

    /// <summary>Shows or hides the outlines of all tiles.</summary>
    public void setBoardTileGridVisiable(bool visible)
    {
        foreach (var tile in mDicBoard.Values)
            if (visible) tile.showBox();
            else tile.disBox();
    }

    void Reveal(BoardTileLogic around, int sight)
    {
        var delay = 0;
        foreach (var tile in getShiyeList(around, sight))
            if (tile.setMiwuCountWithAction(tile.MiWuCount + 1, delay * RevealStep)) delay++;
    }

    void CountSight(BoardTileLogic around, int sight, int change)
    {
        foreach (var tile in getShiyeList(around, sight)) tile.MiWuCount += change;
    }

    /// <summary>The tiles that a unit on this tile sees, the nearest first. Sight is a distance in tiles.</summary>
    public List<BoardTileLogic> getShiyeList(BoardTileLogic tile, int sight)
    {
        var seen = new List<BoardTileLogic>();
        var (row, column) = (tile.mTile.Row, tile.mTile.Column);
        for (var r = row - sight; r <= row + sight; r++)
            for (var c = column - sight; c <= column + sight; c++)
                if (r >= 0 && c >= 0 && getTileDataByIdx(BoardTile.IdOf(r, c)) is { } other && getDistanceByTile(tile.mTile, other.mTile) <= sight) seen.Add(other);
        seen.Sort((one, other) => (getDistanceByTile(tile.mTile, one.mTile), one.mTile.mIdx).CompareTo((getDistanceByTile(tile.mTile, other.mTile), other.mTile.mIdx)));
        return seen;
    }
}
