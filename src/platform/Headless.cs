using System.Numerics;

namespace Platform;

/// <summary>
/// A world without a window, for tests of whole screens and battles: a fixed clock, a seed, a scripted pointer, and pictures when asked for.
/// </summary>
public sealed class Headless : IDisposable
{
    readonly string? ownData;

    /// <param name="documents">A folder that several worlds share, as computers share the player's documents.</param>
    /// <param name="online">Whether web requests go out; their answers take real time.</param>
    /// <param name="levels">A folder with levels and the tables of the computer player; null for that of this installation.</param>
    /// <param name="threads">Whether files are read on worker threads, as in the game. That takes real time, and no two runs are equal.</param>
    public Headless(string scene = "EmptyScene", int seed = 1, string? data = null, string? documents = null, bool online = false, string? levels = null, bool threads = false)
    {
        ComponentTypes.ResetStatics();
        if (data == null) ownData = data = Directory.CreateTempSubdirectory("vorn-test-").FullName;
        World = new World(new WorldSettings
        {
            Seed = seed,
            Threads = threads,
            Online = online,
            Folders = new Folders(Folders.OfThisMachine().Resources, data, documents, levels: levels),
            Host = new Host { Language = "en" },
        }) { CatchFaults = false };
        World.Clock.Source = static () => new DateTimeOffset(2026, 3, 14, 12, 0, 0, TimeSpan.Zero);
        World.LoadScene(scene);
        World.Frame(0);
        if (World.Scene != scene) throw new InvalidOperationException($"the scene \"{scene}\" did not open: {string.Join("; ", World.Log.Errors)}");
    }

    public World World { get; }

    /// <summary>The length of each frame in seconds.</summary>
    public float FrameSeconds { get; set; } = 1 / 60f;

    public void Frame() => World.Frame(FrameSeconds);

    public void Run(float seconds)
    {
        for (var end = World.Clock.RealTime + seconds - 0.001; World.Clock.RealTime < end;) Frame();
    }

    /// <summary>Runs frames until a condition holds. After <c>limit</c> seconds it fails and says what the world is still waiting for.</summary>
    public void RunUntil(Func<bool> condition, float limit = 60)
    {
        for (var end = World.Clock.RealTime + limit; !condition();)
        {
            if (World.Clock.RealTime > end) throw new TimeoutException($"Nothing happened for {limit} s.\n{World.Describe()}");
            Frame();
        }
    }

    /// <summary>The object that a click at this point would reach; null if there is none.</summary>
    public SceneObject? At(Vector2 point) => World.Input.Route.Hit(point)?.Object;

    /// <summary>Clicks in the middle of a control. Fails when the control is switched off, or when something else would get the click.</summary>
    public void Click(Component control) => Click(control.Object);

    /// <param name="isHasty">True for a later press of a quick series. Any other one counts as intended, however soon it follows.</param>
    public void Click(SceneObject control, bool isHasty = false)
    {
        if (!control.ActiveInScene) throw new InvalidOperationException($"\"{control.FullPath}\" is switched off");
        var box = control.Box ?? throw new InvalidOperationException($"\"{control.FullPath}\" lies on no canvas");
        var point = World.ToScreen(control, new(box.Corner + box.Size / 2, 0));
        var hit = At(point);
        for (var at = hit; at != control; at = at.Parent)
            if (at == null) throw new InvalidOperationException($"\"{control.FullPath}\" cannot be clicked: at {point} lies {(hit == null ? "nothing" : $"\"{hit.FullPath}\"")}");
        Click(point, isHasty: isHasty);
    }

    /// <summary>Presses and releases at a point of the screen, with a frame after each.</summary>
    /// <param name="finger">The number of the finger; 0 is the mouse.</param>
    /// <param name="onTo">Where the pointer is before the frame of the release; null if it stays.</param>
    /// <inheritdoc cref="Click(SceneObject, bool)"/>
    public void Click(Vector2 point, int finger = 0, bool isHasty = false, Vector2? onTo = null)
    {
        if (!isHasty) World.Input.Hands.Forget();
        if (finger == 0) World.Input.Add(new(InputKind.PointerMove, point));
        World.Input.Add(new(InputKind.PointerDown, point, finger));
        Frame();
        World.Input.Add(new(InputKind.PointerUp, point, finger));
        if (onTo is { } next) World.Input.Add(new(InputKind.PointerMove, next));
        Frame();
    }

    /// <summary>Moves the pointer without pressing.</summary>
    public void Point(Vector2 point)
    {
        World.Input.Add(new(InputKind.PointerMove, point));
        Frame();
    }

    /// <param name="held">Seconds for which the pointer rests at the end before it is released.</param>
    public void Drag(Vector2 from, Vector2 to, int frames = 10, float held = 0)
    {
        World.Input.Add(new(InputKind.PointerDown, from));
        Frame();
        for (var i = 1; i <= frames; i++)
        {
            World.Input.Add(new(InputKind.PointerMove, Vector2.Lerp(from, to, i / (float)frames)));
            Frame();
        }
        Run(held);
        World.Input.Add(new(InputKind.PointerUp, to));
        Frame();
    }

    public void Wheel(Vector2 point, float notches)
    {
        World.Input.Add(new(InputKind.Wheel, point, Wheel: notches * 0.1f));
        Frame();
    }

    /// <inheritdoc cref="Click(SceneObject, bool)"/>
    public void Press(Key key, bool control = false, bool isHasty = false)
    {
        if (!isHasty) World.Input.Hands.Forget();
        World.Input.Add(new(InputKind.KeyDown, Key: key, Control: control));
        Frame();
        World.Input.Add(new(InputKind.KeyUp, Key: key));
        Frame();
    }

    public void Type(string text)
    {
        World.Input.Add(new(InputKind.Text, Text: text));
        Frame();
    }

    /// <summary>Draws the present frame into a PNG file, for a person to look at.</summary>
    public void Picture(string file, int width = 1280, int height = 720) => File.WriteAllBytes(file, World.DrawPng(width, height));

    public void Dispose()
    {
        World.Dispose();
        if (ownData != null) Directory.Delete(ownData, recursive: true);
    }
}
