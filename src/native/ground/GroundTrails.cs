/*
 * Runs a breadth-first search from each building tile that has no way or water on it. From spreads
 * over even tiles on the board, and Back turns the links it recorded into a path.
 */
namespace Native;

/// <summary>Finds where people have trodden paths: over even land, from each building that no road reaches to the nearest road or building.</summary>
static class GroundTrails
{
    const int Farthest = 5;

    /// <summary>Each path as the tiles that it crosses.</summary>
    public static (int Column, int Row)[][] Find(GroundPlan plan) =>
        [.. from tile in plan.Tiles() where plan.BuiltAt(tile.Column, tile.Row) && plan.WayAt(tile.Column, tile.Row) == Runs.Nothing && !plan.IsWater(tile.Column, tile.Row)
            let trail = From(plan, tile) where trail.Length > 1 select trail];

    static (int Column, int Row)[] From(GroundPlan plan, (int Column, int Row) start)
    {
        // Links each reached tile to the one before it, which also marks it as visited. The start
        // links to itself, and Back stops there.
        var (before, next) = (new Dictionary<(int Column, int Row), (int Column, int Row)> { [start] = start }, new Queue<((int Column, int Row) Tile, int Steps)>([(start, 0)]));
        while (next.TryDequeue(out var at))
        {
            var (column, row) = at.Tile;
            // Tiles leave the queue in order of steps, so the first goal met is a nearest one.
            if (at.Tile != start && (plan.WayAt(column, row) == Runs.Road || plan.BuiltAt(column, row))) return Back(before, at.Tile);
            // A tile five steps away can still be the goal, but the search goes no further from
            // it.
            if (at.Steps == Farthest) continue;
            for (var side = 0; side < 6; side++)
            {
                var tile = Hex.Neighbour(column, row, side);
                if (plan.IsOnBoard(tile.Column, tile.Row) && plan.IsEven(tile.Column, tile.Row) && before.TryAdd(tile, at.Tile)) next.Enqueue((tile, at.Steps + 1));
            }
        }
        return [];
    }

    /// <summary>
    /// The path runs from the goal back to the building.
    /// </summary>
    static (int Column, int Row)[] Back(Dictionary<(int Column, int Row), (int Column, int Row)> before, (int Column, int Row) end)
    {
        var trail = new List<(int Column, int Row)> { end };
        while (before[trail[^1]] is var previous && previous != trail[^1]) trail.Add(previous);
        return [.. trail];
    }
}
