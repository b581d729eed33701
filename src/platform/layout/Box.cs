using System.Numerics;

namespace Platform;

/// <summary>
/// The rectangle of an object on a canvas. Its anchors are two points of the parent's rectangle, in parts from the lower left corner;
/// where they differ, the box stretches with the parent. Its position is that of its pivot, measured from the anchors.
/// </summary>
public sealed class Box
{
    readonly SceneObject owner;
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), position, sizeDelta = new(100);

    /// <summary>An object that gets its rectangle later stays where it was put.</summary>
    internal Box(SceneObject owner)
    {
        this.owner = owner;
        position = new(owner.Place.LocalPosition.X, owner.Place.LocalPosition.Y);
    }

    public Vector2 AnchorMin { get => anchorMin; set { anchorMin = value; Resized(); } }
    public Vector2 AnchorMax { get => anchorMax; set { anchorMax = value; Resized(); } }

    /// <summary>The box's own point that its place means, in parts from the lower left corner.</summary>
    public Vector2 Pivot { get => pivot; set { pivot = value; Resized(); } }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 Position
    {
        get { Settle(); return position; }
        set
        {
            if (position == value) return;
            position = value;
            owner.Place.Moved();
        }
    }

    /// <summary>The size where the anchors coincide; else what the box is larger than the space between them.</summary>
    public Vector2 SizeDelta
    {
        get { Settle(); return sizeDelta; }
        set { if (sizeDelta != value) { sizeDelta = value; Resized(); } }
    }

    public Vector2 Size
    {
        get { Settle(); return RawSize; }
        set => SizeDelta = value - ParentSize * (anchorMax - anchorMin);
    }

    public float Width { get => Size.X; set => Size = new(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new(Size.X, value); }

    /// <summary>From the parent's pivot to this one.</summary>
    public Vector2 LocalPosition
    {
        get { Settle(); return Anchored + position; }
        set => Position = value - Anchored;
    }

    /// <summary>The lower left corner in the object's own coordinates.</summary>
    public Vector2 Corner => -pivot * Size;

    /// <summary>The corners in the world: lower left, upper left, upper right, lower right.</summary>
    public Vector3[] WorldCorners()
    {
        Vector2 low = Corner, high = low + Size;
        return [Point(low.X, low.Y), Point(low.X, high.Y), Point(high.X, high.Y), Point(high.X, low.Y)];

        Vector3 Point(float x, float y) => owner.Place.ToWorld(new(x, y, 0));
    }

    /// <summary>Whether a point in the object's own coordinates lies inside.</summary>
    public bool Contains(Vector2 point)
    {
        var fromCorner = point - Corner;
        var size = Size;
        return fromCorner.X >= 0 && fromCorner.Y >= 0 && fromCorner.X <= size.X && fromCorner.Y <= size.Y;
    }

    /// <summary>"fill"; or "left", "center", "right", "fill" with "top", "middle", "bottom", "fill". The pivot goes to the same point.</summary>
    internal void Anchor(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words is ["fill"]) words = ["fill", "fill"];
        if (words is ["center"]) words = ["center", "middle"];
        if (words.Length != 2) throw new FormatException($"\"{text}\" is no anchor; write \"fill\" or two words such as \"left top\"");
        var (minX, maxX) = Side(words[0], "left", "center", "right");
        var (minY, maxY) = Side(words[1], "bottom", "middle", "top");
        anchorMin = new(minX, minY);
        anchorMax = new(maxX, maxY);
        pivot = (anchorMin + anchorMax) / 2;
        if (minX != maxX) sizeDelta.X = 0;
        if (minY != maxY) sizeDelta.Y = 0;
        Resized();

        static (float, float) Side(string word, string low, string middle, string high) =>
            word == low ? (0, 0) : word == middle ? (0.5f, 0.5f) : word == high ? (1, 1) : word == "fill" ? (0, 1)
            : throw new FormatException($"\"{word}\" is none of {low}, {middle}, {high}, fill");
    }

    /// <summary>Two numbers from 0 to 1, or the two words of an anchor.</summary>
    internal void SetPivot(string text)
    {
        if (text.Length > 0 && !char.IsAsciiLetter(text[0]))
        {
            Pivot = new(TemplateValues.Numbers(text, 2));
            return;
        }
        var probe = new Box(new SceneObject(""));
        probe.Anchor(text);
        Pivot = probe.pivot;
    }

    /// <summary>Distances from the parent's left, top, right and bottom side, for the directions in which the box fills it.</summary>
    internal void SetMargin(float[] sides)
    {
        var (left, top, right, bottom) = (sides[0], sides[1], sides[2], sides[3]);
        if (anchorMin.X != anchorMax.X)
        {
            sizeDelta.X = -left - right;
            position.X = left * (1 - pivot.X) - right * pivot.X;
        }
        if (anchorMin.Y != anchorMax.Y)
        {
            sizeDelta.Y = -top - bottom;
            position.Y = bottom * (1 - pivot.Y) - top * pivot.Y;
        }
        Resized();
    }

    internal void TakeOver(Box other) =>
        (anchorMin, anchorMax, pivot, position, sizeDelta) = (other.anchorMin, other.anchorMax, other.pivot, other.position, other.sizeDelta);

    /// <summary>A child came, went, was switched or changed its size: layouts that depend on it arrange themselves before anyone reads.</summary>
    internal void ContentChanged()
    {
        if (owner.World?.Layout is not { } keeper) return;
        foreach (var component in owner.Components)
            if (component is LayoutRule rule) keeper.Ask(rule);
    }

    void Resized()
    {
        owner.Place.Moved();
        ContentChanged();
        owner.Parent?.Box?.ContentChanged();
        // Boxes that stretch with this one have another size now, too.
        foreach (var child in owner.Children)
            if (child.Box is { } box)
            {
                child.Place.Moved();
                if (box.anchorMin != box.anchorMax) box.Resized();
            }
    }

    void Settle() => owner.World?.Layout.Settle();

    Vector2 RawSize => anchorMin == anchorMax ? sizeDelta : sizeDelta + ParentSize * (anchorMax - anchorMin);

    Vector2 ParentSize => owner.Parent?.Box?.RawSize ?? Vector2.Zero;

    Vector2 Anchored => owner.Parent?.Box is { } parent ? parent.RawSize * (anchorMin + (anchorMax - anchorMin) * pivot - parent.pivot) : Vector2.Zero;
}
