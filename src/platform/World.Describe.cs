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
}
