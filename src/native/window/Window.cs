using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>Who draws the frames of a window.</summary>
public enum Drawing
{
    /// <summary>The graphics hardware where there is one, else all cores.</summary>
    Best,
    /// <summary>OpenGL even without hardware, to try that code on any machine.</summary>
    Gl,
    Memory,
}

/// <summary>The game's window: one at a time, used from the main thread. Pixels, densities and points end here; others see screen units.</summary>
public sealed unsafe class Window : IDisposable
{
    readonly string title, icon;
    readonly WindowEvents events;
    readonly PlaceKeeper places;
    SDL_Window* window;
    WindowSurface surface;

    /// <param name="place">Where it was last time. None, or a place that is on no monitor any more: centred, of a fitting size.</param>
    /// <param name="icon">A PNG file.</param>
    /// <exception cref="InvalidOperationException">There is no display; the message is a sentence for the player.</exception>
    public Window(string title, string icon, WindowPlace? place = null, Drawing drawing = Drawing.Best)
    {
        (this.title, this.icon) = (title, icon);
        SetHints(title);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException(WhyNoWindow());
        places = new(place);
        surface = Open(drawing);
        events = new(this);
    }

    /// <summary>The reason for the player, after SDL has found no display. On Linux that is also what it says when a library is missing.</summary>
    static string WhyNoWindow()
    {
        var error = SDL_GetError();
        var missing = OperatingSystem.IsLinux() ? ((string[])["libX11.so.6", "libXext.so.6"]).Where(static name => !NativeLibrary.TryLoad(name, out _)) : [];
        return missing.Any()
            ? $"No window can be opened, because this system lacks {string.Join(" and ", missing)}. Debian has them in the packages libx11-6 and libxext6."
            : $"No window can be opened, because no display was found ({error}).";
    }

    static void SetHints(string title)
    {
        SDL_SetHint(SDL_HINT_APP_NAME, title);
        // Else SDL shows even frames from memory through OpenGL, which takes 10 ms. On a Mac it knows no other way.
        if (!OperatingSystem.IsMacOS()) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        // Whoever closes the window may be asked first.
        SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // Input fields show letters that are still being composed themselves; the list of choices stays the system's.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
    }

    WindowSurface Open(Drawing drawing)
    {
        if (drawing == Drawing.Gl || drawing == Drawing.Best && GlSurface.Likely)
        {
            GlSurface.Prepare();
            // Hidden until it is certain that it stays: a window is made either for OpenGL or for memory.
            window = Create(SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
            if (window != null)
            {
                if (GlSurface.TryOpen(window) is { } hardware)
                {
                    if (drawing == Drawing.Gl || !hardware.Software)
                    {
                        SDL_ShowWindow(window);
                        return hardware;
                    }
                    hardware.Dispose();
                }
                SDL_DestroyWindow(window);
            }
        }
        window = Create(0);
        if (window == null) throw new InvalidOperationException($"No window can be opened ({SDL_GetError()}).");
        return new MemoryWindowSurface(window);
    }

    SDL_Window* Create(SDL_WindowFlags flags)
    {
        var created = places.Create(title, flags | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (created == null) return null;
        SDL_SetWindowMinimumSize(created, 320, 180);
        WindowIcon.Show(created, icon);
        return created;
    }

    internal SDL_Window* Handle => window;

    public ScreenSize Screen
    {
        get
        {
            var (width, height) = PixelSize;
            return ScreenSize.Of(width, height);
        }
    }

    internal (int Width, int Height) PixelSize
    {
        get
        {
            int width, height;
            return SDL_GetWindowSizeInPixels(window, &width, &height) ? (Math.Max(1, width), Math.Max(1, height)) : (1, 1);
        }
    }

    /// <summary>To be handed to the constructor next time. Full screen and maximised windows remember where they were before.</summary>
    public WindowPlace Place => places.Place(window);

    /// <summary>Where the system does not let windows push forward, it marks this one as waiting.</summary>
    public void ComeToFront()
    {
        if (Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) SDL_RestoreWindow(window);
        if (OperatingSystem.IsWindows())
        {
            // Windows may refuse to hand over the keyboard, and then leaves the window where it is, behind others.
            SDL_SetWindowAlwaysOnTop(window, true);
            SDL_SetWindowAlwaysOnTop(window, false);
        }
        SDL_RaiseWindow(window);
        SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    public bool FullScreen
    {
        get => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set => SDL_SetWindowFullscreen(window, value);
    }

    /// <summary>Minimised or covered by other windows: <see cref="Draw"/> does nothing.</summary>
    public bool Hidden => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED);

    /// <summary>"memory", or the name of the graphics hardware.</summary>
    public string Driver => surface.Driver;

    /// <summary>The next thing that happened, if any. Read until false, once a frame.</summary>
    public bool Read(out WindowEvent happened)
    {
        places.Watch(window);
        return events.Read(out happened);
    }

    /// <summary>Draws a frame and shows it at once: the frame loop has to rest itself. The action runs again when the graphics hardware was lost on the way.</summary>
    /// <param name="onlyFigures">Everything but figures looks as in the frame before.</param>
    public void Draw(Action<Painter> draw, bool onlyFigures = false)
    {
        if (Hidden) return;
        var (width, height) = PixelSize;
        if (surface.Draw(draw, width, height, onlyFigures)) return;
        Reopen(surface is MemoryWindowSurface ? Drawing.Memory : Drawing.Best);
        (width, height) = PixelSize;
        // Hardware that fails at once again would cost a window in every frame.
        if (!surface.Draw(draw, width, height, onlyFigures: false) && surface is GlSurface) Reopen(Drawing.Memory);
    }

    /// <summary>A lost surface takes its window along: another driver may need another kind of window.</summary>
    void Reopen(Drawing drawing)
    {
        var texts = SDL_TextInputActive(window);
        places.Remember(window);
        surface.Dispose();
        SDL_DestroyWindow(window);
        surface = Open(drawing);
        if (texts) SDL_StartTextInput(window);
    }

    /// <summary>
    /// Starts text input for a field that lies there (screen units, y downwards), so that the input method's list stands beside it.
    /// Again when the field or its caret moves.
    /// </summary>
    /// <param name="caret">From the field's left side.</param>
    public void StartTextInput(float left, float top, float width, float height, float caret)
    {
        var points = events.PointsPerUnit;
        var area = new SDL_Rect { x = (int)(left * points), y = (int)(top * points), w = (int)(width * points), h = (int)(height * points) };
        SDL_SetTextInputArea(window, &area, (int)(caret * points));
        if (!SDL_TextInputActive(window)) SDL_StartTextInput(window);
    }

    public void StopTextInput() => SDL_StopTextInput(window);

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    /// <summary>Puts a picture into the clipboard.</summary>
    /// <param name="png">Its file.</param>
    public void Copy(byte[] png) => ClipboardPicture.Offer(png);

    bool Has(SDL_WindowFlags flags) => (SDL_GetWindowFlags(window) & flags) != 0;

    public void Dispose()
    {
        if (window == null) return;
        surface.Dispose();
        SDL_DestroyWindow(window);
        window = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
