using System.Runtime.InteropServices;
using SkiaSharp;

namespace Native;

/// <summary>
/// A large picture whose pixels the game itself paints and changes while it runs. <see cref="Free"/> frees them at once; without it the
/// garbage collector does so some time later.
/// </summary>
sealed unsafe class LivePage
{
    readonly SKData memory;

    public LivePage(int width, int height)
    {
        Info = new(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        var pixels = (nint)NativeMemory.AllocZeroed((nuint)Info.BytesSize64);
        memory = SKData.Create(pixels, Info.BytesSize, static (address, bytes) =>
        {
            NativeMemory.Free((void*)address);
            GC.RemoveMemoryPressure((long)bytes);
        }, Bytes);
        // The garbage collector knows only the few bytes of this object, not the millions of its pixels.
        GC.AddMemoryPressure(Bytes);
        Pixels = new(Info, pixels, Info.RowBytes);
        Page = new(Look);
    }

    /// <summary>Size and kind of the pixels. Stays valid when these are freed.</summary>
    public SKImageInfo Info { get; }

    public SKPixmap Pixels { get; }
    public Page Page { get; }
    public long Bytes => Info.BytesSize64;

    /// <summary>Shows the page's new pixels. Call it after they have changed.</summary>
    public void Renew() => Page.Renew();

    /// <summary>Frees the pixels as soon as no frame needs them any more. Nobody may paint them or ask for the page's image after this.</summary>
    public void Free()
    {
        Page.Renew();
        Pixels.Dispose();
        memory.Dispose();
    }

    /// <summary>
    /// A new image with the same pixels, so that graphics hardware fetches them again. The memory stays as long as any such image is still
    /// drawn.
    /// </summary>
    SKImage Look() => SKImage.FromPixels(Info, memory, Info.RowBytes);
}
