using System.Numerics;

namespace Platform;

public enum TouchPhase { Began = 0, Moved = 1, Stationary = 2, Ended = 3, Canceled = 4 }

/// <summary>A finger, or the left mouse button, as it is in this frame. Places are in screen units.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Movement);

/// <summary>Pointer and keys as they are in this frame. The left mouse button is touch 0.</summary>
public sealed class Input
{
    readonly World world;
    readonly Queue<InputEvent> waiting = new();
    readonly List<Touch> touches = [];
    readonly HashSet<Key> held = [], went = [], again = [], came = [];
    bool backFree;

    internal Input(World world)
    {
        this.world = world;
        Route = new PointerRoute(world);
        Taps = new KeyTaps(world);
    }

    internal PointerRoute Route { get; }

    internal KeyTaps Taps { get; }

    /// <summary>Tells what Enter and the space bar would act on now, such as a screen, and whether it is a question.</summary>
    public Func<(object? Thing, bool IsQuestion)> InFront { internal get; set; } = static () => default;

    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>Where the mouse is, or the first finger was last.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>The player touches the screen. A finger rests nowhere before it taps.</summary>
    public bool IsByFinger { get; private set; }

    /// <summary>The left button went down in this frame.</summary>
    public bool PointerDown => touches is [{ Phase: TouchPhase.Began }, ..];

    /// <summary>The left button went up in this frame.</summary>
    public bool PointerUp => touches is [{ Phase: TouchPhase.Ended }, ..];

    /// <summary>0.1 a notch, positive away from the player.</summary>
    public float Wheel { get; private set; }

    /// <summary>The last key was pressed together with Ctrl, on a Mac with Command.</summary>
    public bool WithControl { get; private set; }

    public bool KeyHeld(Key key) => held.Contains(key);
    public bool KeyDown(Key key) => went.Contains(key);
    public bool AnyKeyDown => went.Count > 0;

    /// <summary>The key went down, or is held long enough to count again: for going through lists.</summary>
    public bool KeyStep(Key key) => went.Contains(key) || again.Contains(key);

    public bool KeyUp(Key key) => came.Contains(key);

    /// <summary>Escape was released in this frame and nobody has used it yet.</summary>
    public bool BackReleased => backFree;

    /// <summary>The first who acts on the back key uses it up, else one press would close two things.</summary>
    public bool TakeBack()
    {
        var free = backFree;
        backFree = false;
        return free;
    }

    /// <summary>Whether the pointer is over a control that takes touches; the board asks it. False while no <see cref="InputSwitch"/> is on.</summary>
    public bool PointerOverControl(int finger = 0)
    {
        foreach (var touch in touches)
            if (touch.Finger == finger) return Route.Hit(touch.Position) != null;
        return Route.Hit(Pointer) != null;
    }

    /// <summary>When the player last did anything, in real time.</summary>
    public double LastUsed { get; private set; }

    /// <summary>The next press is a deed of its own, as after a pause.</summary>
    internal void BeginDeed()
    {
        Route.Forget();
        Taps.Forget();
    }

    internal void Add(InputEvent happened) => waiting.Enqueue(happened);

    internal void Step()
    {
        for (var i = touches.Count - 1; i >= 0; i--)
        {
            if (touches[i].Phase is TouchPhase.Ended or TouchPhase.Canceled) touches.RemoveAt(i);
            else touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Movement = default };
        }
        // A press and its release in one frame would be seen by nobody, so the release waits for the next; so does a press after a release, and what moves
        // after a press: whoever takes hold of something quickly gets what lay under the pointer when he pressed.
        while (waiting.TryPeek(out var next) && !(next.Kind is InputKind.PointerUp or InputKind.PointerMove && Is(next.Finger, TouchPhase.Began)) && !(next.Kind == InputKind.PointerDown && Is(next.Finger, TouchPhase.Ended)))
            world.Guarded((Input: this, Event: waiting.Dequeue()), static at => at.Input.Handle(at.Event), static at => $"who hears of {at.Event.Kind}");
    }

    internal void EndFrame()
    {
        Wheel = 0;
        went.Clear();
        again.Clear();
        came.Clear();
        backFree = false;
    }

    bool Is(int finger, TouchPhase phase) => touches.Exists(touch => touch.Finger == finger && touch.Phase == phase);

    void Handle(InputEvent happened)
    {
        if (happened.Kind != InputKind.PointerCancel) LastUsed = world.Clock.RealTime;
        var index = touches.FindIndex(touch => touch.Finger == happened.Finger);
        switch (happened.Kind)
        {
            case InputKind.PointerDown:
                Pointer = happened.Position;
                IsByFinger = happened.Finger > 0;
                if (!Route.Counts(happened.Position)) break;
                if (index >= 0) touches.RemoveAt(index);
                touches.Add(new(happened.Finger, TouchPhase.Began, happened.Position, default));
                Route.Press(happened.Finger, happened.Position);
                break;
            case InputKind.PointerMove:
                // The mouse goes on after a click, often in the same frame.
                if (index >= 0 && touches[index].Phase is not (TouchPhase.Ended or TouchPhase.Canceled))
                {
                    var touch = touches[index];
                    touches[index] = touch with
                    {
                        Phase = touch.Phase == TouchPhase.Began ? TouchPhase.Began : TouchPhase.Moved,
                        Position = happened.Position,
                        Movement = touch.Movement + happened.Position - touch.Position,
                    };
                }
                if (happened.Finger == 0) Pointer = happened.Position;
                Route.Move(happened.Finger, happened.Position);
                break;
            case InputKind.PointerUp or InputKind.PointerCancel when index >= 0:
                touches[index] = touches[index] with
                {
                    Phase = happened.Kind == InputKind.PointerUp ? TouchPhase.Ended : TouchPhase.Canceled,
                    Movement = happened.Position - touches[index].Position,
                    Position = happened.Position,
                };
                Route.Release(happened.Finger, happened.Position, happened.Kind == InputKind.PointerCancel);
                break;
            case InputKind.Wheel:
                Pointer = happened.Position;
                if (!Route.Scroll(happened.Position, happened.Wheel)) Wheel += happened.Wheel;
                break;
            // What is typed into a field is for nobody else: the Escape that leaves it does not close the screen, too.
            case InputKind.KeyDown when world.FocusedInput is { } field:
                if (Taps.Counts(happened.Key)) field.Type(happened);
                break;
            case InputKind.KeyDown when !held.Add(happened.Key):
                again.Add(happened.Key);
                break;
            case InputKind.KeyDown when Taps.Counts(happened.Key):
                WithControl = happened.Control;
                went.Add(happened.Key);
                break;
            case InputKind.KeyUp when held.Remove(happened.Key):
                came.Add(happened.Key);
                if (happened.Key == Key.Escape) backFree = true;
                break;
            case InputKind.Text or InputKind.Composition:
                world.FocusedInput?.Type(happened);
                break;
        }
    }
}
