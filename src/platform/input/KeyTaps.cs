namespace Platform;

/// <summary>
/// Decides which taps of Enter and the space bar count. Players tap them quickly to go on, and may not notice a new screen: such taps reach only what was in front at the first of them.
/// </summary>
sealed class KeyTaps(World world)
{
    /// <summary>Seconds of quick tapping after which taps also reach a screen that has opened meanwhile, unless it asks a question.</summary>
    const float Patience = 0.8f;

    Key key;
    double begun, last = double.NegativeInfinity;
    object? inFront;
    FoundControl? pressed;
    bool isFirst;

    /// <summary>Makes the next tap count, however soon it comes.</summary>
    public void Forget() => last = double.NegativeInfinity;

    /// <returns>False when the key was meant for a screen that is no longer in front.</returns>
    public bool Counts(Key tapped)
    {
        if (tapped is not (Key.Enter or Key.Space)) return true;
        var now = world.Clock.RealTime;
        var (front, isQuestion) = world.Input.InFront();
        var goesOn = tapped == key && now - last < PointerRoute.Haste;
        var isPatient = now - begun >= Patience;
        var isSame = Equals(front, inFront);
        last = now;
        isFirst = !goesOn || isPatient && (isSame ? pressed == null : !isQuestion);
        if (isFirst) (key, begun, inFront, pressed) = (tapped, now, front, null);
        return isFirst || isSame;
    }

    /// <returns>False when this tap would press another button than the first of a quick series did.</returns>
    public bool MayPress(Button button)
    {
        if (!world.Input.KeyDown(key)) return true;
        if (isFirst) pressed ??= new(button.Object);
        return pressed?.Is(button.Object) == true;
    }
}
