using System.Numerics;

namespace Platform;

/// <summary>
/// Decides which presses count. Players click and tap keys quickly, and may not notice that something else has come up: presses that follow each other
/// quickly reach only what the first one reached.
/// </summary>
sealed class HastyHands(World world)
{
    /// <summary>Seconds. A press that follows another one sooner than this may be unintended: the player has not yet seen what the first one did.</summary>
    const float Haste = 0.4f;

    /// <summary>Seconds of quick tapping after which taps also reach a screen that has opened meanwhile, unless it asks a question.</summary>
    const float Patience = 0.8f;

    /// <summary>The last click that counted: its time, its position and its control. The control is null for a click on the bare board.</summary>
    (double Time, Vector2 Point, Found? Control) click = (double.NegativeInfinity, default, null);

    /// <summary>A quick series of taps on Enter or the space bar: the times of the first and the last one, and what was in front at the first.</summary>
    (Key Key, double Begun, double Last, object? InFront) taps = (default, default, double.NegativeInfinity, null);

    /// <summary>The button that the first tap pressed.</summary>
    Found? pressed;
    bool isFirst;

    /// <inheritdoc cref="Input.IsAgain"/>
    public bool IsAgain { get; private set; }

    /// <summary>Makes the next press count as intended, however soon it follows the last one.</summary>
    public void Forget() => click.Time = taps.Last = double.NegativeInfinity;

    /// <returns>False when a click at this point would reach something else than the first one.</returns>
    public bool Counts(Vector2 point)
    {
        var (now, control) = (world.Clock.RealTime, world.Input.Route.Reached(point));
        var isHasty = now - click.Time < Haste && Vector2.Distance(point, click.Point) < PointerRoute.DragDistance;
        IsAgain = isHasty;
        if (isHasty && (control == null ? click.Control != null : click.Control?.Is(control) != true)) return false;
        click = (now, point, control == null ? null : new(control));
        return true;
    }

    /// <returns>False when the key was meant for a screen that is no longer in front.</returns>
    public bool Counts(Key key)
    {
        if (key is not (Key.Enter or Key.Space)) return true;
        var now = world.Clock.RealTime;
        var (front, isQuestion) = world.Input.InFront();
        var isHasty = key == taps.Key && now - taps.Last < Haste;
        var isPatient = now - taps.Begun >= Patience;
        var isSame = Equals(front, taps.InFront);
        isFirst = !isHasty || isPatient && (isSame ? pressed == null : !isQuestion);
        if (isFirst) (taps, pressed) = ((key, now, now, front), null);
        taps.Last = now;
        return isFirst || isSame;
    }

    /// <returns>False when this tap would press another button than the first of a quick series did.</returns>
    public bool MayPress(Button button)
    {
        if (!world.Input.KeyDown(taps.Key)) return true;
        if (isFirst) pressed ??= new(button.Object);
        return pressed?.Is(button.Object) == true;
    }

    /// <summary>Remembers a control that was pressed. A row of a list is recognised even after the list was filled anew.</summary>
    readonly struct Found(SceneObject control)
    {
        readonly Canvas? canvas = control.GetUpwards<Canvas>();
        readonly string path = control.FullPath;
        readonly Vector3 place = control.Place.Position;

        public bool Is(SceneObject other) => other == control || other.GetUpwards<Canvas>() == canvas && other.FullPath == path && other.Place.Position == place;
    }
}
