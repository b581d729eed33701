using System.Numerics;
using SkiaSharp;

namespace Native;

/// <summary>
/// Draws one frame. Everything is in units with y downwards; the origin is the upper left corner of the screen until
/// <see cref="Transform"/> moves it. Colours are 0xAARRGGBB. What is drawn later lies on top.
/// Pictures that follow each other and lie on the same page are drawn in one go, so draw what belongs together in a row.
/// </summary>
public sealed class Painter
{
    internal Painter() { }

    public const uint White = 0xFFFFFFFF;

    /// <summary>The screen's size in units, and how many pixels a unit has.</summary>
    public ScreenSize Screen { get; internal set; }

    /// <summary>From the coordinates of what is drawn next to screen units. Replaces the one before.</summary>
    public Matrix3x2 Transform { get; set; } = Matrix3x2.Identity;

    /// <summary>Nothing is drawn outside this rectangle until <see cref="PopClip"/>. Clips lie inside each other.</summary>
    public void PushClip(float left, float top, float width, float height, float radius = 0) { }
    public void PopClip() { }

    /// <summary>
    /// What follows until <see cref="PopFade"/> is drawn as one sheet and faded as a whole: things that overlap do not shine through
    /// each other. Costs a copy of the area; for a single thing, lower the alpha of its colour.
    /// </summary>
    public void PushFade(float alpha, float left, float top, float width, float height) { }
    public void PopFade() { }

    public void Rectangle(float left, float top, float width, float height, uint colour, float radius = 0) { }

    /// <summary>Fills the area: nine parts where the picture has borders and <paramref name="whole"/> is not asked for. Its bleed lies outside.</summary>
    public void Picture(Picture picture, float left, float top, float width, float height, uint tint = White, bool whole = false, bool grey = false, bool mirror = false) { }

    /// <summary>A picture at its own size with its pivot on the origin: for things on the board.</summary>
    public void Sprite(Picture picture, uint tint = White, bool grey = false, bool mirror = false) { }

    /// <summary>Triangles with a colour at each corner. Each three numbers of <paramref name="triangles"/> are places in the other two lists.</summary>
    public void Triangles(ReadOnlySpan<Vector2> corners, ReadOnlySpan<uint> colours, ReadOnlySpan<ushort> triangles, float alpha = 1) { }

    /// <summary>
    /// A laid-out text inside an area, or beyond it where it does not fit. Colour tags in the text win over <paramref name="colour"/>,
    /// never over its alpha.
    /// </summary>
    /// <param name="shadow">The colour of an edge below the letters; 0 for none.</param>
    public void Text(TextBlock text, float left, float top, float width, float height, uint colour, Across across = Across.Left, Upright upright = Upright.Middle, uint shadow = 0) { }

    /// <summary>
    /// A large picture on the ground, seen in perspective. It fills a rectangle of the ground's plane with y downwards on the picture;
    /// <paramref name="view"/> takes ground points (x, y, 0, 1) to screen units and is divided by w. <see cref="Transform"/> does not matter.
    /// </summary>
    public void Ground(Page page, float left, float top, float width, float height, in Matrix4x4 view) { }

    /// <summary>
    /// For vector drawings, with <see cref="Transform"/> and clips set. Whatever was drawn before is on it already.
    /// Leave its state as it was, and ask again after each call of the painter.
    /// </summary>
    internal SKCanvas Canvas => throw new NotImplementedException();
}
