/// <summary>What the user's side sees: each tile counts the units that have it in sight, and 0 is fog.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Between one tile and the next when a unit lifts the fog.</summary>
    const float RevealStep = 0.06f;

    /// <summary>What the player sees of the fog; none on boards that nobody watches.</summary>
    internal MistView? Mist { get; private set; }

    /// <summary>The first look: everybody else hides, then each unit of the user's side counts what it sees.</summary>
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

    /// <summary>A unit has come to a tile.</summary>
    /// <param name="from">Where it was; none when it did not move.</param>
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
        // Counted up first, so that nothing that stays in sight is hidden for a moment.
        var delay = 0;
        foreach (var tile in now)
        {
            if (before.Contains(tile) || InZaoyuzhan) tile.MiWuCount++;
            // Whoever has learnt something new cannot go back and pretend that he has not.
            else if (tile.setMiwuCountWithAction(tile.MiWuCount + 1, delay++ * RevealStep)) unit.KeepMove(WhyKept.ShowedNew);
        }
        foreach (var tile in before) tile.MiWuCount--;
        unit.Sight.HasFollowed();
    }

    /// <summary>A unit of the user's side is gone.</summary>
    public void RemoveSightOfGone(BoardTileLogic tile, PiecesLogic unit)
    {
        if (unit.PieceCampId != getUserCamp()) return;
        CountSight(tile, unit.getShiyeVal(), -1);
        unit.Sight.IsCounted(false);
    }
    [Outside] public void UpdateDieMiWu(BoardTileLogic tile, PiecesLogic unit) => RemoveSightOfGone(tile, unit);

    /// <summary>A building has changed hands. Only a side that had its sight can lose it.</summary>
    public void UpdateOccupyMiWu(BoardTileLogic tile, PiecesLogic building, int oldSide)
    {
        var side = getUserCamp();
        if (building.PieceCampId == oldSide) return;
        if (building.PieceCampId == side) Reveal(tile, building.getShiyeVal());
        else if (oldSide == side) CountSight(tile, building.getShiyeVal(), -1);
    }

    /// <summary>A unit has come to stand there.</summary>
    public void AddSight(BoardTileLogic tile, PiecesLogic unit)
    {
        if (tile.PiecesCount == 0) return;
        Reveal(tile, unit.getShiyeVal());
        unit.Sight.IsCounted(true);
    }
    [Outside] public void updateXieXiaMiwu(BoardTileLogic tile, PiecesLogic unit) => AddSight(tile, unit);

    /// <summary>Its sight has grown to this.</summary>
    public void AddSight(BoardTileLogic tile, PiecesLogic unit, int sight)
    {
        CountSight(tile, sight, 1);
    }
    [Outside] public void updateXieXiaMiwu(BoardTileLogic tile, PiecesLogic unit, int sight) => AddSight(tile, unit, sight);

    /// <summary>Its sight was this, before it changes.</summary>
    public void RemoveSight(BoardTileLogic tile, PiecesLogic unit, int sight)
    {
        CountSight(tile, sight, -1);
    }
    [Outside] public void updateZhuangzaiMiwu(BoardTileLogic tile, PiecesLogic unit, int sight) => RemoveSight(tile, unit, sight);

    /// <summary>Outlines around all tiles.</summary>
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

    /// <summary>The tiles that somebody on the tile sees, from the nearest outwards.</summary>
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
