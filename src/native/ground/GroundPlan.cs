using SkiaSharp;

namespace Native;

/// <summary>A road, a river or a crossing on a tile. Roads and rivers join those of the neighbouring tiles by themselves.</summary>
public enum Runs : byte { Nothing, Road, River, Bridge, Ford }

/// <summary>
/// What a board's ground is painted from: for each tile the kind of ground, a road or river on it, and whether a building keeps trees away.
/// Rows go from the top of the screen downwards; odd rows lie half a tile further right and may be one tile shorter.
/// </summary>
public sealed class GroundPlan
{
    readonly (GroundKind? Ground, Runs Way, bool Built)[,] tiles;
    GroundKind?[,]? varied;

    /// <param name="kinds">All kinds of ground that the game has.</param>
    public GroundPlan(GroundKinds kinds, int columns, int rows)
    {
        (Kinds, Columns, Rows) = (kinds, columns, rows);
        tiles = new (GroundKind?, Runs, bool)[rows, columns];
    }

    GroundPlan(GroundPlan from) => (Kinds, Columns, Rows, tiles) = (from.Kinds, from.Columns, from.Rows, ((GroundKind?, Runs, bool)[,])from.tiles.Clone());

    /// <summary>A copy of the plan as it is now, for a worker thread that paints while the plan changes.</summary>
    public GroundPlan Copy() => new(this) { varied = varied, Trails = Trails };

    public GroundKinds Kinds { get; }
    public int Columns { get; }
    public int Rows { get; }

    /// <param name="ground">The name of a kind of ground, such as "forest".</param>
    /// <param name="built">True when a building stands here, so that nothing grows on this tile.</param>
    public void Set(int column, int row, string ground, Runs way = Runs.Nothing, bool built = false) => tiles[row, column] = (Kinds[ground], way, built);

    /// <param name="terrain">The id of a terrain in the unit table. A terrain without a ground of its own counts as plain land.</param>
    /// <returns>True when the tile has changed.</returns>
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

    /// <summary>Trodden paths between buildings and roads. They are only drawn; units do not use them.</summary>
    internal (int Column, int Row)[][] Trails { get; private set; } = [];

    /// <summary>True for open land, where fields, meadows and trodden paths may be shown.</summary>
    internal bool IsEven(int column, int row) => Array.Exists(Kinds.Varieties, variety => variety.Ground == tiles[row, column].Ground) && tiles[row, column].Way is Runs.Nothing or Runs.Road;

    GroundKind? ShownAt(int column, int row) =>
        !tiles[row, column].Built && varied?[row, column] is { } shown && Array.Exists(Kinds.Varieties, variety => variety.Ground == tiles[row, column].Ground) ? shown : tiles[row, column].Ground;

    /// <summary>How many rows are painted beyond the upper and lower edge of the board, since a slanted view from the edge sees farther.</summary>
    internal const int Beyond = 4;

    /// <summary>
    /// How many more tiles are painted beside the board than above and below it: the far end of a slanted view is much wider than its near
    /// one.
    /// </summary>
    internal const int Aside = 2;

    /// <summary>The rectangle of ground that is painted, in the units of <see cref="Hex"/>.</summary>
    internal SKRect Area
    {
        get
        {
            var board = new SKRect(-Hex.Width / 2, -Hex.Height / 2, (Columns - 0.5f) * Hex.Width, (Rows - 1) * Hex.RowStep + Hex.Height / 2);
            return SKRect.Inflate(board, (Beyond + Aside - 0.5f) * Hex.Width, (Beyond - 0.5f) * Hex.RowStep);
        }
    }

    /// <summary>
    /// The ground that is shown on a tile. Outside the board the land goes on as it is at the edge. So it does on tiles that were never
    /// set: odd rows may lack their last one.
    /// </summary>
    internal GroundKind GroundAt(int column, int row)
    {
        (column, row) = (Math.Clamp(column, 0, Columns - 1), Math.Clamp(row, 0, Rows - 1));
        return ShownAt(column, row) ?? (column > 0 ? ShownAt(column - 1, row) : null) ?? Kinds["plain"];
    }

    public bool IsWater(int column, int row) => GroundAt(column, row).Water;

    /// <summary>What is drawn on a tile. Where a road meets a river on both sides, a ford joins it, unless the road has a bridge right beside.</summary>
    internal Runs WayAt(int column, int row) => !Holds(column, row) ? Runs.Nothing : IsForded(column, row) ? Runs.Ford : tiles[row, column].Way;

    bool IsForded(int column, int row)
    {
        if (tiles[row, column].Way != Runs.River) return false;
        var isMet = false;
        for (var side = 0; side < 6; side++)
        {
            if (Beside(side) is Runs.Bridge or Runs.Ford) return false;
            isMet |= side < 3 && Beside(side) == Runs.Road && Beside(side + 3) == Runs.Road;
        }
        return isMet;

        Runs Beside(int side) => Hex.Neighbour(column, row, side) is var (c, r) && Holds(c, r) ? tiles[r, c].Way : Runs.Nothing;
    }

    internal bool BuiltAt(int column, int row) => Holds(column, row) && tiles[row, column].Built;

    internal bool Carries(int column, int row, Runs way) => WayAt(column, row) is var found && (found == way || found is Runs.Bridge or Runs.Ford);

    /// <param name="margin">How many rows beyond the edge of the board count, too.</param>
    internal bool Holds(int column, int row, int margin = 0) =>
        row >= -margin && row < Rows + margin && SideMargin(margin) is var aside && column >= -aside && column < Columns + aside;

    static int SideMargin(int margin) => margin == 0 ? 0 : margin + Aside;

    /// <summary>True when the board has this tile. Odd rows may lack their last one.</summary>
    internal bool IsOnBoard(int column, int row) => Holds(column, row) && tiles[row, column].Ground != null;

    internal IEnumerable<(int Column, int Row)> Tiles(int margin = 0)
    {
        for (var row = -margin; row < Rows + margin; row++)
            for (var column = -SideMargin(margin); column < Columns + SideMargin(margin); column++)
                yield return (column, row);
    }
}
