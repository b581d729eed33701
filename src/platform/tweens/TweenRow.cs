namespace Platform;

/// <summary>Tweens one after the other, with pauses, repeated from the start as often as wanted. It ends with the object that owns it.</summary>
public sealed class TweenRow(SceneObject owner)
{
    readonly List<Func<Tween>> steps = [];
    Action? completed;
    Tween? now;
    int next, rounds = 1;
    bool running;

    /// <summary>Ends with its owner, and when somebody stops the tween whose turn it is.</summary>
    public bool Running => running && now is { Running: true };

    /// <summary>The next tween; it is made when its turn comes.</summary>
    public TweenRow Then(Func<Tween> tween) { steps.Add(tween); return this; }

    public TweenRow Pause(float seconds) => Then(() => owner.Tween(seconds));

    public TweenRow Repeat(int times = int.MaxValue) { rounds = times; return this; }

    public TweenRow OnEnd(Action action) { completed += action; return this; }

    public TweenRow Start()
    {
        running = true;
        Next();
        return this;
    }

    /// <summary>Ends as it stands, without a completion.</summary>
    public void Stop()
    {
        running = false;
        now?.Stop();
    }

    /// <summary>Brings what is left of this round to its goals, and completes.</summary>
    public void Finish()
    {
        if (!Running) return;
        rounds = 1;
        while (Running) now!.Finish();
    }

    void Next()
    {
        if (!running || !owner.Alive()) return;
        if (next == steps.Count)
        {
            next = 0;
            if (rounds != int.MaxValue && --rounds <= 0 || steps.Count == 0)
            {
                running = false;
                completed?.Invoke();
                return;
            }
        }
        now = steps[next++]().Then(Next);
    }
}
