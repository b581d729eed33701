using System.Numerics;
using SkiaSharp;

namespace Native;

/// <summary>
/// Draws one frame. Everything is in units with y downwards; the origin is the upper left corner of the screen until
/// <see cref="Transform"/> moves it. Colours are 0xAARRGGBB. What is drawn later lies on top.
/// Pictures that follow each other and lie on the same page are drawn in one go, so draw what belongs together in a row.
/// </summary>
public sealed partial class Painter
{
    public const uint White = 0xFFFFFFFF;

    readonly SKPaint fill = new() { IsAntialias = true }, layer = new(), plain = new(), triangles = new();
    readonly TriangleBatch batch = new();
    readonly PagePaints pages;
    SKCanvas? canvas;

    // The paint for the triangles in the batch: a page, in grey or not. Without a page they have only their own colours.
    (Page? Page, bool Grey) batched;
    Matrix3x2 transform = Matrix3x2.Identity, pixels = Matrix3x2.Identity, onCanvas;
    bool onCanvasKnown;

    internal Painter(bool onHardware) => (OnHardware, pages) = (onHardware, new(onHardware));

    /// <summary>
    /// True when graphics hardware draws, false when the processor draws in memory. Hardware is fast at many pictures in one go and slow at
    /// filled paths; memory is fast at upright pictures and filled paths, and slow at everything turned or many-coloured.
    /// </summary>
    internal bool OnHardware { get; }

    /// <summary>The screen's size in units, and how many pixels a unit has.</summary>
    public ScreenSize Screen { get; private set; }

    /// <summary>Turns the coordinates of whatever is drawn next into screen units. A new value replaces the old one.</summary>
    public Matrix3x2 Transform
    {
        get => transform;
        set
        {
            transform = value;
            pixels = value * Matrix3x2.CreateScale(Screen.PixelsPerUnit);
        }
    }

    /// <summary>
    /// The canvas for vector drawings, with <see cref="Transform"/> and clips set. Everything drawn before is on it already. Leave its
    /// state as it was, and ask for it again after each call of the painter.
    /// </summary>
    internal SKCanvas Canvas
    {
        get
        {
            Flush();
            return At(pixels);
        }
    }

    internal void Begin(SKCanvas on, ScreenSize screen)
    {
        canvas = on;
        Screen = screen;
        Transform = Matrix3x2.Identity;
        onCanvasKnown = false;
        figures.Clear();
        on.Clear(SKColors.Black);
    }

    internal void End()
    {
        Flush();
        canvas = null;
    }

    /// <summary>Limits drawing to a rectangle until <see cref="PopClip"/>. Inside another limit, only what lies in both is drawn.</summary>
    public void PushClip(float left, float top, float width, float height, float radius = 0)
    {
        Flush();
        Open.Save();
        var area = SKRect.Create(left, top, Math.Max(0, width), Math.Max(0, height));
        if (radius <= 0) At(pixels).ClipRect(area);
        else At(pixels).ClipRoundRect(new SKRoundRect(area, radius), antialias: true);
    }

    public void PopClip()
    {
        Flush();
        Open.Restore();
        onCanvasKnown = false;
    }

    /// <summary>
    /// Fades everything drawn until <see cref="PopFade"/> as a whole: things that overlap do not shine through each other. Costs a copy of
    /// the area; for a single thing, lower the alpha of its colour.
    /// </summary>
    public void PushFade(float alpha, float left, float top, float width, float height)
    {
        if (alpha >= 1)
        {
            Flush();
            Open.Save();
            return;
        }
        Flush();
        layer.Color = SKColors.White.WithAlpha((byte)(Math.Max(0, alpha) * 255 + 0.5f));
        At(pixels).SaveLayer(SKRect.Create(left, top, width, height), layer);
    }

    public void PopFade() => PopClip();

    public void Rectangle(float left, float top, float width, float height, uint colour, float radius = 0)
    {
        if (colour >> 24 == 0 || !(width > 0 && height > 0)) return;
        Flush();
        fill.Color = new(colour);
        var area = SKRect.Create(left, top, width, height);
        Cover(area);
        if (radius <= 0) At(pixels).DrawRect(area, fill);
        else At(pixels).DrawRoundRect(area, radius, radius, fill);
    }

    /// <summary>
    /// Draws triangles with a colour at each corner. Each three numbers of <paramref name="triangles"/> are positions in the other two
    /// lists.
    /// </summary>
    public void Triangles(ReadOnlySpan<Vector2> corners, ReadOnlySpan<uint> colours, ReadOnlySpan<ushort> triangles, float alpha = 1)
    {
        if (triangles.Length < 3 || alpha <= 0) return;
        Batch(null, false, corners.Length);
        for (var i = 0; i < corners.Length; i++)
        {
            var place = Vector2.Transform(corners[i], pixels);
            Cover(place, place);
            batch.Corner(place, default, Faded(colours[i], alpha));
        }
        for (var i = 0; i + 2 < triangles.Length; i += 3)
            batch.Triangle(corners.Length - triangles[i], corners.Length - triangles[i + 1], corners.Length - triangles[i + 2]);
    }

    static uint Faded(uint colour, float alpha) =>
        alpha >= 1 ? colour : (uint)((colour >> 24) * alpha + 0.5f) << 24 | colour & 0xFFFFFF;

    SKCanvas Open => canvas ?? throw new InvalidOperationException("A painter draws only inside the call that handed it out.");

    SKCanvas At(in Matrix3x2 matrix)
    {
        if (onCanvasKnown && onCanvas == matrix) return Open;
        Open.SetMatrix(new SKMatrix(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1));
        onCanvas = matrix;
        onCanvasKnown = true;
        return canvas!;
    }

    /// <summary>Makes the batch ready for triangles of this paint. If it holds triangles of another paint, they are drawn first.</summary>
    void Batch(Page? page, bool grey, int corners)
    {
        if (batched == (page, grey) && batch.HasRoomFor(corners)) return;
        Flush();
        batched = (page, grey);
    }

    void Flush()
    {
        if (batch.Empty) return;
        batch.Draw(At(Matrix3x2.Identity), batched.Page == null ? triangles : pages.ForTriangles(batched.Page, batched.Grey), batched.Page != null);
    }
}
