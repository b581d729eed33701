namespace Platform;

/// <summary>Runs tweens one after the other, with pauses, and repeats the whole row if wanted. It ends when the object that owns it is destroyed.</summary>
public sealed class TweenRow(SceneObject owner)
{
    readonly List<Func<Tween>> steps = [];
    Action? completed;
    Tween? now;
    int next, rounds = 1;
    bool running;

    /// <summary>True while the row runs. It also ends with its owner, or when code stops the tween that is just running.</summary>
    public bool Running => running && now is { Running: true };

    /// <summary>Adds a tween to the row. The function makes the tween when its turn comes.</summary>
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

    /// <summary>Stops the row where it is. The functions of <see cref="OnEnd"/> are not called.</summary>
    public void Stop()
    {
        running = false;
        now?.Stop();
    }

    /// <summary>Jumps to the goals of all tweens that are left in this round, and completes the row.</summary>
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
