using System.Numerics;

namespace Platform;

/// <summary>Arranges children in cells of one size, row by row from the upper left corner. Switched off, it leaves them where they are.</summary>
public sealed class Grid : LayoutRule
{
    Vector2 cell = new(100), spacing;
    Vector4 padding;
    int columns;

    public Vector2 Cell { get => cell; set { cell = value; Ask(); } }
    public Vector2 Spacing { get => spacing; set { spacing = value; Ask(); } }

    /// <summary>The free space at the left, top, right and bottom edge of the box.</summary>
    public Vector4 Padding { get => padding; set { padding = value; Ask(); } }

    /// <summary>The number of cells in a row; 0 is as many as fit into the width.</summary>
    public int Columns { get => columns; set { columns = value; Ask(); } }

    /// <summary>The number of cells in a row at the present width.</summary>
    public int ColumnsNow => columns > 0 ? columns : Math.Max(1, (int)((Object.Box!.Width - padding.X - padding.Z + spacing.X + 0.01f) / (cell.X + spacing.X)));

    internal override Vector2 ContentSize
    {
        get
        {
            var count = Arranged.Count();
            var across = Math.Min(count, ColumnsNow);
            var down = (count + ColumnsNow - 1) / ColumnsNow;
            return new Vector2(across, down) * (cell + spacing) - new Vector2(across > 0 ? spacing.X : 0, down > 0 ? spacing.Y : 0)
                + new Vector2(padding.X + padding.Z, padding.Y + padding.W);
        }
    }

    internal override void Arrange()
    {
        var own = Object.Box!;
        var (index, perRow) = (0, ColumnsNow);
        foreach (var child in Arranged.ToArray())
        {
            var box = child.Box!;
            box.Size = cell;
            var corner = new Vector2(padding.X, padding.Y) + new Vector2(index % perRow, index / perRow) * (cell + spacing);
            box.LocalPosition = own.Corner + new Vector2(corner.X + box.Pivot.X * cell.X, own.Size.Y - corner.Y - (1 - box.Pivot.Y) * cell.Y);
            index++;
        }
        Object.Get<FitContent>()?.Follow();
    }
}
