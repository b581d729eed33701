using System.Numerics;
using SkiaSharp;

namespace Native;

/// <summary>Changes to a picture that a tint cannot make.</summary>
[Flags]
public enum Look { Plain = 0, Grey = 1, Mirrored = 2 }

/// <summary>
/// Draws one frame. Everything is in units with y upwards; the origin is the lower left corner of the screen until
/// <see cref="Transform"/> moves it. Colours are 0xAARRGGBB. What is drawn later lies on top.
/// Pictures that follow each other and lie on the same page are drawn in one go, so draw what belongs together in a row.
/// </summary>
public sealed class Painter
{
    internal Painter() { }

    public const uint White = 0xFFFFFFFF;

    /// <summary>The screen's size in units, and how many pixels a unit has: above 1, fine pages look better.</summary>
    public ScreenSize Screen { get; internal set; }

    /// <summary>Remembers transform, clip and fading until <see cref="Restore"/>. Cheap.</summary>
    public void Save() { }
    public void Restore() { }

    /// <summary>Sets the place of what follows: <paramref name="local"/> leads from its units to those that held until now.</summary>
    public void Transform(in Matrix3x2 local) { }

    /// <summary>Nothing is drawn outside this rectangle until Restore.</summary>
    public void Clip(Area area) { }

    /// <summary>
    /// What follows until Restore is drawn as one sheet and faded as a whole: things that overlap do not shine through each other.
    /// Costs a copy of the area; for a single thing, lower the alpha of its colour.
    /// </summary>
    public void Fade(float alpha, Area area) { }

    /// <summary>Fills an area with a picture: stretched, or with its borders kept when it has a slice. Its bleed lies outside.</summary>
    public void Picture(Picture picture, Area area, uint tint = White, Look look = Look.Plain) { }

    /// <summary>A picture at its own size with its pivot on the origin of <paramref name="place"/>, for things on the board.</summary>
    public void Sprite(Picture picture, in Matrix3x2 place, uint tint = White, Look look = Look.Plain) { }

    public void Rectangle(Area area, uint colour, float radius = 0) { }

    /// <summary>Triangles with a colour at each corner; three <paramref name="corners"/> each, which are places in the other two lists.</summary>
    public void Triangles(ReadOnlySpan<Vector2> points, ReadOnlySpan<uint> colours, ReadOnlySpan<ushort> corners) { }

    /// <summary>A laid-out text inside an area, or beyond it where it does not fit. Colour tags in the text win over <paramref name="colour"/>, never over its alpha.</summary>
    /// <param name="shadow">The colour of a soft edge below the letters; 0 for none.</param>
    public void Text(TextBlock text, Area area, uint colour, Across across = Across.Left, Upright upright = Upright.Top, uint shadow = 0) { }

    /// <summary>
    /// A large picture on the ground, seen in perspective. It fills <paramref name="place"/> of the ground's plane;
    /// <paramref name="view"/> takes ground points (x, y, 0, 1) to screen units and is divided by w.
    /// </summary>
    public void Ground(Page page, Area place, in Matrix4x4 view) { }

    /// <summary>
    /// For vector drawings. Whatever was drawn before is on it already. The origin is that of the present transform, but y goes down,
    /// as vector files have it. Leave its transform and clip as they were; ask again after each call of the painter.
    /// </summary>
    internal SKCanvas Canvas => throw new NotImplementedException();
}
