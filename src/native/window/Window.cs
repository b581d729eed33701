namespace Native;

/// <summary>Where a window lies on the desktop, in the desktop's own points: kept between two starts.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool Maximised = false, bool FullScreen = false);

/// <summary>The game's window: one at a time, used from the main thread. Pixels, densities and points end here; others see screen units.</summary>
public sealed class Window : IDisposable
{
    /// <param name="place">Where it was last time. None, or a place that is on no monitor any more: centred, of a fitting size.</param>
    /// <exception cref="InvalidOperationException">There is no display; the message is a sentence for the player.</exception>
    public Window(string title, WindowPlace? place = null) { }

    public ScreenSize Screen => ScreenSize.Of(1280, 720);
    public WindowPlace Place => default;
    public bool FullScreen { get; set; }

    /// <summary>Minimised or hidden: <see cref="Draw"/> does nothing.</summary>
    public bool Hidden => false;

    /// <summary>"memory", or the name of the graphics hardware.</summary>
    public string Driver => "memory";

    /// <summary>The next thing that happened, if any. Read until false, once a frame.</summary>
    public bool Read(out WindowEvent happened) { happened = default; return false; }

    /// <summary>Sleeps until something happens or the time is over. For a frame loop that has nothing to do.</summary>
    public void Wait(TimeSpan longest) { }

    /// <summary>Draws a frame and shows it. The action may be called twice when the graphics hardware was lost.</summary>
    public void Draw(Action<Painter> draw) { }

    /// <summary>Starts text input for a field that lies there (screen units, y downwards), so that the input method's list stands beside it. Again when the field or its caret moves.</summary>
    public void StartTextInput(float left, float top, float width, float height) { }
    public void StopTextInput() { }

    public string Clipboard { get => ""; set { } }

    public void Dispose() { }
}
