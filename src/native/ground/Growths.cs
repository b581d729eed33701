using SkiaSharp;

namespace Native;

/// <summary>A tree, a hill, a field or a wave at a spot of the ground.</summary>
readonly record struct Growth(VectorDrawing Art, SKPoint At, GroundKind Kind, uint Tint);

/// <summary>
/// Finds the spots for trees, hills, fields and waves. They are random, but depend only on the place, so a board looks the same each time.
/// </summary>
sealed class Growths
{
    readonly GroundPlan plan;
    readonly DrawingBook art;
    readonly Mask land, taken;
    readonly HashSet<GroundKind> present;

    public Growths(GroundPlan plan, DrawingBook art, SKPath land, SKPath[] ways)
    {
        (this.plan, this.art) = (plan, art);
        this.land = new(land, plan.Area);
        using var area = Taken(ways);
        taken = new(area, plan.Area);
        present = [.. plan.Tiles().Select(tile => plan.GroundAt(tile.Column, tile.Row))];
    }

    public IEnumerable<Growth> Objects(bool flat) =>
        from kind in plan.Kinds.All
        where present.Contains(kind)
        from objects in kind.Objects
        where objects.Flat == flat
        let salt = kind.Order * 100 + Array.IndexOf(kind.Objects, objects) * 10
        from spot in objects.Place == "scatter" ? Scatter(kind, objects.Step, salt) : Places(kind, objects, salt)
        where Chance.Of(spot.A, spot.B, salt + 3) < objects.Chance
        let name = objects.Art[(int)(Chance.Of(spot.A, spot.B, salt + 4) * objects.Art.Length)]
        select new Growth(art[name], new SKPoint(spot.At.X, spot.At.Y - objects.Up), kind, objects.Tint);

    /// <summary>Spots for things that are scattered: a loose grid over the whole map, so that woods and dunes show no tile borders.</summary>
    IEnumerable<(SKPoint At, int A, int B)> Scatter(GroundKind kind, float step, int salt)
    {
        var area = SKRect.Inflate(plan.Area, -0.25f, -0.25f);
        for (int row = 0; row * step * 0.8f < area.Height; row++)
            for (int column = 0; column * step < area.Width; column++)
            {
                var grid = new SKPoint(area.Left + (column + (row & 1) * 0.5f) * step, area.Top + row * step * 0.8f);
                var point = Chance.Nudge(grid, column, row, step * 0.35f, salt);
                var (c, r) = Hex.TileAt(Chance.Nudge(point, column, row, 0.12f, salt + 5));
                if (plan.GroundAt(c, r) == kind && area.Contains(point) && kind.Water != land.Contains(point) && !taken.Contains(point))
                    yield return (point, column, row);
            }
    }

    /// <summary>Spots at the centres of all tiles of a kind, or at the joints between two of them.</summary>
    IEnumerable<(SKPoint At, int A, int B)> Places(GroundKind kind, GroundObjects objects, int salt)
    {
        bool joints = objects.Place == "joint";
        float stray = objects.Flat ? 0.03f : 0.16f;
        foreach (var (column, row) in plan.Tiles(GroundPlan.Beyond).Where(t => plan.GroundAt(t.Column, t.Row) == kind))
        {
            var centre = Hex.Centre(column, row);
            if (!joints && !taken.Contains(centre)) yield return (Chance.Nudge(centre, column, row, stray, salt), column, row);
            for (int side = 1; joints && side <= 3; side++)
            {
                var (c, r) = Hex.Neighbour(column, row, side);
                var joint = Outlines.Between(centre, Hex.Centre(c, r));
                var isSameGround = plan.Holds(c, r, GroundPlan.Beyond) && plan.GroundAt(c, r) == kind;
                var number = column * 3 + side;
                if (isSameGround && !taken.Contains(joint)) yield return (Chance.Nudge(joint, number, row, stray, salt), number, row);
            }
        }
    }

    /// <summary>The area where no tree may stand: roads, rivers and buildings.</summary>
    SKPath Taken(SKPath[] ways)
    {
        var path = new SKPathBuilder();
        using var wide = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 0.5f };
        foreach (var way in ways)
            using (var shape = wide.GetFillPath(way)) if (shape != null) path.AddPath(shape);
        foreach (var (column, row) in plan.Tiles())
        {
            if (!plan.BuiltAt(column, row)) continue;
            var centre = Hex.Centre(column, row);
            path.AddOval(SKRect.Create(centre.X - 0.7f, centre.Y - 0.65f, 1.4f, 1.3f));
        }
        return path.Detach();
    }
}
