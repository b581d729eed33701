using System.Numerics;
using Native;

namespace Platform;

/// <summary>A component that is drawn on a canvas and may take touches.</summary>
public abstract class Graphic : Component, IHasColour, IHasAlpha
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

    /// <summary>The alpha of the colour. Above 1 it looks like 1; at 0 the control still takes touches.</summary>
    public float Alpha { get => Colour.A; set => Colour = Colour.WithAlpha(value); }

    /// <summary>Whether a touch ends here. Off, it goes to what lies behind.</summary>
    public bool Touch { get; set; } = true;

    /// <summary>Whether a touch inside the box is really on this control; the point is in the object's own coordinates.</summary>
    internal virtual bool Takes(Vector2 point) => true;

    /// <param name="area">The object's box, in the painter's present coordinates, y downwards.</param>
    /// <param name="alpha">Of the fade groups around it.</param>
    internal abstract void Draw(Painter painter, in Area area, float alpha);

    /// <summary>The colour as drawn inside fade groups.</summary>
    protected uint Tint(float alpha) => Colour.WithAlpha(Math.Min(Colour.A, 1) * alpha).Argb;

    protected void Changed() => Object?.World?.Changed();
}

/// <summary>A rectangle as painters know it: from the upper left corner, y downwards.</summary>
readonly record struct Area(float Left, float Top, float Width, float Height);
