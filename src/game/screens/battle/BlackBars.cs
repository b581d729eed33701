/// <summary>The black bars at the upper and lower edge of the screen, while a script tells a story on the board.</summary>
/// <param name="view">The controls that the bars replace.</param>
/// <param name="skip">The button that skips the turns of others. It lies above those controls, and the lower bar would cut it in two.</param>
sealed class BlackBars(SceneObject above, SceneObject below, SceneObject view, FadeGroup skip)
{
    const float BarHeight = 80;
    public const float BarSeconds = 0.5f;

    /// <summary>True when the bars are open or opening.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Called when the bars have arrived. There is at most one caller who waits.</summary>
    Action? waiting;

    public void Open(Action? then)
    {
        if (IsOpen)
        {
            then?.Invoke();
            return;
        }
        ShowControls(false);
        above.Active = below.Active = true;
        Move(BarHeight, then);
    }

    public void Close(Action? then)
    {
        if (IsOpen) Move(0, then);
        else
        {
            waiting = then ?? waiting;
            if (!above.Active) CallBack();
        }
    }

    /// <summary>Moves the bars from where they are now.</summary>
    void Move(float height, Action? then)
    {
        (IsOpen, waiting) = (height > 0, then ?? waiting);
        above.StopTweens();
        below.StopTweens();
        above.Tween(BarSeconds).Height(height);
        below.Tween(BarSeconds).Height(height).Then(() =>
        {
            if (height == 0)
            {
                above.Active = below.Active = false;
                ShowControls(true);
            }
            CallBack();
        });
    }

    void ShowControls(bool shown) => (view.Active, skip.Alpha, skip.Touch) = (shown, shown ? 1 : 0, shown);

    void CallBack()
    {
        var then = waiting;
        waiting = null;
        then?.Invoke();
    }
}
