/// <summary>Black bars above and below, while a story tells itself on the board.</summary>
public sealed partial class GameUI
{
    const float BarHeight = 80;
    internal const float BarSeconds = 0.5f;

    [Control("Canvas/topBanner")] SceneObject m_topBanner = null!;
    [Control("Canvas/bottomBanner")] SceneObject m_bottomBanner = null!;

    /// <summary>Open, or on their way.</summary>
    bool mIsBlackEdgeOpened;

    /// <summary>Waits for the bars to arrive. There is at most one.</summary>
    Action? mEdgeEvent;

    /// <summary>
    /// If the bars are already open or still moving, the callback runs at once and nothing is
    /// animated. Otherwise the flag is set before the movement starts, so a second call cannot
    /// restart it.
    /// </summary>
    public void openBlackEdge(Action? then)
    {
        if (mIsBlackEdgeOpened)
        {
            then?.Invoke();
            return;
        }
        mIsBlackEdgeOpened = true;
        mViewRoot.Active = false;
        m_topBanner.Active = m_bottomBanner.Active = true;
        MoveBars(0, BarHeight, then, static () => { });
    }

    /// <summary>
    /// The flag stays true and the view hidden until the bars have shrunk to 0. With no bars open
    /// there is nothing to wait for, so the callback runs immediately.
    /// </summary>
    public void closeBlackEdge(Action? then)
    {
        if (mIsBlackEdgeOpened)
        {
            MoveBars(BarHeight, 0, then, () =>
            {
                mIsBlackEdgeOpened = m_topBanner.Active = m_bottomBanner.Active = false;
                mViewRoot.Active = true;
            });
            return;
        }
        mEdgeEvent = then ?? mEdgeEvent;
        CallEdgeEvent();
    }

    void MoveBars(float from, float to, Action? then, Action arrived)
    {
        // Null keeps a callback that is still waiting: closing with null during the opening runs
        // the opening's callback once the bars are gone. A new callback replaces the old one,
        // which then never runs.
        mEdgeEvent = then ?? mEdgeEvent;
        foreach (var bar in new[] { m_topBanner, m_bottomBanner })
        {
            bar.StopTweens();
            bar.Box!.Height = from;
        }
        m_topBanner.Tween(BarSeconds).Height(to);
        // Both bars take equally long, so only this one reports the arrival, and the callback runs
        // once. The state is settled first, so the callback finds it up to date.
        m_bottomBanner.Tween(BarSeconds).Height(to).Then(() =>
        {
            arrived();
            CallEdgeEvent();
        });
    }

    void CallEdgeEvent()
    {
        var then = mEdgeEvent;
        // Emptied before the call, because the callback may itself open or close the bars and
        // leave a new one here.
        mEdgeEvent = null;
        then?.Invoke();
    }
}
