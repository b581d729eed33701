/*
 * Draws a path once into an alpha bitmap, 16 dots to the unit, and keeps its bytes, so that
 * Contains needs only one array lookup.
 */
using SkiaSharp;

namespace Native;

/// <summary>A shape kept as a small picture: it tells for thousands of points whether they lie inside, far faster than a path does.</summary>
sealed class Mask
{
    const float DotsPerUnit = 16;

    readonly byte[] dots;
    readonly int width, height;
    readonly SKPoint corner;

    public Mask(SKPath shape, SKRect area)
    {
        corner = area.Location;
        (width, height) = ((int)(area.Width * DotsPerUnit) + 1, (int)(area.Height * DotsPerUnit) + 1);
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(DotsPerUnit);
        canvas.Translate(-corner.X, -corner.Y);
        using var paint = new SKPaint();
        canvas.DrawPath(shape, paint);
        canvas.Flush();
        dots = new byte[width * height];
        // Copied row by row, since the bitmap may pad its rows beyond the width while dots has no
        // gaps.
        for (var row = 0; row < height; row++) bitmap.GetPixelSpan().Slice(row * bitmap.RowBytes, width).CopyTo(dots.AsSpan(row * width));
    }

    public bool Contains(SKPoint point)
    {
        var (x, y) = ((int)((point.X - corner.X) * DotsPerUnit), (int)((point.Y - corner.Y) * DotsPerUnit));
        // A point 0.5 right of the corner falls in column 8. A negative index becomes huge as
        // uint, so it counts as outside.
        return (uint)x < width && (uint)y < height && dots[y * width + x] != 0;
    }
}
