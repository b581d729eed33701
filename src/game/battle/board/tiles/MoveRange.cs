/// <summary>How far a unit can go.</summary>
sealed class MoveRange(BoardLogic board)
{
    readonly Queue<(BoardTileLogic Tile, int Points)> frontier = new();

    /// <summary>Tiles whose zones of control the last search met. The marks around them tell the path search of the same unit, and nobody else.</summary>
    readonly List<BoardTileLogic> zones = [];

    /// <summary>
    /// Adds the tiles that the unit can enter, and those of them on which it can stop. A tile is looked at again only when it is reached with more points.
    /// The step next to an enemy's zone of control, and the one that changes land for sea, take all that is left.
    /// The computer asks this for every unit in every turn, so it makes no garbage.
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
            // Reached with more points since it was put here.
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
