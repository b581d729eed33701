using System.Text;

namespace Platform;

public sealed partial class World
{
    /// <summary>Lines that others add to <see cref="Describe"/>, such as whose turn it is.</summary>
    public List<Func<string>> Descriptions { get; } = [];

    /// <summary>What is going on: for a test that stands still, and for the developers' keys.</summary>
    public string Describe()
    {
        var text = new StringBuilder($"Game time {Clock.Time:0.00} s, frame {FrameNumber}, scene \"{Scene}\"\n");
        foreach (var description in Descriptions) text.AppendLine(description());
        foreach (var canvas in Canvases.InOrder()) text.AppendLine($"canvas \"{canvas.Object.FullPath}\"");
        foreach (var task in Tasks.Running) text.AppendLine($"task of {task}");
        foreach (var tween in Tweens.Running) text.AppendLine($"tween of \"{tween.Target.FullPath}\"");
        foreach (var error in Log.Errors.TakeLast(5)) text.AppendLine($"error: {error}");
        return text.ToString();
    }

    /// <summary>Counts what lives here, so that something left behind can be seen.</summary>
    public Census Count() => new(
        roots.Sum(static root => root.SelfAndBelow().Count),
        Tasks.Running.Count(),
        Tweens.Running.Count(),
        frameSteps.Count + figureViews.Count + Cameras.Count + InputSwitches.Count + Board.Count + Canvases.Count + Sight.Count
            + Listeners(SceneLoaded) + Listeners(Reloaded),
        (Resources.Pictures.Memory + Films.Memory) >> 20);

    static int Listeners(Delegate? notice) => notice?.GetInvocationList().Length ?? 0;
}

/// <summary>What is more after a battle than after the one before was left behind.</summary>
/// <param name="Listeners">Who is told of frames, pictures, input and notices.</param>
/// <param name="Pictures">Megabytes. The stores keep some for the next time, up to a limit.</param>
public readonly record struct Census(int Objects, int Tasks, int Tweens, int Listeners, long Pictures);
