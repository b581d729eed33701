using System.Numerics;
using Native;

namespace Platform;

/// <summary>A component that is drawn on a canvas and may take touches.</summary>
public abstract class Graphic : Component, IHasAlpha
{
    Colour colour = Colour.White;

    public virtual Colour Colour
    {
        get => colour;
        set
        {
            if (colour == value) return;
            colour = value;
            Changed();
        }
    }

    /// <summary>How opaque the control is. Values above 1 look like 1. At 0 it is invisible, but still takes touches.</summary>
    public float Alpha { get => Colour.A; set => Colour = Colour.WithAlpha(value); }

    /// <summary>True when the control takes touches. False lets them through to what lies behind.</summary>
    public bool Touch { get; set; } = true;

    /// <summary>True when a touch inside the box hits the control itself, such as its round shape. The point is in the object's own coordinates.</summary>
    internal virtual bool Takes(Vector2 point) => true;

    /// <param name="area">The object's box, in the painter's present coordinates, y downwards.</param>
    /// <param name="alpha">The alpha of the fade groups around the object.</param>
    internal abstract void Draw(Painter painter, in Area area, float alpha);

    /// <summary>The colour with which to draw, made more transparent by the fade groups around.</summary>
    protected uint Tint(float alpha) => Colour.WithAlpha(Math.Min(Colour.A, 1) * alpha).Argb;

    protected void Changed() => Object?.Changed();
}

/// <summary>A rectangle in the painter's coordinates: its upper left corner and its size, y downwards.</summary>
readonly record struct Area(float Left, float Top, float Width, float Height);
