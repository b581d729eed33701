using SkiaSharp;

namespace Native;

/// <summary>A page that is painted while the game runs.</summary>
sealed class LivePage
{
    public LivePage(int width, int height)
    {
        Bytes = (long)width * height * 4;
        Pixels = new(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);
        Page = new(Look);
        // The collector sees a few bytes where there are millions.
        GC.AddMemoryPressure(Bytes);
    }

    ~LivePage() => GC.RemoveMemoryPressure(Bytes);

    public SKBitmap Pixels { get; }
    public Page Page { get; }
    public long Bytes { get; }

    /// <summary>To be called when the pixels have changed.</summary>
    public void Renew() => Page.Renew(Look);

    /// <summary>
    /// The same pixels under a new name, so that graphics hardware fetches them again. Whoever still draws the image keeps the memory alive.
    /// </summary>
    SKImage Look() => SKImage.FromPixels(Pixels.PeekPixels(), static (_, _) => { }, Pixels);
}
