using System.Numerics;
using SkiaSharp;

namespace Native;

public sealed partial class Painter
{
    /// <summary>
    /// Draws a picture so that it fills an area. Borders keep their width, unless <paramref name="whole"/> is true. Parts that hang over
    /// the picture's edges (its bleed) lie outside the area.
    /// </summary>
    public void Picture(Picture picture, float left, float top, float width, float height, uint tint = White, bool whole = false, bool grey = false, bool mirror = false)
    {
        if (tint >> 24 == 0 || !(width > 0 && height > 0)) return;
        picture = FormFor(picture, width);
        var matrix = mirror ? new Matrix3x2(-1, 0, 0, 1, 2 * left + width, 0) * pixels : pixels;
        var (bleed, slice) = (picture.Bleed, picture.Slice);
        if (whole || slice.None)
        {
            // Parts that hang over the picture's edges are stretched as much as the picture.
            var (across, down) = (width / picture.Width, height / picture.Height);
            left -= bleed.Left * across;
            top -= bleed.Top * down;
            width += (bleed.Left + bleed.Right) * across;
            height += (bleed.Top + bleed.Bottom) * down;
            Part(picture, matrix, new(left, top), new(left + width, top + height), new(0, 0), SizeOf(picture), tint, grey);
            return;
        }
        NineParts(picture, matrix, new(left - bleed.Left, top - bleed.Top), new(left + width + bleed.Right, top + height + bleed.Bottom), tint, grey);
    }

    /// <summary>True when drawing a picture at this width need not wait until its page is decoded.</summary>
    public bool IsLoaded(Picture picture, float width) => FormFor(picture, width).Page.Bytes > 0;

    /// <summary>The picture itself, or its half-sized form where that is large enough.</summary>
    Picture FormFor(Picture picture, float width) =>
        picture.Small is { } small && width * new Vector2(pixels.M11, pixels.M12).Length() <= small.Source.Width * 1.2f ? small : picture;

    /// <summary>Draws a picture at its own size, with its pivot on the origin: for things on the board.</summary>
    public void Sprite(Picture picture, uint tint = White, bool grey = false, bool mirror = false) =>
        Picture(picture, -(mirror ? 1 - picture.Pivot.X : picture.Pivot.X) * picture.Width, (picture.Pivot.Y - 1) * picture.Height, picture.Width, picture.Height, tint, true, grey, mirror);

    void NineParts(Picture picture, in Matrix3x2 matrix, Vector2 from, Vector2 to, uint tint, bool grey)
    {
        var (slice, size, room) = (picture.Slice, SizeOf(picture), to - from);
        // Borders that are too wide for the area shrink together.
        var across = Math.Min(1, room.X / (slice.Left + slice.Right));
        var down = Math.Min(1, room.Y / (slice.Top + slice.Bottom));
        Span<float> x = [from.X, from.X + slice.Left * across, to.X - slice.Right * across, to.X], y = [from.Y, from.Y + slice.Top * down, to.Y - slice.Bottom * down, to.Y];
        // The stretched middle of a picture begins half a pixel further in. Otherwise its first pixels, which are mixed with the border, would
        // be stretched, too.
        var half = 0.5f / picture.Density;
        var insetX = Math.Clamp((size.X - slice.Left - slice.Right) / 2, 0, half);
        var insetY = Math.Clamp((size.Y - slice.Top - slice.Bottom) / 2, 0, half);
        ReadOnlySpan<float> startX = [0, slice.Left + insetX, size.X - slice.Right], endX = [slice.Left, size.X - slice.Right - insetX, size.X];
        ReadOnlySpan<float> startY = [0, slice.Top + insetY, size.Y - slice.Bottom], endY = [slice.Top, size.Y - slice.Bottom - insetY, size.Y];
        if (matrix is { M12: 0, M21: 0 })
        {
            // Borders lie on whole pixels, because only there their thin lines stay thin.
            for (var i = 0; i < 4; i++)
            {
                x[i] = (MathF.Round(x[i] * matrix.M11 + matrix.M31) - matrix.M31) / matrix.M11;
                y[i] = (MathF.Round(y[i] * matrix.M22 + matrix.M32) - matrix.M32) / matrix.M22;
            }
        }
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (x[column + 1] > x[column] && y[row + 1] > y[row])
                    Part(picture, matrix, new(x[column], y[row]), new(x[column + 1], y[row + 1]), new(startX[column], startY[row]), new(endX[column], endY[row]), tint, grey);
    }

