using SkiaSharp;

namespace Native;

/// <summary>
/// Finds the lines of the painted ground: the edges of areas with one kind of ground, and the roads and rivers from tile to tile. All of
/// them are wavy in the same way, so that the shapes of tiles do not show.
/// </summary>
sealed class Outlines(GroundPlan board)
{
    /// <summary>The outline of all tiles for which <paramref name="fits"/> is true.</summary>
    public SKPath Region(Func<int, int, bool> fits, int salt = 0)
    {
        // All sides between a tile inside the area and one outside, each as a step from corner to corner.
        var steps = new Dictionary<(int X, int Y), (int X, int Y)>();
        foreach (var (column, row) in board.Tiles(margin: GroundPlan.Beyond + 1).Where(t => fits(t.Column, t.Row)))
            for (int side = 0; side < 6; side++)
            {
                var (c, r) = Hex.Neighbour(column, row, side);
                if (!board.Holds(c, r, margin: GroundPlan.Beyond + 1) || !fits(c, r))
                    steps[Hex.Corner(column, row, side)] = Hex.Corner(column, row, side + 1);
            }

        var path = new SKPathBuilder();
        while (steps.Count > 0)
        {
            var loop = new List<SKPoint>();
            var corner = steps.Keys.First();
            while (steps.Remove(corner, out var end))
            {
                loop.Add(Hex.Place(end));
                corner = end;
            }
            AddLoop(path, loop, salt);
        }
        return path.Detach();
    }

    static void AddLoop(SKPathBuilder path, List<SKPoint> corners, int salt)
    {
        SKPoint At(List<SKPoint> points, int i) => points[(i + points.Count) % points.Count];
        // The zigzag of the tiles is flattened first, then the line becomes wavy.
        var calm = corners.Select((p, i) => Between(p, Between(At(corners, i - 1), At(corners, i + 1)), 0.35f)).ToList();
        var points = new List<SKPoint>();
        for (int i = 0; i < calm.Count; i++)
            for (float t = 0; t < 0.9f; t += 1 / 3f)
                points.Add(Wander(Curve(Between(At(calm, i - 1), calm[i]), calm[i], Between(calm[i], At(calm, i + 1)), t), salt));
        path.MoveTo(Between(At(points, -1), points[0]));
        for (int i = 0; i < points.Count; i++) path.QuadTo(points[i], Between(points[i], At(points, i + 1)));
        path.Close();
    }

    static SKPoint Wander(SKPoint p, int salt) => Chance.Drift(Chance.Drift(p, 0.24f, 0.85f, salt), 0.12f, 0.3f, salt + 7);

    // Everything from here on draws roads, rivers and trodden paths.

    /// <summary>Draws all roads, or all rivers, as one path. <see cref="Ends"/> has the last tiles of roads that end in the open.</summary>
    public SKPath Ways(Runs way)
    {
        var path = new SKPathBuilder();
        foreach (var (column, row) in board.Tiles().Where(t => board.Carries(t.Column, t.Row, way) && !EndsInTheOpen(t.Column, t.Row)))
        {
            var centre = Hex.Centre(column, row);
            var links = Links(column, row, way);
            var gates = links.Select(side => Gate(column, row, side)).ToList();
            // On each tile a road or river enters through the middles of sides. Two of these are joined by a bend, and further ones join the
            // bend. A single one ends in the middle of the tile.
            var middle = centre;
            if (gates.Count >= 2)
            {
                var by = Through(column, row, gates);
                AddBend(path, gates[0], by, gates[1]);
                middle = Curve(gates[0], by, gates[1], 0.5f);
            }
            foreach (var gate in gates.Count == 1 ? gates : gates.Skip(2)) AddBend(path, gate, Between(gate, middle), middle);
            foreach (var side in links.Where(side => LeadsOut(column, row, side))) RunOut(path, column, row, side);
        }
        return path.Detach();
    }

    /// <summary>The last tiles of roads that end in the open. There the road narrows to nothing.</summary>
    /// <param name="width">How wide the road is before.</param>
    public SKPath Ends(float width)
    {
        var path = new SKPathBuilder();
        foreach (var (column, row) in board.Tiles().Where(t => EndsInTheOpen(t.Column, t.Row)))
        {
            var (gate, centre) = (Gate(column, row, Links(column, row, Runs.Road)[0]), Hex.Centre(column, row));
            var across = Between(default, new(centre.Y - gate.Y, gate.X - centre.X), width / Hex.Width);
            // From the gate along one edge of the road to its tip, and back along the other.
            path.AddPoly([.. Enumerable.Range(-8, 17).Select(i => Bend(Between(gate, centre, 1.6f * (1 - Math.Abs(i) / 8f))) + Between(default, across, i / 8f))], true);
        }
        return path.Detach();
    }

