using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Native;

/// <summary>Draws the frames of a window and brings them to the screen.</summary>
abstract class WindowSurface : IDisposable
{
    public abstract string Driver { get; }

    /// <summary>The seconds for which the last frame was finished and waited for the monitor.</summary>
    public double Waited { get; set; }

    /// <summary>Draws and shows a frame. Returns false when the surface was lost and a new one must be made.</summary>
    /// <param name="onlyFigures">True when everything but the figures looks as in the last frame.</param>
    public abstract bool Draw(Action<Painter> draw, int width, int height, bool onlyFigures);

    public abstract void Dispose();
}

/// <summary>Draws frames in memory on all cores, for machines without graphics hardware.</summary>
sealed unsafe class MemoryWindowSurface(SDL_Window* window) : WindowSurface
{
    readonly BandPainter bands = new();

    public override string Driver => "memory";

    public override bool Draw(Action<Painter> draw, int width, int height, bool onlyFigures)
    {
        // The surface is fetched for each frame, because SDL makes a new one after each change of size.
        var shown = SDL_GetWindowSurface(window);
        if (shown == null) return false;
        if (ColourType(shown->format) is { } type)
        {
            Show(Draw(draw, shown, type, onlyFigures));
            return true;
        }
        // The window has an unusual order of colours, so the frame is drawn apart and SDL converts it.
        var frame = SDL_CreateSurface(shown->w, shown->h, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
        if (frame == null) return false;
        Draw(draw, frame, SKColorType.Bgra8888, onlyFigures: false);
        SDL_BlitSurface(frame, null, shown, null);
        SDL_DestroySurface(frame);
        Show(null);
        return true;
    }

    IReadOnlyList<SKRectI>? Draw(Action<Painter> draw, SDL_Surface* to, SKColorType type, bool onlyFigures) =>
        bands.Draw(draw, new SKImageInfo(to->w, to->h, type, SKAlphaType.Premul), to->pixels, to->pitch, onlyFigures);

    /// <summary>
    /// Shows the new frame, or only the given areas of it. This fails if the window's size has changed meanwhile; the next frame has the
    /// new size.
    /// </summary>
    void Show(IReadOnlyList<SKRectI>? areas)
    {
        if (areas == null)
        {
            SDL_UpdateWindowSurface(window);
            return;
        }
        if (areas.Count == 0) return;
        var shown = areas.Select(static area => new SDL_Rect { x = area.Left, y = area.Top, w = area.Width, h = area.Height }).ToArray();
        fixed (SDL_Rect* first = shown) SDL_UpdateWindowSurfaceRects(window, first, shown.Length);
    }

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
