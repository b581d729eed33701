/// <summary>
/// Measures the ways from all tiles to one goal. The search starts at the goal and goes only as far as needed. It continues from there when a tile
/// farther away is asked for.
/// </summary>
sealed class WaySearch
{
    readonly Ways.WayCosts costs;
    readonly BoardTileLogic? goal;
    readonly PriorityQueue<BoardTileLogic, int> frontier = new();

    /// <param name="goal">The tile that costs nothing to enter; null if there is none, because any of the starts will do.</param>
    /// <param name="starts">The tiles where a way may end.</param>
    public WaySearch(Ways.WayCosts costs, BoardTileLogic? goal, List<BoardTileLogic> starts)
    {
        (this.costs, this.goal) = (costs, goal);
        Left = new int[costs.Tiles];
        Array.Fill(Left, Ways.None);
        foreach (var start in starts)
        {
            costs.Of(start);
            Left[start.Number] = 0;
            frontier.Enqueue(start, 0);
        }
    }

    /// <summary>The move points from each tile to the goal, by the number of the tile.</summary>
    public int[] Left { get; }

    /// <summary>Continues the search until the distance of this tile is known.</summary>
    public void GoOnUntil(BoardTileLogic tile)
    {
        while (frontier.TryPeek(out _, out var points) && points <= Left[tile.Number]) Step();
    }

    public void GoOnUntilOneOf(IReadOnlyCollection<BoardTileLogic> tiles)
    {
        var (wanted, nearest) = (tiles.ToHashSet(), Ways.None);
        while (frontier.TryPeek(out var tile, out var points) && points <= nearest)
        {
            if (nearest == Ways.None && wanted.Contains(tile)) nearest = points;
            Step();
        }
    }

    /// <summary>All tiles of the way from this one to its end, both included. Empty if there is no way.</summary>
    public List<BoardTileLogic> From(BoardTileLogic tile)
    {
        GoOnUntil(tile);
        var way = new List<BoardTileLogic>();
        for (var at = Left[tile.Number] == Ways.None ? null : tile; at != null; at = Left[at.Number] == 0 ? null : Next(at)) way.Add(at);
        return way;

        BoardTileLogic? Next(BoardTileLogic at) => at.Around.OfType<BoardTileLogic>().Where(next => costs.Of(next) != Ways.None && Left[next.Number] < Left[at.Number])
            .MinBy(next => Left[next.Number] + costs.Of(next) + costs.Boarding(at, next));
    }

    void Step()
    {
        frontier.TryDequeue(out var at, out var points);
        if (points > Left[at!.Number]) return;
        // The cost of entering the goal itself does not count.
        if (at != goal) points += costs.Of(at);
        foreach (var next in at.Around)
        {
            if (next == null || costs.Of(next) == Ways.None) continue;
            var way = points + costs.Boarding(at, next);
            if (way >= Left[next.Number]) continue;
            Left[next.Number] = way;
            frontier.Enqueue(next, way);
        }
    }
}