    bool EndsInTheOpen(int column, int row) => board.WayAt(column, row) == Runs.Road && !board.BuiltAt(column, row) && Links(column, row, Runs.Road).Count == 1;

    /// <summary>Draws all trodden paths on the map as one path.</summary>
    public SKPath Trails()
    {
        var path = new SKPathBuilder();
        foreach (var trail in board.Trails)
        {
            var centres = trail.Select(static tile => Hex.Centre(tile.Column, tile.Row)).ToArray();
            for (var i = 0; i < centres.Length; i++)
            {
                var from = i == 0 ? centres[0] : Between(centres[i - 1], centres[i]);
                var to = i == centres.Length - 1 ? centres[i] : Between(centres[i], centres[i + 1]);
                AddBend(path, from, centres[i], to);
            }
        }
        return path.Detach();
    }

    /// <summary>Continues a road or river from the edge of the board to the end of the painted land, swinging to and fro.</summary>
    static void RunOut(SKPathBuilder path, int column, int row, int side)
    {
        for (var i = 0; i <= GroundPlan.Beyond + GroundPlan.Aside; i++)
        {
            var gate = Gate(column, row, side);
            (column, row) = Hex.Neighbour(column, row, side);
            // Up and down the map it turns left and right in turn; to the sides it runs straight on.
            side = side switch { 0 => 5, 5 => 0, 2 => 3, 3 => 2, _ => side };
            AddBend(path, gate, Hex.Centre(column, row), Gate(column, row, side));
        }
    }

    bool LeadsOut(int column, int row, int side) => Hex.Neighbour(column, row, side) is var (c, r) && !board.IsOnBoard(c, r);

    /// <summary>The point where a road crosses a river, and the direction of the road in degrees.</summary>
    public (SKPoint At, float Turn) Crossing(int column, int row)
    {
        var gates = Links(column, row, Runs.Road).Select(side => Gate(column, row, side)).ToList();
        var along = gates.Count < 2 ? new SKPoint(1, 0) : gates[1] - gates[0];
        return (Bend(Hex.Centre(column, row)), MathF.Atan2(along.Y, along.X) * 180 / MathF.PI);
    }

    /// <summary>The sides of a tile across which its road or river goes on.</summary>
    List<int> Links(int column, int row, Runs way)
    {
        bool GoesOn(int side) => Hex.Neighbour(column, row, side) is var (c, r) && board.Carries(c, r, way);
        // Where three tiles of a road or river touch, it goes round by the upper or lower one, not straight from west to east.
        var links = Enumerable.Range(0, 6).Where(GoesOn)
            .Where(side => side is not (1 or 4) || !(GoesOn((side + 1) % 6) || GoesOn((side + 5) % 6))).ToList();
        if (way == Runs.River && links.Count == 1)
            links.AddRange(((int[])[3, 2, 4]).Select(turn => (links[0] + turn) % 6)
                .Where(side => Hex.Neighbour(column, row, side) is var (c, r) && board.IsWater(c, r)).Take(1));
        // A road or river that ends at the edge of the board goes on beyond it, as the land does.
        if (links.Count == 1) links.AddRange(((int[])[3, 2, 4]).Select(turn => (links[0] + turn) % 6).Where(side => LeadsOut(column, row, side)).Take(1));
        return links;
    }

    static SKPoint Gate(int column, int row, int side) =>
        Between(Hex.Place(Hex.Corner(column, row, side)), Hex.Place(Hex.Corner(column, row, side + 1)));

    /// <summary>
    /// The point within a tile that a road or river bends towards. At a bridge or ford it is chosen so that the line runs exactly through
    /// the centre.
    /// </summary>
    SKPoint Through(int column, int row, List<SKPoint> gates)
    {
        var centre = Hex.Centre(column, row);
        if (board.WayAt(column, row) is not (Runs.Bridge or Runs.Ford)) return centre;
        var chord = Between(gates[0], gates[1]);
        return new SKPoint(2 * centre.X - chord.X, 2 * centre.Y - chord.Y);
    }

    static void AddBend(SKPathBuilder path, SKPoint from, SKPoint by, SKPoint to)
    {
        path.MoveTo(Bend(from));
        for (int i = 1; i <= 8; i++) path.LineTo(Bend(Curve(from, by, to, i / 8f)));
    }

    static SKPoint Bend(SKPoint p) => Chance.Drift(p, 0.28f, 1.0f, 300);

    static SKPoint Curve(SKPoint from, SKPoint by, SKPoint to, float t) => Between(Between(from, by, t), Between(by, to, t), t);

    public static SKPoint Between(SKPoint a, SKPoint b, float t = 0.5f) => new(a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t);
}
