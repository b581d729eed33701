using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Native;

/// <summary>Draws frames with graphics hardware through OpenGL. Needs a window that was made for it.</summary>
sealed unsafe class GlSurface : WindowSurface
{
    const uint Renderer = 0x1F01, Rgba8 = 0x8058;

    readonly SDL_Window* window;
    readonly Pace pace;
    readonly SDL_GLContextState* context;
    readonly GRContext skia;
    readonly Painter painter = new(onHardware: true);
    readonly delegate* unmanaged<uint> resetStatus;
    GRBackendRenderTarget? target;
    SKSurface? surface;

    /// <summary>How many of the monitor's pictures the driver was last asked to wait for; -1 if it was not asked yet.</summary>
    int waitsFor = -1;

    GlSurface(SDL_Window* window, Pace pace, SDL_GLContextState* context, GRContext skia)
    {
        this.window = window;
        this.pace = pace;
        this.context = context;
        this.skia = skia;
        resetStatus = (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatus"u8);
        var name = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString"u8);
        Driver = name == null ? "" : Marshal.PtrToStringUTF8(name(Renderer)) ?? "";
    }

    /// <summary>
    /// True when there may be graphics hardware. Starting a driver only to learn that there is none takes a third of a second, so on Linux
    /// the device files are looked for first.
    /// </summary>
    public static bool Likely => !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidiactl") || File.Exists("/dev/dxg");

    /// <summary>Sets what OpenGL needs. Call it before the window is made.</summary>
    public static void Prepare()
    {
        SDL_GL_ResetAttributes();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
    }

    /// <summary>Opens OpenGL for a window; <c>null</c> if there is none, or one that Skia cannot use.</summary>
    public static GlSurface? TryOpen(SDL_Window* window, Pace pace)
    {
        var context = SDL_GL_CreateContext(window);
        if (context == null) return null;
        // Under GLX the loader answers "egl…" names with functions that crash when called, and Skia does ask for them.
        using var functions = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? SDL_EGL_GetProcAddress(name) : SDL_GL_GetProcAddress(name));
        if (functions != null && GRContext.CreateGl(functions) is { } skia) return new GlSurface(window, pace, context, skia);
        SDL_GL_DestroyContext(context);
        return null;
    }

    public override string Driver { get; }

    /// <summary>True when OpenGL runs without hardware, which is slower than our own drawing in memory.</summary>
    public bool Software => ((string[])["llvmpipe", "softpipe", "software", "swrast", "swiftshader", "gdi generic", "basic render"])
        .Any(name => Driver.Contains(name, StringComparison.OrdinalIgnoreCase));

    public override bool Draw(Action<Painter> draw, int width, int height, bool onlyFigures)
    {
        if (!SDL_GL_MakeCurrent(window, context) || Lost) return false;
        if (target == null || target.Width != width || target.Height != height) Resize(width, height);
        if (surface == null) return false;
        painter.Begin(surface.Canvas, ScreenSize.Of(width, height));
        try
        {
            draw(painter);
        }
        finally
        {
            painter.End();
            surface.Canvas.RestoreToCount(1);
        }
        skia.Flush();
        return Show() && !Lost;
    }

    bool Show()
    {
        FollowMonitor();
        var drawn = Window.Now;
        Window.Wait(pace.RestBeforeShowing(drawn));
        var handedOver = Window.Now;
        var isShown = SDL_GL_SwapWindow(window);
        pace.Shown(Window.Now - handedOver, (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0);
        Waited = Window.Now - drawn;
        return isShown;
    }

    /// <summary>Lets the driver wait for the monitor on which the window is now.</summary>
    void FollowMonitor()
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        var wanted = pace.Follow(mode == null || mode->refresh_rate_denominator == 0 ? 0 : (double)mode->refresh_rate_numerator / mode->refresh_rate_denominator);
        if (wanted == waitsFor) return;
        waitsFor = wanted;
        if (!SDL_GL_SetSwapInterval(wanted) && !SDL_GL_SetSwapInterval(Math.Min(wanted, 1))) SDL_GL_SetSwapInterval(0);
        int granted;
        pace.DriverWaits(wanted > 0 && SDL_GL_GetSwapInterval(&granted) && granted == wanted);
    }

    bool Lost => skia.IsAbandoned || resetStatus != null && resetStatus() != 0;

    void Resize(int width, int height)
    {
        surface?.Dispose();
        target?.Dispose();
        int samples, stencil;
        SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_MULTISAMPLESAMPLES, &samples);
        SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, &stencil);
        target = new GRBackendRenderTarget(width, height, samples, stencil, new GRGlFramebufferInfo(0, Rgba8));
        surface = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public override void Dispose()
    {
        if (!SDL_GL_MakeCurrent(window, context) || Lost) skia.AbandonContext();
        surface?.Dispose();
        target?.Dispose();
        skia.Dispose();
        SDL_GL_DestroyContext(context);
    }
}
