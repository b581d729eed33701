/// <summary>How far a unit can go.</summary>
public sealed partial class BoardLogic
{
    const int Impassable = 1000;

    /// <summary>
    /// Adds the tiles that the unit can enter, and those of them on which it can stop. A tile is looked at again only when it is reached with more points.
    /// The step next to an enemy's zone of control, and the one that changes land for sea, take all that is left.
    /// </summary>
    public void getMoveAbleTile(List<BoardTileLogic>? canMove, List<BoardTileLogic> reachable, PiecesLogic unit, BoardTile tile, int movePoints, int[]? ignore = null, bool isFirstStep = true)
    {
        if (movePoints <= 0) return;
        var left = new Dictionary<int, int>();
        var from = new Queue<(BoardTile Tile, int Points)>();
        from.Enqueue((tile, movePoints));
        var ignoresZones = unit.ignoreZOC();
        while (from.TryDequeue(out var at))
        {
            if (at.Tile != tile && left[at.Tile.mIdx] > at.Points) continue;
            foreach (var next in getSurroundTiles(at.Tile))
            {
                var id = next.mTile.mIdx;
                var seen = left.TryGetValue(id, out var known);
                if (seen && known >= at.Points || ignore?.Contains(id) == true || !unit.moveAcrossAble(next)) continue;
                var cost = next.getMoveAcrossCost(unit);
                if (cost > at.Points || cost >= Impassable) continue;
                if (!ignoresZones && IsHeldUp(unit, next) || PiecesExtendSeaLandChange.IsWillSeaLandChange(unit, next)) cost = at.Points;
                var points = at.Points - cost;
                if (seen && known >= points) continue;
                left[id] = next.mTempInt = points;
                if (!seen)
                {
                    if (canMove?.Contains(next) == false) canMove.Add(next);
                    if (!reachable.Contains(next) && next.targetStandAble(unit)) reachable.Add(next);
                }
                if (points > 0) from.Enqueue((next.mTile, points));
            }
        }
    }

    bool IsHeldUp(PiecesLogic unit, BoardTileLogic tile)
    {
        foreach (var id in getSurroundTileIdxs(tile.mTile))
        {
            if (getTileDataByIdx(id) is not { } neighbour || !neighbour.hasZocToTargetPieces(unit)) continue;
            neighbour.setSurroundInZocTag();
            return true;
        }
        return false;
    }
}
