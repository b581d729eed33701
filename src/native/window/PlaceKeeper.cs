using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>Position and size of a window on the desktop, in the desktop's own points. Kept from one start to the next.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool Maximised = false, bool FullScreen = false)
{
    /// <summary>A window of this size in the middle of the screen.</summary>
    public static WindowPlace Centred(int width, int height) => new(int.MinValue, int.MinValue, width, height);
}

/// <summary>Opens a window where it was last time, and remembers where it was before it filled the screen.</summary>
sealed unsafe class PlaceKeeper(WindowPlace? wanted)
{
    /// <summary>The usual height of a window's title bar.</summary>
    const int TitleBar = 40;

    const SDL_WindowFlags Unusual = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

    WindowPlace? place = wanted, next;
    ulong nextSince;

    public SDL_Window* Create(string title, SDL_WindowFlags flags)
    {
        if (place is not { } known || !OnSomeDisplay(known)) place = known = Fitting(place);
        if (known.Maximised) flags |= SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
        if (known.FullScreen) flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        var window = SDL_CreateWindow(title, known.Width, known.Height, flags);
        if (window != null && known is { Maximised: false, FullScreen: false }) SDL_SetWindowPosition(window, known.X, known.Y);
        return window;
    }

    /// <summary>
    /// Notes the position of an ordinary window once it has stayed the same for a moment: while a window is being maximised, it already has
    /// its new size but not yet its new state.
    /// </summary>
    public void Watch(SDL_Window* window)
    {
        if ((SDL_GetWindowFlags(window) & Unusual) != 0)
        {
            next = null;
            return;
        }
        int x, y, width, height;
        if (!SDL_GetWindowPosition(window, &x, &y) || !SDL_GetWindowSize(window, &width, &height)) return;
        var now = new WindowPlace(x, y, width, height);
        if (next != now) (next, nextSince) = (now, SDL_GetTicks());
        else if (SDL_GetTicks() - nextSince > 300) place = now;
    }

    public WindowPlace Place(SDL_Window* window)
    {
        var flags = SDL_GetWindowFlags(window);
        return (place ?? default) with
        {
            Maximised = (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0,
            FullScreen = (flags & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0,
        };
    }

    public void Remember(SDL_Window* window) => place = Place(window);

    /// <summary>True when enough of the window would be visible for the player to take hold of it.</summary>
    static bool OnSomeDisplay(WindowPlace place)
    {
        if (place.Width < 320 || place.Height < 180) return false;
        using var displays = SDL_GetDisplays();
        for (var i = 0; i < (displays?.Count ?? 0); i++)
        {
            SDL_Rect room;
            if (!SDL_GetDisplayUsableBounds(displays![i], &room)) continue;
            var across = Math.Min((long)place.X + place.Width, room.x + room.w) - Math.Max(place.X, room.x);
            if (across >= 160 && place.Y >= room.y - 40 && place.Y <= room.y + room.h - 80) return true;
        }
        return false;
    }

    /// <summary>
    /// The place for a window in the middle of the first display. Without a known size it is 1280 x 720 at the desktop's scale, and never
    /// larger than the display.
    /// </summary>
    static WindowPlace Fitting(WindowPlace? before)
    {
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(display, &room) || room.w <= 0 || room.h <= 0) room = new() { w = 1280, h = 720 };
        var mode = SDL_GetCurrentDisplayMode(display);
        // Some systems give a scale, others a pixel density. Where the desktop's points are already large, the window needs no enlargement.
        var scale = Math.Max(1, SDL_GetDisplayContentScale(display) / (mode == null || mode->pixel_density <= 0 ? 1 : mode->pixel_density));
        var (width, height) = before is { Width: >= 320, Height: >= 180 } known ? (known.Width, known.Height) : ((int)(1280 * scale), (int)(720 * scale));
        (width, height) = (Math.Min(width, room.w), Math.Min(height, room.h));
        // Without room for a title bar above the window, it would lie beyond the edge of the display. A maximised window has its title bar
        // inside.
        var fills = width == room.w || height > room.h - TitleBar;
        return new(room.x + (room.w - width) / 2, room.y + (room.h - height) / 2, width, height, fills || before is { Maximised: true }, before?.FullScreen ?? false);
    }
}
