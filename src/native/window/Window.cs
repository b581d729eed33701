using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>How the frames of a window are drawn.</summary>
public enum Drawing
{
    /// <summary>With graphics hardware if there is any, otherwise in memory on all cores.</summary>
    Best,
    /// <summary>With OpenGL even without hardware, to try that code on any machine.</summary>
    Gl,
    Memory,
}

/// <summary>
/// The game's window. There is one at a time, used from the main thread. All other code counts in screen units, not in pixels or the
/// desktop's points.
/// </summary>
public sealed unsafe class Window : IDisposable
{
    readonly string title, icon;
    readonly WindowEvents events;
    readonly PlaceKeeper places;
    SDL_Window* window;
    WindowSurface surface;
    Pace pace = new();

    /// <param name="place">The window's place at the last start. With <c>null</c>, or if no monitor shows that place any more, it is centred in a fitting size.</param>
    /// <param name="icon">The window's icon, a PNG file.</param>
    /// <exception cref="InvalidOperationException">The computer has no display; the message is a sentence for the player.</exception>
    public Window(string title, string icon, WindowPlace? place = null, Drawing drawing = Drawing.Best)
    {
        (this.title, this.icon) = (title, icon);
        SetHints(title);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException(WhyNoWindow());
        places = new(place);
        surface = Open(drawing);
        events = new(this);
    }

    /// <summary>
    /// Tells the player why no window can be opened. When a library is missing on Linux, SDL only says that there is no display, so the
    /// libraries are looked for here.
    /// </summary>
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
        // Without this hint SDL shows even frames from memory through OpenGL, which takes 10 ms. On a Mac there is no other way.
        if (!OperatingSystem.IsMacOS()) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        // Closing the window must not end the program by itself: the game may ask the player first.
        SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // Input fields show letters that are still being composed themselves. Only the list of choices is left to the system.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
    }

    WindowSurface Open(Drawing drawing)
    {
        pace = new();
        if (drawing == Drawing.Gl || drawing == Drawing.Best && GlSurface.Likely)
        {
            GlSurface.Prepare();
            // The window stays hidden until OpenGL has proved to be fast enough: a window is made either for OpenGL or for memory.
            window = Create(SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
            if (window != null)
            {
                if (GlSurface.TryOpen(window, pace) is { } hardware)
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

    /// <summary>
    /// The window's place, to be handed to the constructor at the next start. For a full-screen or maximised window it includes where it
    /// was before.
    /// </summary>
    public WindowPlace Place => places.Place(window);

    /// <summary>Brings the window to the front. Where the system does not allow that, the window is marked as waiting for the player.</summary>
    public void ComeToFront()
    {
        if (Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) SDL_RestoreWindow(window);
        if (OperatingSystem.IsWindows())
        {
            // Windows may refuse to give this window the keyboard, and would then leave it behind others. Being on top for a moment brings it
            // forward all the same.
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

    /// <summary>True when the window is minimised or covered by others. <see cref="Draw"/> does nothing then.</summary>
    public bool Hidden => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED);

    /// <summary>The name of the graphics hardware that draws, or "memory".</summary>
    public string Driver => surface.Driver;

    /// <summary>Reads the next event of the window; false if there is none. Call it in each frame until it returns false.</summary>
    public bool Read(out WindowEvent happened)
    {
        places.Watch(window);
        if (!events.Read(out happened)) return false;
        if (happened.Kind is WindowEventKind.Exposed or WindowEventKind.FocusGained) pace.Uncovered();
        return true;
    }

    /// <summary>
    /// Draws a frame and shows it. Call <see cref="Rest"/> between frames. The action runs a second time if the graphics hardware was lost
    /// on the way.
    /// </summary>
    /// <param name="onlyFigures">True when everything but the figures looks as in the last frame.</param>
    public void Draw(Action<Painter> draw, bool onlyFigures = false)
    {
        if (Hidden) return;
        var (width, height) = PixelSize;
        if (surface.Draw(draw, width, height, onlyFigures)) return;
        Reopen(surface is MemoryWindowSurface ? Drawing.Memory : Drawing.Best);
        (width, height) = PixelSize;
        // If the hardware fails again at once, draw in memory: otherwise every frame would need a new window.
        if (!surface.Draw(draw, width, height, onlyFigures: false) && surface is GlSurface) Reopen(Drawing.Memory);
    }

    /// <summary>The seconds for which a finished frame has waited for the monitor since the last <see cref="Rest"/>.</summary>
    public double Waited => surface.Waited;

    /// <summary>Rests until the next frame is due, if the driver has not waited for the monitor.</summary>
    public void Rest()
    {
        surface.Waited = 0;
        Wait(pace.RestBeforeStep(Now));
    }

    internal static double Now => SDL_GetTicksNS() / 1e9;

    internal static void Wait(double seconds)
    {
        if (seconds > 0) SDL_DelayNS((ulong)(seconds * 1e9));
    }

    /// <summary>Opens the window anew after its drawing surface was lost: another way of drawing may need another kind of window.</summary>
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
    /// Starts text input for a field in this area (screen units, y downwards), so that the system's list of letters opens beside it. Call
    /// it again when the field or its text cursor moves.
    /// </summary>
    /// <param name="caret">The distance of the text cursor from the field's left side.</param>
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

    /// <summary>Copies a picture to the clipboard.</summary>
    /// <param name="png">The bytes of a PNG file.</param>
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
