using Native;

namespace Platform;

/// <summary>What is known of a kind of figure: its clips, their length and their events. All figures of the kind share it, and it never changes.</summary>
public sealed class FigureData
{
    readonly Dictionary<string, FigureClip> clips;

    internal FigureData(Figure figure)
    {
        Figure = figure;
        clips = figure.Clips.ToDictionary(clip => clip.Name, StringComparer.Ordinal);
    }

    /// <summary>The name of the figure: class, people and rank, such as "swordsman gaul 2".</summary>
    public string Name => Figure.Name;

    /// <summary>The width of the figure in figure units, in which a man is 100 tall.</summary>
    public float Width => Figure.Width;
    public float Height => Figure.Height;


    /// <summary>True when the figure has this clip. Clips of units end with a number for the direction in which they face, such as "attack3".</summary>
    public bool Has(string clip) => clips.ContainsKey(clip);

    /// <summary>The length of a clip in seconds; 0 when the figure has no such clip.</summary>
    public float Length(string clip) => Find(clip)?.Length ?? 0;

    /// <summary>When the clip first raises this event, in seconds from its start. Null when it never does.</summary>
    public float? TimeOf(string clip, string happening)
    {
        foreach (var (time, name) in Find(clip)?.Events ?? [])
            if (name == happening) return time;
        return null;
    }

    internal Figure Figure { get; }

    internal FigureClip? Find(string clip) => clips.GetValueOrDefault(clip);
}
