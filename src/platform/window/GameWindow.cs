using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Native;

namespace Platform;

/// <summary>Plays a world in a window: it passes on what the player does, steps the world at the monitor's pace, and draws when something has changed.</summary>
public sealed class GameWindow : IDisposable
{
    /// <summary>The longest frame in seconds. After a pause, such as a slow load, the game does not jump ahead by more.</summary>
    const float LongestFrame = 0.25f;

    readonly World world;
    readonly Window window;
    readonly DeveloperOverlay overlay;
    readonly LastPicture shown;
    (Vector2 Corner, Vector2 Size, float Cursor)? typingAt;

    /// <summary>True when the system has asked the game to end.</summary>
    bool isEnding;

    /// <param name="openGl">True draws through OpenGL even without graphics hardware. That is slower, but shows what players with hardware see.</param>
    public GameWindow(World world, string title, (int Width, int Height)? size = null, bool openGl = false)
    {
        this.world = world;
        shown = new(world);
        window = new Window(title, world.Folders.Resources + "icon/vorn.png", PlaceOf(world.Preferences, size), openGl ? Drawing.Gl : Drawing.Best);
        world.Resize(window.Screen);
        world.Host.CopyText = text => window.Clipboard = text;
        world.Host.CopyPicture = window.Copy;
        world.Host.PasteText = () => window.Clipboard;
        world.Host.FillsScreen = () => window.FullScreen;
        world.Host.FillScreen = fills => window.FullScreen = fills;
        overlay = new DeveloperOverlay(world);
        world.Log.Info($"drawing by {window.Driver}");
    }

    /// <summary>Asked once a second. True brings the window to the front, because the player has started the game a second time.</summary>
    public Func<bool>? IsCalled { get; init; }

    /// <summary>Runs the game until the player leaves.</summary>
    public void Run()
    {
        // Without these the system would end the game at once, and whatever is not stored yet would be lost.
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        var clock = Stopwatch.StartNew();
        var (last, listened) = (0.0, 0.0);
        while (!world.Quitting)
        {
            ReadEvents();
            var now = clock.Elapsed.TotalSeconds;
            world.Frame((float)Math.Min(LongestFrame, now - last));
            var stepped = clock.Elapsed.TotalSeconds;
            last = now;
            if (now - listened > 1)
            {
                listened = now;
                if (IsCalled?.Invoke() == true) window.ComeToFront();
            }
            FollowTyping();
            if (!window.Hidden) shown.Renew(onlyFigures => window.Draw(Draw, onlyFigures));
            overlay.Measured(stepped - now, clock.Elapsed.TotalSeconds - stepped - window.Waited);
            window.Rest();
        }
    }

    /// <summary>The system, or the terminal from which the game was started, asks it to end. A second request ends it at once.</summary>
    void End(PosixSignalContext request)
    {
        request.Cancel = !isEnding;
        isEnding = true;
        world.OnMainThread(world.Quit);
    }

    public void Dispose()
    {
        var place = window.Place;
        world.Preferences.Set("window", FormattableString.Invariant($"{place.X} {place.Y} {place.Width} {place.Height} {place.Maximised} {place.FullScreen}"));
        window.Dispose();
    }

    void Draw(Painter painter)
    {
        world.Draw(painter);
        overlay.Draw(painter);
    }

    void ReadEvents()
    {
        while (window.Read(out var happened))
        {
            switch (happened.Kind)
            {
                // On a Mac the player himself causes this event, with Cmd+Q or in the menu, so he may be asked. Elsewhere the system ends the game.
                case WindowEventKind.Quit when !OperatingSystem.IsMacOS(): world.Quit(); break;
                case WindowEventKind.Quit or WindowEventKind.Closed: world.Close(); break;
                case WindowEventKind.Resized: world.Resize(window.Screen); shown.Forget(); break;
                case WindowEventKind.Exposed: shown.Forget(); break;
                // The release of the button would go to another window, and the map would stick to the pointer for good.
                case WindowEventKind.FocusLost: world.Input.Add(new(InputKind.PointerCancel, world.Input.Pointer)); break;
                case WindowEventKind.KeyDown when happened.Key == Native.Key.F11 && !happened.Repeated: window.FullScreen = !window.FullScreen; break;
                case WindowEventKind.KeyDown when overlay.Takes(happened.Key): break;
                default: if (Translate(happened) is { } known) world.Input.Add(known); break;
            }
        }
    }

    static InputEvent? Translate(in WindowEvent happened) => happened.Kind switch
    {
        WindowEventKind.PointerMoved => new(InputKind.PointerMove, happened.At),
        WindowEventKind.PointerDown when happened.Number == 0 => new(InputKind.PointerDown, happened.At),
        WindowEventKind.PointerUp when happened.Number == 0 => new(InputKind.PointerUp, happened.At),
        WindowEventKind.PointerDown when happened.Number == 1 => new(InputKind.KeyDown, Key: Key.RightButton),
        WindowEventKind.PointerUp when happened.Number == 1 => new(InputKind.KeyUp, Key: Key.RightButton),
        WindowEventKind.Wheel => new(InputKind.Wheel, happened.At, Wheel: happened.Move.Y * 0.1f),
        // The mouse counts as finger 0, so real fingers count from 1.
        WindowEventKind.TouchDown => new(InputKind.PointerDown, happened.At, happened.Number + 1),
        WindowEventKind.TouchMoved => new(InputKind.PointerMove, happened.At, happened.Number + 1),
        WindowEventKind.TouchUp => new(InputKind.PointerUp, happened.At, happened.Number + 1),
        WindowEventKind.TouchCancelled => new(InputKind.PointerCancel, happened.At, happened.Number + 1),
        WindowEventKind.KeyDown => KeyEvent(InputKind.KeyDown, happened),
        WindowEventKind.KeyUp => KeyEvent(InputKind.KeyUp, happened),
        WindowEventKind.Text => new(InputKind.Text, Text: happened.Text),
        WindowEventKind.Composition => new(InputKind.Composition, Text: happened.Text),
        _ => null,
    };

    static InputEvent KeyEvent(InputKind kind, in WindowEvent happened) =>
        new(kind, Key: (Key)happened.Key, Shift: happened.Held.HasFlag(Held.Shift), Control: happened.Held.HasFlag(Held.Command), IsRepeated: happened.Repeated);

    /// <summary>Switches the window's text input on while a text field has the focus, and tells it where the field is, so that the input method's list stands beside it.</summary>
    void FollowTyping()
    {
        var area = world.FocusedInput?.Area;
        if (area == typingAt) return;
        typingAt = area;
        if (area is var (corner, size, cursor)) window.StartTextInput(corner.X, world.Screen.Height - corner.Y - size.Y, size.X, size.Y, cursor);
        else window.StopTextInput();
    }

    static WindowPlace? PlaceOf(Preferences preferences, (int Width, int Height)? size)
    {
        if (size is var (width, height)) return WindowPlace.Centred(width, height);
        return preferences.Get("window", "").Split(' ') is [var x, var y, var w, var h, var maximised, var full]
            && int.TryParse(x, out var left) && int.TryParse(y, out var top) && int.TryParse(w, out var wide) && int.TryParse(h, out var high)
            && bool.TryParse(maximised, out var isMaximised) && bool.TryParse(full, out var isFull)
            ? new(left, top, wide, high, isMaximised, isFull)
            : null;
    }
}
