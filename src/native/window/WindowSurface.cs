using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Native;

/// <summary>How the frames of a window are drawn and reach the screen.</summary>
abstract class WindowSurface : IDisposable
{
    public abstract string Driver { get; }

    /// <summary>Draws and shows a frame. False: the surface is lost and a new one must be made.</summary>
    public abstract bool Draw(Action<Painter> draw, int width, int height);

    public abstract void Dispose();
}

/// <summary>Frames drawn in memory by all cores, for machines without graphics hardware.</summary>
sealed unsafe class MemoryWindowSurface(SDL_Window* window) : WindowSurface
{
    readonly BandPainter bands = new();

    public override string Driver => "memory";

    public override bool Draw(Action<Painter> draw, int width, int height)
    {
        // Asked for each time: SDL gives a new one after each change of size.
        var shown = SDL_GetWindowSurface(window);
        if (shown == null) return false;
        if (ColourType(shown->format) is { } type) Draw(draw, shown, type);
        else
        {
            // An odd order of bytes: SDL turns the frame into it.
            var frame = SDL_CreateSurface(shown->w, shown->h, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
            if (frame == null) return false;
            Draw(draw, frame, SKColorType.Bgra8888);
            SDL_BlitSurface(frame, null, shown, null);
            SDL_DestroySurface(frame);
        }
        // Fails when the size changed meanwhile; the next frame has the new one.
        SDL_UpdateWindowSurface(window);
        return true;
    }

    void Draw(Action<Painter> draw, SDL_Surface* to, SKColorType type) =>
        bands.Draw(draw, new SKImageInfo(to->w, to->h, type, SKAlphaType.Premul), to->pixels, to->pitch);

    static SKColorType? ColourType(SDL_PixelFormat format) => format switch
    {
        SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888 => SKColorType.Bgra8888,
        SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888 => SKColorType.Rgba8888,
        _ => null,
    };

    public override void Dispose()
    {
        bands.Dispose();
        SDL_DestroyWindowSurface(window);
    }
}
