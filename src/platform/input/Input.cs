using System.Numerics;

namespace Platform;

public enum TouchPhase { Began = 0, Moved = 1, Stationary = 2, Ended = 3, Canceled = 4 }

/// <summary>A finger, or the left mouse button, as it is in this frame. Positions are in screen units.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Movement);

/// <summary>Pointer and keys as they are in this frame. The left mouse button counts as finger 0.</summary>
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
        Hands = new HastyHands(world);
    }

    internal PointerRoute Route { get; }

    internal HastyHands Hands { get; }

    /// <summary>Returns what the player acts on now, such as a screen, or a panel on it. The game sets this function.</summary>
    public Func<object?> InFront { internal get; set; } = static () => null;

    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>
    /// A press on the bare board that does not count, because something else has come up since its series began. It may choose something, but never order anything.
    /// </summary>
    public Touch? LateTouch { get; private set; }

    /// <summary>A press on the bare board that does not count. It does as soon as the player drags, because he sees the map, whatever has come up.</summary>
    InputEvent? unheard;

    /// <summary>Taps are at one place if they are less far apart, in points of the screen. A finger does not meet the same point twice.</summary>
    public const float Fingertip = 30;

    /// <summary>The position of the mouse, or the last position of the first finger, in screen units.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>True when the player uses fingers on a touch screen. A finger cannot hover over a control before it taps.</summary>
    public bool IsByFinger { get; private set; }

    /// <summary>True when the left mouse button, or the first finger, went down in this frame.</summary>
    public bool PointerDown => touches is [{ Phase: TouchPhase.Began }, ..];

    /// <summary>True when the left mouse button, or the first finger, went up in this frame.</summary>
    public bool PointerUp => touches is [{ Phase: TouchPhase.Ended }, ..];

    /// <summary>True when the last press of pointer or key is a later one of a quick series: the player has not seen yet what the one before it did.</summary>
    public bool IsAgain => Hands.IsAgain;

    /// <summary>Seconds between the last press and the one before at the same place, or of the same key; infinite if that one was elsewhere, or of another key.</summary>
    public double Pause => Hands.Pause;

    /// <summary>
    /// Set to true when the last press has led words on. One too many still means them: until the player has paused for a second, or until somebody speaks again,
    /// further ones at the same place, or of the same key, reach nothing.
    /// </summary>
    public bool MeansWords { set => Hands.SetMeansWords(value); }

    /// <summary>Makes the next press begin a new series, because the player has had time to see what is there.</summary>
    public void BeginSeries() => Hands.Forget();

    /// <summary>How far the mouse wheel was turned in this frame: 0.1 for each notch, positive away from the player.</summary>
    public float Wheel { get; private set; }

    /// <summary>True when the last key was pressed together with Ctrl, or on a Mac with Command.</summary>
    public bool WithControl { get; private set; }

    public bool KeyHeld(Key key) => held.Contains(key);
    public bool KeyDown(Key key) => went.Contains(key);

    /// <summary>True when the key went down, or was held so long that it repeats. Used to move through lists.</summary>
    public bool KeyStep(Key key) => went.Contains(key) || again.Contains(key);

    public bool KeyUp(Key key) => came.Contains(key);

    /// <summary>True when Escape was released in this frame and no screen has used it yet.</summary>
    public bool BackReleased => backFree;

    /// <summary>True for the first caller after Escape was released, and false for all others. Otherwise one press would close two screens.</summary>
    public bool TakeBack()
    {
        var free = backFree;
        backFree = false;
        return free;
    }

    /// <summary>True when the pointer is over a control that takes touches, so that the board ignores it. False while no <see cref="InputSwitch"/> is on.</summary>
    public bool PointerOverControl(int finger = 0)
    {
        foreach (var touch in touches)
            if (touch.Finger == finger) return Route.Hit(touch.Position) != null;
        return Route.Hit(Pointer) != null;
    }

    /// <summary>When the player last used mouse, fingers or keys, in seconds of real time.</summary>
    public double LastUsed { get; private set; }

    /// <summary>When the player last pressed the mouse button, or put a finger on the screen, in seconds of real time.</summary>
    public double LastPressed { get; private set; } = double.NegativeInfinity;

    /// <summary>Takes in what the player's hands did. Its time is that of the last frame, whose picture he saw: neither a long frame nor waiting makes a double click slow.</summary>
    internal void Add(InputEvent happened) => waiting.Enqueue(happened with { Time = world.Clock.RealTime });

    internal void Step()
    {
        for (var i = touches.Count - 1; i >= 0; i--)
        {
            if (touches[i].Phase is TouchPhase.Ended or TouchPhase.Canceled) touches.RemoveAt(i);
            else touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Movement = default };
        }
        LateTouch = LateTouch is { Phase: not TouchPhase.Ended } held ? held with { Phase = TouchPhase.Stationary } : null;
        // A press and its release within one frame would not be noticed, so the release waits for the next frame; so does a press after a release. Movements after
        // both wait, too: the pointer stays where the click was until the click is over.
        while (waiting.TryPeek(out var next) && !HasToWait(next))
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

    /// <summary>True while another event of the same finger has to be seen in this frame first.</summary>
    bool HasToWait(InputEvent next) => next.Kind switch
    {
        InputKind.PointerUp => Is(next.Finger, TouchPhase.Began),
        InputKind.PointerDown => Is(next.Finger, TouchPhase.Ended),
        InputKind.PointerMove => Is(next.Finger, TouchPhase.Began) || Is(next.Finger, TouchPhase.Ended) || Is(next.Finger, TouchPhase.Canceled),
        _ => false,
    };

    bool Is(int finger, TouchPhase phase) => touches.Exists(touch => touch.Finger == finger && touch.Phase == phase) || LateTouch is { } late && late.Finger == finger && late.Phase == phase;

    void Handle(InputEvent happened)
    {
        if (happened.Kind != InputKind.PointerCancel) LastUsed = happened.Time;
        var index = touches.FindIndex(touch => touch.Finger == happened.Finger);
        switch (happened.Kind)
        {
            case InputKind.PointerDown:
                (Pointer, LastPressed) = (happened.Position, happened.Time);
                IsByFinger = happened.Finger > 0;
                if (!Hands.Counts(happened))
                {
                    if (Hands.IsOnBoard) LateTouch = new(happened.Finger, TouchPhase.Began, happened.Position, default);
                    unheard = Route.Reached(happened.Position) == null ? happened : null;
                    break;
                }
                if (index >= 0) touches.RemoveAt(index);
                touches.Add(new(happened.Finger, TouchPhase.Began, happened.Position, default));
                Route.Press(happened.Finger, happened.Position);
                break;
            case InputKind.PointerMove when unheard is { } press && press.Finger == happened.Finger && Vector2.Distance(press.Position, happened.Position) >= 2 * PointerRoute.DragDistance:
                (unheard, LateTouch) = (null, null);
                Hands.Forget();
                Handle(press);
                break;
            case InputKind.PointerMove:
                if (index >= 0)
                {
                    var touch = touches[index];
                    touches[index] = touch with { Phase = TouchPhase.Moved, Position = happened.Position, Movement = touch.Movement + happened.Position - touch.Position };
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
            case InputKind.PointerUp or InputKind.PointerCancel:
                LateTouch = happened.Kind == InputKind.PointerUp && LateTouch is { } late ? late with { Phase = TouchPhase.Ended } : null;
                unheard = null;
                break;
            case InputKind.Wheel:
                Pointer = happened.Position;
                if (!Route.Scroll(happened.Position, happened.Wheel)) Wheel += happened.Wheel;
                break;
            // Keys that are typed into a text field reach nothing else: the Escape that leaves the field must not close the screen, too.
            case InputKind.KeyDown when world.FocusedInput is { } field:
                if (Hands.Counts(happened)) field.Type(happened);
                break;
            // A key that is held on after it has left the field does nothing more.
            case InputKind.KeyDown when happened.IsRepeated && !held.Contains(happened.Key): break;
            case InputKind.KeyDown when !held.Add(happened.Key):
                again.Add(happened.Key);
                break;
            case InputKind.KeyDown when Hands.Counts(happened):
                WithControl = happened.Control;
                went.Add(happened.Key);
                break;
            case InputKind.KeyDown:
                // Its release does not count either.
                held.Remove(happened.Key);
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
