using System.Numerics;

namespace Platform;

/// <summary>
/// Decides which presses count. Players click and tap quickly, and may not notice that something else has come up: presses at one place, each soon after the
/// last, are one series and reach only what the first one reached. So are taps of Enter, and of the space bar. Whoever has led words on means them for longer.
/// </summary>
sealed class HastyHands(World world)
{
    /// <summary>Seconds. A press that comes sooner than this after another one took effect belongs to its series: the player has not yet seen what that one did.</summary>
    const float Haste = 0.4f;

    /// <summary>Seconds. After words the player goes on pressing for longer, since he has read and not looked at what lies below them.</summary>
    const float AfterWords = 1;

    /// <summary>The last press, whether it counted or not. Its time is when it took effect: a slow game may have let it wait.</summary>
    InputEvent last = new() { Time = double.NegativeInfinity };

    bool meansWords;

    /// <summary>What the first press of the series reached: the control, null for the bare board, and what was in front. A key has its control only when it presses a button.</summary>
    (Found? Control, object? InFront) reached;

    /// <inheritdoc cref="Input.Pause"/>
    public double Pause { get; private set; } = double.PositiveInfinity;

    /// <inheritdoc cref="Input.IsAgain"/>
    public bool IsAgain => Pause < Haste;

    /// <summary>True when the last press reached the bare board, as the first one of its series did.</summary>
    public bool IsOnBoard { get; private set; }

    /// <inheritdoc cref="Input.MeansWords"/>
    public void SetMeansWords(bool value) => (meansWords, last) = (value, value ? last with { Time = world.Clock.RealTime } : last);

    /// <summary>Makes the next press begin a series, however soon it follows the last one.</summary>
    public void Forget() => last = last with { Time = double.NegativeInfinity };

    /// <returns>False when the press would reach something else than the first one of its series. It prolongs the series all the same.</returns>
    public bool Counts(InputEvent press)
    {
        var isSame = press.Key == last.Key && Vector2.Distance(press.Position, last.Position) < (meansWords ? Input.Fingertip : PointerRoute.DragDistance);
        Pause = isSame ? press.Time - last.Time : double.PositiveInfinity;
        last = press with { Time = world.Clock.RealTime };
        meansWords &= Pause < AfterWords;
        IsOnBoard = false;
        // A player who presses another key in between has seen what came up.
        if (meansWords || press.Key is not (Key.None or Key.Enter or Key.Space)) return !meansWords;
        var (control, front) = (press.Key == Key.None ? world.Input.Route.Reached(press.Position) : null, world.Input.InFront());
        if (!IsAgain) reached = (control == null ? null : new(control), front);
        IsOnBoard = press.Key == Key.None && control == null && reached.Control == null;
        return Equals(front, reached.InFront) && (press.Key != Key.None || Is(control));
    }

    /// <returns>False when this tap would press another button than the first of its series did.</returns>
    public bool MayPress(Button button)
    {
        if (last.Key is not (Key.Enter or Key.Space) || !world.Input.KeyDown(last.Key)) return true;
        if (!IsAgain) reached.Control ??= new(button.Object);
        return Is(button.Object);
    }

    bool Is(SceneObject? control) => control == null ? reached.Control == null : reached.Control?.Is(control) == true;

    /// <summary>Remembers a control that was pressed. A row of a list is recognised even after the list was filled anew.</summary>
    readonly struct Found(SceneObject control)
    {
        readonly Canvas? canvas = control.GetUpwards<Canvas>();
        readonly string path = control.FullPath;
        readonly Vector3 place = control.Place.Position;

        public bool Is(SceneObject other) => other == control || other.GetUpwards<Canvas>() == canvas && other.FullPath == path && other.Place.Position == place;
    }
}
