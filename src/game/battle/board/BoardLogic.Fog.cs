/// <summary>What the user's side sees: each tile counts the units that have it in sight, and 0 is fog.</summary>
public sealed partial class BoardLogic
{
    /// <summary>A unit of the user's side is gone.</summary>
    public void UpdateDieMiWu(BoardTileLogic tile, PiecesLogic unit)
    {
        if (unit.PieceCampId == getUserCamp()) CountSight(tile, unit.getShiyeVal(), -1);
    }

    /// <summary>A unit has come to stand there.</summary>
    public void updateXieXiaMiwu(BoardTileLogic tile, PiecesLogic unit) => updateXieXiaMiwu(tile, unit, unit.getShiyeVal());

    public void updateXieXiaMiwu(BoardTileLogic tile, PiecesLogic unit, int sight)
    {
        if (tile.PiecesCount > 0) CountSight(tile, sight, 1);
    }

    public void updateZhuangzaiMiwu(BoardTileLogic tile, PiecesLogic unit, int sight)
    {
        if (tile.PiecesCount > 0) CountSight(tile, sight, -1);
    }

    public void getShiyeList(List<BoardTileLogic> found, BoardTileLogic tile, int sight)
    {
        getSurroundTileIdxs(found, tile.mTile, sight);
        if (!found.Contains(tile)) found.Add(tile);
    }

    void CountSight(BoardTileLogic around, int sight, int change)
    {
        var seen = new List<BoardTileLogic>();
        getShiyeList(seen, around, sight);
        foreach (var tile in seen) tile.MiWuCount += change;
    }
}
