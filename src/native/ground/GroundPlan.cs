using SkiaSharp;

namespace Native;

/// <summary>What runs over a tile. Roads and rivers join their neighbours by themselves.</summary>
public enum Runs : byte { Nothing, Road, River, Bridge, Ford }

/// <summary>
/// What a board's ground is painted from: a kind of ground for each tile, what runs over it, and where buildings keep trees away.
/// Rows go from the top of the screen downwards; odd rows lie half a tile further right and may be one tile shorter.
/// </summary>
public sealed class GroundPlan
{
    readonly (GroundKind? Ground, Runs Way, bool Built)[,] tiles;
    GroundKind?[,]? varied;

    /// <param name="kinds">The kinds of ground that there are.</param>
    public GroundPlan(GroundKinds kinds, int columns, int rows)
    {
        (Kinds, Columns, Rows) = (kinds, columns, rows);
        tiles = new (GroundKind?, Runs, bool)[rows, columns];
    }

    GroundPlan(GroundPlan from) => (Kinds, Columns, Rows, tiles) = (from.Kinds, from.Columns, from.Rows, ((GroundKind?, Runs, bool)[,])from.tiles.Clone());

    /// <summary>The plan as it is now, for a worker that paints while it changes.</summary>
    public GroundPlan Copy() => new(this) { varied = varied, Trails = Trails };

    public GroundKinds Kinds { get; }
    public int Columns { get; }
    public int Rows { get; }

    /// <param name="ground">The name of a kind, such as "forest".</param>
    /// <param name="built">A building stands here: nothing grows on this tile.</param>
    public void Set(int column, int row, string ground, Runs way = Runs.Nothing, bool built = false) => tiles[row, column] = (Kinds[ground], way, built);

    /// <param name="terrain">The id of a terrain in the unit table. One that has no ground of its own is plain land.</param>
    /// <returns>Whether anything changed.</returns>
    public bool Set(int column, int row, int terrain, bool built)
    {
        var (ground, way) = Kinds.OfTerrain(terrain);
        if (tiles[row, column] == (ground, way, built)) return false;
        tiles[row, column] = (ground, way, built);
        return true;
    }

    /// <param name="sign">The letter of a ground, as level files write it; "=" for a road, "|" for a river.</param>
    public void Set(int column, int row, char sign)
    {
        var (ground, way) = Kinds.OfSign(sign);
        tiles[row, column] = (ground, way, false);
    }

    /// <summary>
    /// Decides which tiles of wide, even land show fields or meadows. That happens once, before the first painting:
    /// later changes of the board move no field.
    /// </summary>
    internal void Vary()
    {
        if (varied != null || Kinds.Varieties.Length == 0) return;
        var chosen = new GroundKind?[Rows, Columns];
        foreach (var (column, row) in Tiles())
            chosen[row, column] = Array.Find(Kinds.Varieties, variety => variety.Ground == tiles[row, column].Ground && variety.Fits(this, column, row))?.Shown;
        varied = chosen;
        Trails = GroundTrails.Find(this);
    }

    /// <summary>Paths between buildings and roads. Only the eye follows them.</summary>
    internal (int Column, int Row)[][] Trails { get; private set; } = [];

    /// <summary>Land on which a field or a meadow may be shown, and where nobody loses his way.</summary>
    internal bool IsEven(int column, int row) => Array.Exists(Kinds.Varieties, variety => variety.Ground == tiles[row, column].Ground) && tiles[row, column].Way is Runs.Nothing or Runs.Road;

    GroundKind? ShownAt(int column, int row) =>
        !tiles[row, column].Built && varied?[row, column] is { } shown && Array.Exists(Kinds.Varieties, variety => variety.Ground == tiles[row, column].Ground) ? shown : tiles[row, column].Ground;

    /// <summary>So many rows are painted beyond the upper and lower edge, since a slanted view from the edge sees farther.</summary>
    internal const int Beyond = 4;

    /// <summary>So many more tiles are painted at the sides: the far end of a slanted view is much wider than its near one.</summary>
    internal const int Aside = 2;

    /// <summary>The rectangle that is painted.</summary>
    internal SKRect Area => SKRect.Inflate(new(-Hex.Width / 2, -Hex.Height / 2, (Columns - 0.5f) * Hex.Width, (Rows - 1) * Hex.RowStep + Hex.Height / 2), (Beyond + Aside - 0.5f) * Hex.Width, (Beyond - 0.5f) * Hex.RowStep);

    /// <summary>Beyond the edge the land goes on as it was. So it does on tiles that nobody set: odd rows may lack their last one.</summary>
    internal GroundKind GroundAt(int column, int row)
    {
        (column, row) = (Math.Clamp(column, 0, Columns - 1), Math.Clamp(row, 0, Rows - 1));
        return ShownAt(column, row) ?? (column > 0 ? ShownAt(column - 1, row) : null) ?? Kinds["plain"];
    }

    public bool IsWater(int column, int row) => GroundAt(column, row).Water;

    internal Runs WayAt(int column, int row) => Holds(column, row) ? tiles[row, column].Way : Runs.Nothing;

    internal bool BuiltAt(int column, int row) => Holds(column, row) && tiles[row, column].Built;

    internal bool Carries(int column, int row, Runs way) => WayAt(column, row) is var found && (found == way || found is Runs.Bridge or Runs.Ford);

    /// <param name="margin">Rows beyond the edge that count, too.</param>
    internal bool Holds(int column, int row, int margin = 0) =>
        row >= -margin && row < Rows + margin && SideMargin(margin) is var aside && column >= -aside && column < Columns + aside;

    static int SideMargin(int margin) => margin == 0 ? 0 : margin + Aside;

    /// <summary>Whether somebody set a tile there. Odd rows may lack their last one.</summary>
    internal bool IsOnBoard(int column, int row) => Holds(column, row) && tiles[row, column].Ground != null;

    internal IEnumerable<(int Column, int Row)> Tiles(int margin = 0)
    {
        for (var row = -margin; row < Rows + margin; row++)
            for (var column = -SideMargin(margin); column < Columns + SideMargin(margin); column++)
                yield return (column, row);
    }
}
