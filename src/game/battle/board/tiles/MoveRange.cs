/// <summary>Finds the tiles that a unit can reach in one move.</summary>
sealed class MoveRange(BoardLogic board)
{
    readonly Queue<(BoardTileLogic Tile, int Points)> frontier = new();

    /// <summary>
    /// The enemies' tiles that stopped the unit in the last search (zones of control). The path search for the same unit uses the marks around them.
    /// </summary>
    readonly List<BoardTileLogic> zones = [];

    /// <summary>
    /// Adds the tiles that the unit can enter to <paramref name="canMove"/>, and those where it can stop to <paramref name="reachable"/>. A step next
    /// to an enemy who stops the unit, or from land to sea or back, takes all points that are left. This runs for every unit of the computer in every
    /// turn, so it creates no objects.
    /// </summary>
    public void Find(List<BoardTileLogic>? canMove, List<BoardTileLogic> reachable, PiecesLogic unit, BoardTile tile, int movePoints)
    {
        if (movePoints <= 0 || board.getTileDataByIdx(tile.mIdx) is not { } start) return;
        var search = board.NewSearch();
        ForgetZones();
        var isNew = canMove is not { Count: > 0 } && reachable.Count == 0;
        var ignoresZones = unit.ignoreZOC();
        frontier.Clear();
        frontier.Enqueue((start, movePoints));
        while (frontier.TryDequeue(out var at))
        {
            // A better way to this tile was found after it had been put into the queue.
            if (at.Tile.SearchId == search && at.Tile.mTempInt > at.Points) continue;
            var around = at.Tile.Around;
            foreach (var direction in at.Tile.SearchOrder)
            {
                if (around[direction] is not { } next) continue;
                var seen = next.SearchId == search;
                if (seen && next.mTempInt >= at.Points || !unit.moveAcrossAble(next)) continue;
                var cost = next.getMoveAcrossCost(unit);
                if (cost > at.Points || cost >= PiecesConfig.Impassable) continue;
                if (!ignoresZones && IsHeldUp(unit, next) || PiecesExtendSeaLandChange.IsWillSeaLandChange(unit, next)) cost = at.Points;
                var points = at.Points - cost;
                if (seen && next.mTempInt >= points) continue;
                next.SearchId = search;
                next.mTempInt = points;
                if (!seen)
                {
                    if (canMove != null && (isNew || !canMove.Contains(next))) canMove.Add(next);
                    if ((isNew || !reachable.Contains(next)) && next.targetStandAble(unit)) reachable.Add(next);
                }
                if (points > 0) frontier.Enqueue((next, points));
            }
        }
    }

    bool IsHeldUp(PiecesLogic unit, BoardTileLogic tile)
    {
        foreach (var neighbour in tile.Around)
        {
            if (neighbour is not { PiecesCount: > 0 } || !neighbour.hasZocToTargetPieces(unit)) continue;
            if (zones.Contains(neighbour)) return true;
            zones.Add(neighbour);
            neighbour.setSurroundInZocTag();
            return true;
        }
        return false;
    }

    void ForgetZones()
    {
        foreach (var zone in zones)
            foreach (var tile in zone.Around)
                if (tile != null) tile.mIsTargetInZoc = false;
        zones.Clear();
    }
}
