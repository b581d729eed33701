using Native;

namespace Platform;

/// <summary>What a figure can do, without a figure that does it: its clips, how long they take and what happens in them. Shared and never changed.</summary>
public sealed class FigureData
{
    readonly Dictionary<string, FigureClip> clips;

    internal FigureData(Figure figure)
    {
        Figure = figure;
        clips = figure.Clips.ToDictionary(clip => clip.Name, StringComparer.Ordinal);
    }

    /// <summary>Class, people and rank, such as "swordsman gaul 2".</summary>
    public string Name => Figure.Name;

    /// <summary>The box to fit into a picture, in figure units: a man is 100 tall.</summary>
    public float Width => Figure.Width;
    public float Height => Figure.Height;


    /// <summary>Clips of units end with the way that they face: "attack3".</summary>
    public bool Has(string clip) => clips.ContainsKey(clip);

    /// <summary>In seconds; 0 when there is no such clip.</summary>
    public float Length(string clip) => Find(clip)?.Length ?? 0;

    /// <summary>When the clip first reports this event, in seconds from its start; none when it never does.</summary>
    public float? TimeOf(string clip, string happening)
    {
        foreach (var (time, name) in Find(clip)?.Events ?? [])
            if (name == happening) return time;
        return null;
    }

    internal Figure Figure { get; }

    internal FigureClip? Find(string clip) => clips.GetValueOrDefault(clip);
}
