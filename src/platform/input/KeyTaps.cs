namespace Platform;

/// <summary>
/// Enter and the space bar lead on, and hasty hands tap them. Quick taps are one deed: they go on with what was in front at the first of them, and press only the button that it pressed.
/// </summary>
sealed class KeyTaps(World world)
{
    /// <summary>After so many seconds of tapping also what came up meanwhile is meant, unless it is a question.</summary>
    const float Patience = 0.8f;

    Key key;
    double begun, last = double.NegativeInfinity;
    object? inFront;
    FoundControl? pressed;
    bool isFirst;

    /// <summary>The next tap counts, however soon it comes.</summary>
    public void Forget() => last = double.NegativeInfinity;

    /// <returns>False when the key was meant for something that is no longer in front.</returns>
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

    /// <returns>False when a tap would press another button than the first one did.</returns>
    public bool MayPress(Button button)
    {
        if (!world.Input.KeyDown(key)) return true;
        if (isFirst) pressed ??= new(button.Object);
        return pressed?.Is(button.Object) == true;
    }
}
