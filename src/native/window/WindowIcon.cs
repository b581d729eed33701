using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Native;

/// <summary>
/// The icon of the window, also shown in the system's list of windows. Windows and macOS take it from the program file, in every size they
/// need.
/// </summary>
static unsafe class WindowIcon
{
    /// <param name="file">The picture for the icon. If it is missing or damaged, the system shows its own icon.</param>
    public static void Show(SDL_Window* window, string file)
    {
        if (OperatingSystem.IsWindows() || OperatingSystem.IsMacOS() || !File.Exists(file)) return;
        var form = SKBitmap.DecodeBounds(file);
        using var picture = form.IsEmpty ? null : SKBitmap.Decode(file, form with { ColorType = SKColorType.Rgba8888, AlphaType = SKAlphaType.Unpremul });
        if (picture == null) return;
        var surface = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PIXELFORMAT_RGBA32, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }
}