    /// <summary>
    /// Draws one rectangle of a picture into one rectangle of the screen. The source is in units from the picture's corner, with all that
    /// hangs over its edges.
    /// </summary>
    void Part(Picture picture, in Matrix3x2 matrix, Vector2 from, Vector2 to, Vector2 sourceFrom, Vector2 sourceTo, uint tint, bool grey)
    {
        var (a, b, c, d) = (Vector2.Transform(from, matrix), Vector2.Transform(new(to.X, from.Y), matrix), Vector2.Transform(to, matrix), Vector2.Transform(new(from.X, to.Y), matrix));
        var (least, most) = (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
        if (most.X <= 0 || most.Y <= 0 || least.X >= Screen.Width * Screen.PixelsPerUnit || least.Y >= Screen.Height * Screen.PixelsPerUnit) return;
        Cover(least, most);
        var corner = new Vector2(picture.Source.Left, picture.Source.Top);
        var (s, t) = (corner + sourceFrom * picture.Density, corner + sourceTo * picture.Density);
        if (!OnHardware)
        {
            Flush();
            At(matrix).DrawImage(picture.Page.Image, new SKRect(s.X, s.Y, t.X, t.Y), new SKRect(from.X, from.Y, to.X, to.Y), pages.Sampling, pages.Tinted(tint, grey));
            return;
        }
        Batch(picture.Page, grey, 4);
        batch.Corner(a, s, tint);
        batch.Corner(b, new(t.X, s.Y), tint);
        batch.Corner(c, t, tint);
        batch.Corner(d, new(s.X, t.Y), tint);
        batch.Triangle(4, 3, 2);
        batch.Triangle(4, 2, 1);
    }

    static Vector2 SizeOf(Picture picture) => new Vector2(picture.Source.Width, picture.Source.Height) / picture.Density;

    /// <summary>
    /// Draws a large picture on the ground, seen in perspective. It fills a rectangle of the ground's plane with y downwards on the
    /// picture; <paramref name="view"/> takes ground points (x, y, 0, 1) to screen units and is divided by w. <see cref="Transform"/> does
    /// not matter.
    /// </summary>
    public void Ground(Page page, float left, float top, float width, float height, in Matrix4x4 view)
    {
        Flush();
        var scale = Screen.PixelsPerUnit;
        if (!OnHardware && view.M24 != 0 && !IsTurned(view))
        {
            GroundInRows(page.Image, new(left, top, width, height), view * Matrix4x4.CreateScale(scale, scale, 1));
            return;
        }
        Open.Save();
        Open.SetMatrix(new SKMatrix(view.M11 * scale, view.M21 * scale, view.M41 * scale, view.M12 * scale, view.M22 * scale, view.M42 * scale, view.M14, view.M24, view.M44));
        Open.DrawImage(page.Image, SKRect.Create(left, top, width, height), pages.Sampling, plain);
        Open.Restore();
        onCanvasKnown = false;
    }

    /// <summary>
    /// In memory, perspective takes five times as long as mere stretching. A view that is not turned sees each row of the ground
    /// in one size, so two pixel rows at a time are stretched: they are a quarter of a pixel off at most.
    /// </summary>
    void GroundInRows(SKImage image, Vector4 place, in Matrix4x4 view)
    {
        const int step = 2;
        var on = At(Matrix3x2.Identity);
        var (width, height) = (Screen.Width * Screen.PixelsPerUnit, Screen.Height * Screen.PixelsPerUnit);
        var (across, down) = (image.Width / place.Z, image.Height / place.W);
        for (var top = 0f; top < height; top += step)
        {
            var (first, middle, last) = (GroundRow(top, view), GroundRow(top + step / 2f, view), GroundRow(top + step, view));
            var depth = middle * view.M24 + view.M44;
            // Rows beyond the horizon have no ground.
            if (!(depth > 0) || first * view.M24 + view.M44 <= 0 || last * view.M24 + view.M44 <= 0) continue;
            var start = -(middle * view.M21 + view.M41) / view.M11;
            var source = new SKRect((start - place.X) * across, (first - place.Y) * down, (start + width * depth / view.M11 - place.X) * across, (last - place.Y) * down);
            if (source.Bottom <= 0 || source.Top >= image.Height) continue;
            on.DrawImage(image, source, new SKRect(0, top, width, top + step), pages.Sampling, plain);
        }
    }

    // True when the view is turned to the side. Smaller angles than these move nothing by a pixel, however wide the board is.
    static bool IsTurned(in Matrix4x4 view) => Math.Abs(view.M12) > 1e-5f * Math.Abs(view.M11) || Math.Abs(view.M14) > 1e-8f * Math.Abs(view.M11);

    static float GroundRow(float screenY, in Matrix4x4 view) => (view.M42 - screenY * view.M44) / (screenY * view.M24 - view.M22);
}
