using System.Numerics;

namespace Platform;

/// <summary>
/// Changes one or more values of an object over one length of time. The start values are read when the delay is over.
/// A tween never completes inside the call that made it. If several change one value, the one that was made last wins.
/// </summary>
public sealed partial class Tween
{
    readonly World? world;
    readonly List<Track> tracks = [];
    readonly Ease ease;
    readonly float length;
    Action? completed;
    float delay, elapsed;
    int passes = 1;
    bool running, thereAndBack, unscaled, begun;

    internal Tween(SceneObject target, World? world, float length, Ease ease)
    {
        Target = target;
        this.world = world;
        this.length = length;
        this.ease = ease;
        running = world != null;
        world?.Tweens.Add(this);
    }

    public SceneObject Target { get; }

    /// <summary>True from the moment the tween is made, even during its delay, until it completes or is stopped, or its object is destroyed.</summary>
    public bool Running => running && Target.Alive();

    /// <summary>Adds a pause before the tween begins.</summary>
    public Tween Delay(float seconds) { delay += seconds; return this; }

    /// <summary>Makes the tween run in real time, even while game time stands still.</summary>
    public Tween Unscaled() { unscaled = true; return this; }

    /// <summary>Adds a function that is called when the goal is reached. Several are called in order.</summary>
    public Tween Then(Action action) { completed += action; return this; }

    /// <summary>Makes the tween go to its goal and back this many times; without a number, for ever.</summary>
    public Tween ThereAndBack(int times = int.MaxValue)
    {
        thereAndBack = true;
        passes = times == int.MaxValue ? times : times * 2;
        return this;
    }

    /// <summary>Makes the tween run from its start this many times; without a number, for ever.</summary>
    public Tween Repeat(int times = int.MaxValue) { passes = times; return this; }

    /// <summary>Jumps to the goal at once and completes the tween.</summary>
    public void Finish()
    {
        if (!Running) return;
        Begin();
        ShowEnd();
        Complete();
    }

    /// <summary>Stops the tween where it is. The functions of <see cref="Then"/> are not called.</summary>
    public void Stop() => running = false;

    internal void Step(Clock clock)
    {
        elapsed += unscaled ? clock.RealFrameSeconds : clock.FrameSeconds;
        if (elapsed < delay - Tolerance) return;
        Begin();
        if (!Running) return;

        var time = elapsed - delay;
        if (passes != int.MaxValue && time >= length * passes - Tolerance)
        {
            ShowEnd();
            Complete();
            return;
        }
        var pass = length > 0 ? (int)(time / length) : 0;
        var part = length > 0 ? Math.Min(1, time / length - pass) : 1;
        Show(thereAndBack && pass % 2 == 1 ? 1 - part : part);
    }

    /// <summary>Tolerance in seconds when a tween ends, so that the same length always takes the same number of frames.</summary>
    const float Tolerance = 0.001f;

    void Begin()
    {
        if (begun) return;
        begun = true;
        foreach (var track in tracks) track.Begin();
    }

    void Show(float time)
    {
        var part = ease.At(time);
        foreach (var track in tracks) track.Show(part);
    }

    /// <summary>Shows the tween at its end: back at the start if it goes there and back a certain number of times, otherwise at its goal.</summary>
    void ShowEnd() => Show(thereAndBack && passes != int.MaxValue ? 0 : 1);

    void Complete()
    {
        running = false;
        completed?.Invoke();
    }
}

/// <summary>All tweens of a world, stepped in the order in which they were made.</summary>
sealed class TweenRunner(World world)
{
    readonly List<Tween> tweens = [];

    public IEnumerable<Tween> Running => tweens.Where(tween => tween.Running);

    public void Add(Tween tween) => tweens.Add(tween);

    public IEnumerable<Tween> Of(SceneObject target) => tweens.Where(tween => tween.Running && tween.Target == target).ToArray();

    public bool Any(SceneObject target)
    {
        foreach (var tween in tweens)
            if (tween.Running && tween.Target == target) return true;
        return false;
    }

    public void Step()
    {
        var count = tweens.Count;
        if (count == 0) return;
        for (var i = 0; i < count; i++)
        {
            if (!tweens[i].Running) continue;
            try
            {
                tweens[i].Step(world.Clock);
            }
            catch (Exception exception) when (world.CatchFaults)
            {
                tweens[i].Stop();
                world.Log.Error($"a tween of \"{tweens[i].Target.FullPath}\"", exception);
            }
        }
        tweens.RemoveAll(static tween => !tween.Running);
    }
}

public static class TweenExtensions
{
    /// <summary>Makes a tween of this object. Add what it changes: <c>obj.Tween(0.1f).LocalYBy(150).Alpha(0).Then(...)</c>.</summary>
    public static Tween Tween(this SceneObject target, float length, Ease ease = Ease.QuadOut) =>
        new(target, target.Alive() ? target.World : null, length, ease);

    public static Tween Tween(this Component target, float length, Ease ease = Ease.QuadOut) => target.Object.Tween(length, ease);

    /// <summary>True when a tween of this object runs or waits. Tweens of its children do not count.</summary>
    public static bool IsTweened(this SceneObject target) => target.World?.Tweens.Any(target) == true;

    /// <summary>Jumps to the goals of all tweens of this object and completes them.</summary>
    public static void FinishTweens(this SceneObject target)
    {
        foreach (var tween in target.World?.Tweens.Of(target) ?? []) tween.Finish();
    }

    /// <summary>Stops all tweens of this object where they are, without completing them.</summary>
    public static void StopTweens(this SceneObject target)
    {
        foreach (var tween in target.World?.Tweens.Of(target) ?? []) tween.Stop();
    }
}
