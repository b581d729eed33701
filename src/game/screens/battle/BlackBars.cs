/// <summary>The black bars at the upper and lower edge of the screen, while a script tells a story on the board.</summary>
sealed class BlackBars(SceneObject above, SceneObject below, SceneObject view)
{
    const float BarHeight = 80;
    public const float BarSeconds = 0.5f;

    /// <summary>True when the bars are open or are just opening.</summary>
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
        IsOpen = true;
        view.Active = false;
        above.Active = below.Active = true;
        MoveBars(0, BarHeight, then, static () => { });
    }

    public void Close(Action? then)
    {
        if (IsOpen)
        {
            MoveBars(BarHeight, 0, then, () =>
            {
                IsOpen = above.Active = below.Active = false;
                view.Active = true;
            });
            return;
        }
        waiting = then ?? waiting;
        CallBack();
    }

    void MoveBars(float from, float to, Action? then, Action arrived)
    {
        waiting = then ?? waiting;
        foreach (var bar in new[] { above, below })
        {
            bar.StopTweens();
            bar.Box!.Height = from;
        }
        above.Tween(BarSeconds).Height(to);
        below.Tween(BarSeconds).Height(to).Then(() =>
        {
            arrived();
            CallBack();
        });
    }

    void CallBack()
    {
        var then = waiting;
        waiting = null;
        then?.Invoke();
    }
}
