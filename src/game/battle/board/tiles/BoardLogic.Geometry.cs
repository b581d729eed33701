/// <summary>Finds the tiles around a tile, and distances. <see cref="BoardTile"/> computes the ids of the tiles next to one.</summary>
public sealed partial class BoardLogic
{
    int searches;

    /// <summary>The number of a new search. Each tile stores the last search that reached it, so no list of visited tiles is needed.</summary>
    internal int NewSearch() => ++searches;

    public BoardTileLogic? getTileDataByIdx(int tileId) => mDicBoard.GetValueOrDefault(tileId);

    /// <inheritdoc cref="BoardTile.Around"/>
    public int[] getSurroundTileIdxs(BoardTile tile) => BoardTile.Around(tile.mIdx);

    /// <summary>The tiles next to a tile that exist, in the order in which searches visit them.</summary>
    public List<BoardTileLogic> getSurroundTiles(BoardTile tile)
    {
        var found = new List<BoardTileLogic>(6);
        if (getTileDataByIdx(tile.mIdx) is not { } middle) return found;
        foreach (var direction in middle.SearchOrder)
            if (middle.Around[direction] is { } neighbour) found.Add(neighbour);
        return found;
    }

    /// <summary>
    /// Adds all tiles within a range. With range 0 only the tile itself, with range 1 only the tiles next to it, and with a longer range both.
    /// </summary>
    public void getSurroundTileIdxs(List<BoardTileLogic> found, BoardTile tile, int range)
    {
        if (range == 0)
        {
            if (getTileDataByIdx(tile.mIdx) is { } own) found.Add(own);
            return;
        }
        if (getTileDataByIdx(tile.mIdx) is not { } middle) return;
        var search = BeginSpread(found);
        foreach (var neighbour in middle.Around)
        {
            if (neighbour == null) continue;
            if (range <= 1) found.Add(neighbour);
            else Spread(found, neighbour, range - 1, search);
        }
    }

    /// <summary>Adds all tiles within so many steps, whatever they cost to enter. From 2 steps on the tile itself is included.</summary>
    [Outside] public void getTileListByCostOne(List<BoardTileLogic> found, BoardTile tile, int distance)
    {
        if (getTileDataByIdx(tile.mIdx) is { } middle) Spread(found, middle, distance, BeginSpread(found));
    }

    /// <summary>Begins a search whose list already contains tiles. These are not added again, but the search still passes through them.</summary>
    int BeginSpread(List<BoardTileLogic> found)
    {
        var search = NewSearch();
        foreach (var tile in found) (tile.SearchId, tile.mTempInt) = (search, 0);
        return search;
    }

    static void Spread(List<BoardTileLogic> found, BoardTileLogic from, int distance, int search)
    {
        if (distance <= 0) return;
        var around = from.Around;
        foreach (var direction in from.SearchOrder)
        {
            if (around[direction] is not { } next) continue;
            if (next.SearchId != search) found.Add(next);
            else if (next.mTempInt >= distance) continue;
            (next.SearchId, next.mTempInt) = (search, distance);
            Spread(found, next, distance - 1, search);
        }
    }

    /// <summary>Adds the tiles within a unit's attack distance: first the tiles next to it, then those around each of them.</summary>
    public void getAttackAbleTile(List<BoardTileLogic> found, BoardTile tile, int distance)
    {
        var search = BeginSpread(found);
        var around = getSurroundTiles(tile);
        foreach (var neighbour in around)
        {
            if (neighbour.SearchId != search) found.Add(neighbour);
            (neighbour.SearchId, neighbour.mTempInt) = (search, distance);
        }
        foreach (var neighbour in around) Spread(found, neighbour, distance - 1, search);
    }

    public int getDistanceByTile(BoardTile from, BoardTile to)
    {
        var (fromRow, fromColumn, toRow, toColumn) = (from.Row, from.Column, to.Row, to.Column);
        var rows = Math.Abs(fromRow - toRow);
        var isEven = fromRow % 2 == 0;
        // Odd rows are shifted by half a tile, so changing rows also moves half a step sideways.
        var helped = rows % 2 == 1 && (isEven ? toColumn < fromColumn : fromColumn < toColumn);
        return rows + Math.Max(0, Math.Abs(fromColumn - toColumn) - (helped ? (rows + 1) / 2 : rows / 2));
    }
}
