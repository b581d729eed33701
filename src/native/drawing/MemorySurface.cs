using SkiaSharp;

namespace Native;

/// <summary>
/// A picture in memory, drawn by all cores at once, each a few strips of it. Needs neither window nor graphics hardware,
/// and always gives the same pixels, so tests look at these.
/// </summary>
public sealed class MemorySurface(int pixelWidth, int pixelHeight) : IDisposable
{
    readonly SKBitmap bitmap = new(new SKImageInfo(Math.Max(1, pixelWidth), Math.Max(1, pixelHeight), SKColorType.Bgra8888, SKAlphaType.Premul));
    readonly BandPainter bands = new();

    public int PixelWidth => bitmap.Width;
    public int PixelHeight => bitmap.Height;
    public ScreenSize Screen => ScreenSize.Of(PixelWidth, PixelHeight);

    /// <param name="onlyFigures">True when everything but the figures looks as in the last call.</param>
    public void Draw(Action<Painter> draw, bool onlyFigures = false) => bands.Draw(draw, bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, onlyFigures);

    /// <summary>The colour of one pixel as 0xAARRGGBB. The first pixel is in the upper left corner, as in picture files.</summary>
    public uint Pixel(int x, int y) => (uint)bitmap.GetPixel(x, y);

    /// <summary>The picture as a PNG file.</summary>
    public byte[] Png()
    {
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    public void Dispose()
    {
        bands.Dispose();
        bitmap.Dispose();
    }
}
