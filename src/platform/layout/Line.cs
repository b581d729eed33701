using System.Numerics;

namespace Platform;

/// <summary>Where children stand in their row or column: at its start, in the middle or at its end.</summary>
public enum Align { Start, Center, End }

/// <summary>Lays out children one after the other: a <see cref="Row"/> or a <see cref="Column"/>.</summary>
public abstract class Line : LayoutRule
{
    float spacing;
    Vector4 padding;
    Align align = Align.Center, from = Align.Start;
    bool fill;

    /// <summary>The free space between neighbouring children.</summary>
    public float Spacing { get => spacing; set { spacing = value; Ask(); } }

    /// <summary>The free space at the left, top, right and bottom edge of the box.</summary>
    public Vector4 Padding { get => padding; set { padding = value; Ask(); } }

    /// <summary>Where the children stand across the line. In a row, start is the top and end the bottom.</summary>
    public Align Align { get => align; set { align = value; Ask(); } }

    /// <summary>Where the children stand along the line: at its start, in its middle or at its end.</summary>
    public Align From { get => from; set { from = value; Ask(); } }

    /// <summary>True when the children share the length of the line equally.</summary>
    public bool Fill { get => fill; set { fill = value; Ask(); } }

    /// <summary>The axis along which the children follow one another: 0 for x, 1 for y.</summary>
    private protected abstract int Along { get; }

    internal override Vector2 ContentSize
    {
        get
        {
            var (length, thickness, count) = (0f, 0f, 0);
            foreach (var child in Arranged)
            {
                length += child.Box!.Size[Along];
                thickness = Math.Max(thickness, child.Box.Size[1 - Along]);
                count++;
            }
            length += spacing * Math.Max(0, count - 1);
            var size = Along == 0 ? new Vector2(length, thickness) : new Vector2(thickness, length);
            return size + new Vector2(padding.X + padding.Z, padding.Y + padding.W);
        }
    }

    internal override void Arrange()
    {
        var children = Arranged.ToArray();
        var own = Object.Box!;
        var inside = own.Size - new Vector2(padding.X + padding.Z, padding.Y + padding.W);
        if (fill && children.Length > 0)
        {
            var share = (inside[Along] - spacing * (children.Length - 1)) / children.Length;
            foreach (var child in children)
            {
                var size = child.Box!.Size;
                size[Along] = share;
                child.Box.Size = size;
            }
        }
        var free = own.Size - ContentSize;
        // The position of the next child, measured from the upper left corner of the box, x to the right and y down.
        var at = new Vector2(padding.X, padding.Y);
        at[Along] += Part(from) * free[Along];
        foreach (var child in children)
        {
            var box = child.Box!;
            var place = at;
            place[1 - Along] += Part(align) * (inside[1 - Along] - box.Size[1 - Along]);
            box.LocalPosition = own.Corner + new Vector2(place.X + box.Pivot.X * box.Size.X, own.Size.Y - place.Y - (1 - box.Pivot.Y) * box.Size.Y);
            at[Along] += box.Size[Along] + spacing;
        }
        Object.Get<FitContent>()?.Follow();
    }

    static float Part(Align align) => align switch { Align.Start => 0, Align.Center => 0.5f, _ => 1 };
}

/// <summary>Lays out children side by side, the first at the left.</summary>
public sealed class Row : Line { private protected override int Along => 0; }

/// <summary>Lays out children one below the other, the first at the top.</summary>
public sealed class Column : Line { private protected override int Along => 1; }
