using System.Text;

namespace Platform;

public sealed partial class World
{
    /// <summary>Functions that add a line each to <see cref="Describe"/>, such as whose turn it is.</summary>
    public List<Func<string>> Descriptions { get; } = [];

    /// <summary>Describes what the world is doing or waiting for. Shown when a test hangs, and by a developers' key.</summary>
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

    /// <summary>Counts all living objects, tasks and listeners, so that tests find what was not cleaned up.</summary>
    public Census Count() => new(
        roots.Sum(static root => root.SelfAndBelow().Count),
        Tasks.Running.Count(),
        Tweens.Running.Count(),
        frameSteps.Count + figureViews.Count + Cameras.Count + InputSwitches.Count + Board.Count + Canvases.Count + Sight.Count
            + Listeners(SceneLoaded) + Listeners(Reloaded),
        (Resources.Pictures.Memory + Films.Memory) >> 20);

    static int Listeners(Delegate? notice) => notice?.GetInvocationList().Length ?? 0;
}

/// <summary>Numbers of living things in a world. If they are higher after a battle than after the one before, something was not cleaned up.</summary>
/// <param name="Listeners">Components and functions that are still called for frames, pictures, input and events.</param>
/// <param name="Pictures">Memory of the loaded pictures in megabytes. The stores keep some for the next time, up to a limit.</param>
public readonly record struct Census(int Objects, int Tasks, int Tweens, int Listeners, long Pictures);
