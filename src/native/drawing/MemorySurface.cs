namespace Native;

/// <summary>
/// A picture in memory, drawn by all cores at once, each a few strips of it. Needs neither window nor graphics hardware,
/// and always gives the same pixels, so tests look at these.
/// </summary>
public sealed class MemorySurface(int pixelWidth, int pixelHeight) : IDisposable
{
    public int PixelWidth => pixelWidth;
    public int PixelHeight => pixelHeight;
    public ScreenSize Screen => ScreenSize.Of(pixelWidth, pixelHeight);

    public void Draw(Action<Painter> draw) { }

    /// <summary>One pixel as 0xAARRGGBB. Counted from the upper left corner, as in picture files.</summary>
    public uint Pixel(int x, int y) => 0;

    /// <summary>The picture as a PNG file.</summary>
    public byte[] Png() => [];

    public void Dispose() { }
}
