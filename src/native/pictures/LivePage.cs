using SkiaSharp;

namespace Native;

/// <summary>A large picture whose pixels the game itself paints and changes while it runs.</summary>
sealed class LivePage
{
    public LivePage(int width, int height)
    {
        Bytes = (long)width * height * 4;
        Pixels = new(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);
        Page = new(Look);
        // The garbage collector knows only the few bytes of this object, not the millions of its pixels.
        GC.AddMemoryPressure(Bytes);
    }

    ~LivePage() => GC.RemoveMemoryPressure(Bytes);

    public SKBitmap Pixels { get; }
    public Page Page { get; }
    public long Bytes { get; }

    /// <summary>Shows the page's new pixels. Call it after they have changed.</summary>
    public void Renew() => Page.Renew(Look);

    /// <summary>
    /// A new image with the same pixels, so that graphics hardware fetches them again. The memory stays as long as any such image is still
    /// drawn.
    /// </summary>
    SKImage Look() => SKImage.FromPixels(Pixels.PeekPixels(), static (_, _) => { }, Pixels);
}
