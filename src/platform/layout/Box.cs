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

    /// <summary>Gives an object its rectangle. It takes over the object's present position, so that the object stays where it is.</summary>
    internal Box(SceneObject owner)
    {
        this.owner = owner;
        position = new(owner.Place.LocalPosition.X, owner.Place.LocalPosition.Y);
    }

    public Vector2 AnchorMin { get => anchorMin; set { anchorMin = value; Resized(); } }
    public Vector2 AnchorMax { get => anchorMax; set { anchorMax = value; Resized(); } }

    /// <summary>The point of the box to which its position refers, in parts from the lower left corner.</summary>
    public Vector2 Pivot { get => pivot; set { pivot = value; Resized(); } }

    /// <summary>The distance from the anchors to the pivot.</summary>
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

    /// <summary>The size of the box where both anchors are one point. Otherwise how much larger the box is than the space between its anchors.</summary>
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

    /// <summary>The distance from the parent's pivot to the pivot of this box.</summary>
    public Vector2 LocalPosition
    {
        get { Settle(); return Anchored + position; }
        set => Position = value - Anchored;
    }

    /// <summary>The lower left corner of the box in the object's own coordinates.</summary>
    public Vector2 Corner => -pivot * Size;

    /// <summary>The corners in the world: lower left, upper left, upper right, lower right.</summary>
    public Vector3[] WorldCorners()
    {
        Vector2 low = Corner, high = low + Size;
        return [Point(low.X, low.Y), Point(low.X, high.Y), Point(high.X, high.Y), Point(high.X, low.Y)];

        Vector3 Point(float x, float y) => owner.Place.ToWorld(new(x, y, 0));
    }

    /// <summary>True when a point in the object's own coordinates lies inside the box.</summary>
    public bool Contains(Vector2 point)
    {
        var fromCorner = point - Corner;
        var size = Size;
        return fromCorner.X >= 0 && fromCorner.Y >= 0 && fromCorner.X <= size.X && fromCorner.Y <= size.Y;
    }

    /// <summary>Sets anchors and pivot by words: "fill", or "left", "center", "right" or "fill" together with "top", "middle", "bottom" or "fill".</summary>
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

    /// <summary>Sets the pivot: by two numbers from 0 to 1, or by two words such as "left top".</summary>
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

    /// <summary>Sets the distances from the parent's left, top, right and bottom side. They count only in the directions in which the box fills its parent.</summary>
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

    /// <summary>Tells the layouts of this object that a child came, went or changed its size. They arrange themselves before a position is read.</summary>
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
        // The children that stretch with this box have another size now, too.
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
