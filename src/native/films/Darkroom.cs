/*
 * Draws into a bitmap that each thread keeps and reuses, then copies out the smallest rectangle
 * that holds every visible pixel. The resulting Shot has its own pixel array, so later drawings
 * leave it unchanged.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Native;

/// <summary>Turns vector drawings into pictures made of pixels. Any thread may use it.</summary>
static class Darkroom
{
    /// <summary>
    /// A draw callback must not call Shoot itself, as it would draw over the unfinished picture in
    /// the same bitmap.
    /// </summary>
    [ThreadStatic] static SKBitmap? film;

    /// <param name="scale">How many pixels a unit of the drawing has.</param>
    /// <param name="box">The area that the drawing may cover, in its own units.</param>
    public static Shot Shoot(Action<SKCanvas> draw, float scale, SKRect box)
    {
        // Rounds outwards and adds a pixel on each side: from -10 to 10 at scale 0.5 gives left -6
        // and width 12.
        var (left, top) = ((int)MathF.Floor(box.Left * scale) - 1, (int)MathF.Floor(box.Top * scale) - 1);
        var (width, height) = ((int)MathF.Ceiling(box.Right * scale) + 1 - left, (int)MathF.Ceiling(box.Bottom * scale) + 1 - top);
        if (film == null || film.Width < width || film.Height < height)
        {
            film?.Dispose();
            film = new SKBitmap(new SKImageInfo(Math.Max(width, 256), Math.Max(height, 256), SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        }
        var info = film.Info.WithSize(width, height);
        using (var surface = SKSurface.Create(info, film.GetPixels(), film.RowBytes))
        {
            // The bitmap still holds the thread's previous picture.
            surface.Canvas.Clear(SKColors.Transparent);
            surface.Canvas.Translate(-left, -top);
            surface.Canvas.Scale(scale);
            draw(surface.Canvas);
        }
        // Read only after the surface is disposed, which completes the drawing.
        return Cut(MemoryMarshal.Cast<byte, uint>(film.GetPixelSpan()), film.RowBytes / 4, left, top, width, height);
    }

    static Shot Cut(ReadOnlySpan<uint> pixels, int pitch, int left, int top, int width, int height)
    {
        int x0 = width, x1 = 0, y0 = height, y1 = 0;
        for (var y = 0; y < height; y++)
        {
            var row = pixels.Slice(y * pitch, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            (x0, x1) = (Math.Min(x0, first), Math.Max(x1, row.LastIndexOfAnyExcept(0u) + 1));
            (y0, y1) = (Math.Min(y0, y), y + 1);
        }
        // Still 0 only if no row had a visible pixel.
        if (x1 == 0) return new([], 0, 0, 0, 0);
        var cut = new uint[(x1 - x0) * (y1 - y0)];
        for (var y = y0; y < y1; y++) pixels.Slice(y * pitch + x0, x1 - x0).CopyTo(cut.AsSpan((y - y0) * (x1 - x0)));
        // With left -6 and the first visible column 2, the picture's Left is -4.
        return new(cut, left + x0, top + y0, x1 - x0, y1 - y0);
    }
}
