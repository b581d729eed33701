using Native;

namespace Platform;

/// <summary>
/// Plays the clips of a figure and reports their events. It must go on when nothing is drawn, too, since rules wait
/// for these events; the owner moves it on with <see cref="Advance"/>. Creates no garbage while it plays.
/// </summary>
public sealed class FigurePlayer
{
    readonly Queue<(FigureClip Clip, bool Loop)> next = [];
    FigureData? data;
    FigureClip? clip;
    float time;
    bool loop;
    bool held;
    int nextEvent;
    int plays;

    /// <summary>The figure whose clips are played. When it is set, the starting clip begins.</summary>
    public FigureData? Data
    {
        get => data;
        set
        {
            if (data == value) return;
            data = value;
            Initialise();
        }
    }

    /// <summary>The clip with which the figure begins; empty to begin standing still.</summary>
    public string StartingClip { get; set; } = "";
    public bool StartingLoop { get; set; }

    /// <summary>How fast clips play: 1 is their own speed, 0 stops them.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The name of the present clip, or of the last one while the figure still shows its end. Empty when the figure is at rest.</summary>
    public string Clip => clip?.Name ?? "";

    /// <summary>Seconds since the clip began, or, when it repeats, since it last began again.</summary>
    public float Time => clip == null ? 0 : Math.Min(time, clip.Length);

    /// <summary>True while a clip plays. False after <see cref="Clear"/>, and when a clip that plays once has ended.</summary>
    public bool Playing { get; private set; }

    /// <summary>
    /// Called with the name of each event in a clip, when its time comes. Set it to null to remove all listeners, also from inside one:
    /// the present event still reaches all of them, the next one reaches none.
    /// </summary>
    public Action<string>? Happened { get; set; }

    /// <summary>Called when a clip ends. A clip that repeats calls it each time it begins again.</summary>
    public Action? Completed { get; set; }

    /// <summary>Plays a clip from its start. The present clip and all queued ones are dropped.</summary>
    /// <returns>False when the figure has no such clip; then nothing changes.</returns>
    public bool Play(string name, bool loop = false)
    {
        if (data?.Find(name) is not { } found) return false;
        next.Clear();
        Start(found, loop);
        return true;
    }

    /// <summary>Plays a clip as soon as the present one ends; a repeating one ends after its present round. If nothing plays, the clip starts at once.</summary>
    public bool Queue(string name, bool loop = false)
    {
        if (!Playing) return Play(name, loop);
        if (data?.Find(name) is not { } found) return false;
        next.Enqueue((found, loop));
        return true;
    }

    /// <summary>Stops the present clip and drops the queued ones. The figure stays in its pose, and no more events are reported.</summary>
    public void Clear()
    {
        next.Clear();
        Playing = false;
        held = true;
        plays++;
    }

    /// <summary>Stops all clips as <see cref="Clear"/> does, and puts the figure back into its pose at rest.</summary>
    public void Rest()
    {
        Clear();
        clip = null;
        time = 0;
    }

    /// <summary>Begins anew with the starting clip. The old clip reports no more events.</summary>
    public void Initialise()
    {
        Rest();
        if (StartingClip.Length > 0) Play(StartingClip, StartingLoop);
    }

    /// <summary>Takes over figure and starting clip from another player, for a copy of its object. The listeners are not copied.</summary>
    internal void TakeOver(FigurePlayer other)
    {
        (StartingClip, StartingLoop, Speed) = (other.StartingClip, other.StartingLoop, other.Speed);
        Data = other.Data;
    }

    /// <summary>
    /// Moves the clip on by some seconds. All events that fall into this time are reported in order. If a listener plays
    /// another clip, the rest of the time is lost.
    /// </summary>
    public void Advance(float seconds)
    {
        if (clip == null || held) return;
        time += Math.Max(0, seconds * Speed);
        while (Playing)
        {
            var play = plays;
            while (nextEvent < clip.Events.Count && clip.Events[nextEvent].Time <= time)
            {
                var happening = clip.Events[nextEvent++].Name;
                Happened?.Invoke(happening);
                if (play != plays) return;
            }
            if (time < clip.Length) return;

            var over = time - clip.Length;
            // Set before anything is reported, so that a listener that asks whether the clip still plays gets the right answer.
            Playing = loop || next.Count > 0;
            Completed?.Invoke();
            if (play != plays) return;
            if (next.TryDequeue(out var following)) Start(following.Clip, following.Loop);
            else if (!loop) return;
            (time, nextEvent) = (over, 0);
        }
    }

    /// <summary>True while soldiers still move. Some of them lag behind the first one, so they move on for a while after the end of the clip.</summary>
    internal bool Moving => clip != null && !held && (Playing || time < clip.Length * 1.5f);

    /// <summary>The pose of the figure now. It has the full time, because soldiers who lag behind still move after the end of the clip.</summary>
    internal FigurePose Pose => new(clip, time, loop);

    void Start(FigureClip found, bool again)
    {
        (clip, loop, time, nextEvent) = (found, again, 0, 0);
        Playing = true;
        held = false;
        plays++;
    }
}
