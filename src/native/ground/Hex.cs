using SkiaSharp;

namespace Native;

/// <summary>
/// Where tiles lie on the painted ground: x to the right, y down the map, towards the viewer. Corners lie on a lattice of half tile
/// widths and quarter tile heights, so that neighbouring tiles share the very same corner.
/// </summary>
static class Hex
{
    public const float Width = 1.60f, Height = 1.85f, RowStep = 1.3875f;

    /// <summary>The corners of a tile, clockwise from the top. Side i runs from corner i to corner i + 1.</summary>
    static readonly (int X, int Y)[] Corners = [(0, -2), (1, -1), (1, 1), (0, 2), (-1, 1), (-1, -1)];

    public static SKPoint Centre(int column, int row) => Place((2 * column + (row & 1), 3 * row));

    public static SKPoint Place((int X, int Y) lattice) => new(lattice.X * Width / 2, lattice.Y * Height / 4);

    public static (int X, int Y) Corner(int column, int row, int i)
    {
        var (x, y) = Corners[i % 6];
        return (2 * column + (row & 1) + x, 3 * row + y);
    }

    /// <summary>The neighbouring tile across a side: 0 north-east, 1 east, 2 south-east, 3 south-west, 4 west, 5 north-west.</summary>
    public static (int Column, int Row) Neighbour(int column, int row, int side)
    {
        int odd = row & 1;
        return side switch
        {
            0 => (column + odd, row - 1),
            1 => (column + 1, row),
            2 => (column + odd, row + 1),
            3 => (column + odd - 1, row + 1),
            4 => (column - 1, row),
            _ => (column + odd - 1, row - 1),
        };
    }

    public static (int Column, int Row) TileAt(SKPoint p)
    {
        int guess = (int)MathF.Round(p.Y / RowStep);
        (int, int) best = default;
        float nearest = float.MaxValue;
        for (int row = guess - 1; row <= guess + 1; row++)
        {
            int column = (int)MathF.Round(p.X / Width - (row & 1) * 0.5f);
            float distance = SKPoint.DistanceSquared(p, Centre(column, row));
            if (distance < nearest) (nearest, best) = (distance, (column, row));
        }
        return best;
    }
}
