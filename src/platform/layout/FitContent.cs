using System.Numerics;

namespace Platform;

/// <summary>Gives the box the size of its text, or of the children that a row, column or grid lays out.</summary>
public sealed class FitContent : LayoutRule
{
    bool width = true, height = true;

    public bool Width { get => width; set { width = value; Ask(); } }
    public bool Height { get => height; set { height = value; Ask(); } }

    internal override Vector2 ContentSize
    {
        get
        {
            if (Object.Get<Text>() is { } text) return width ? text.SizeAt(0) : text.SizeAt(Object.Box!.Width);
            foreach (var component in Object.Components)
                if (component is LayoutRule rule and not FitContent) return rule.ContentSize;
            return Object.Box!.Size;
        }
    }

    internal override void Arrange() => Follow();

    internal void Follow()
    {
        if (!On) return;
        var wanted = ContentSize;
        var least = Object.Get<LeastSize>()?.Size ?? Vector2.Zero;
        var size = Object.Box!.Size;
        if (width) size.X = Math.Max(wanted.X, least.X);
        if (height) size.Y = Math.Max(wanted.Y, least.Y);
        Object.Box.Size = size;
    }
}

/// <summary>The least size of a box that follows its content. If Ignored is true, layouts leave the object where it is.</summary>
public sealed class LeastSize : Component
{
    public Vector2 Size { get; set; }
    public bool Ignored { get; set; }
}
