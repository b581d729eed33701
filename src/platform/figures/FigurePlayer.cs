using Native;

namespace Platform;

/// <summary>
/// Plays the clips of a figure and reports what happens in them. It goes on whether or not anybody draws it, since rules wait
/// for its events: who advances it decides when it stands still. Makes no garbage while it plays.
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

    /// <summary>The figure. A new one begins with its starting clip.</summary>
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

    /// <summary>What <see cref="Initialise"/> begins with; empty for the pose of rest.</summary>
    public string StartingClip { get; set; } = "";
    public bool StartingLoop { get; set; }

    /// <summary>1 is the clip's own speed, 0 holds it.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>What is played, or was played last and still shows its end; empty in the pose of rest.</summary>
    public string Clip => clip?.Name ?? "";

    /// <summary>Seconds since the present pass of the clip began.</summary>
    public float Time => clip == null ? 0 : Math.Min(time, clip.Length);

    /// <summary>A clip is under way: neither cleared nor, when it plays once, at its end.</summary>
    public bool Playing { get; private set; }

    /// <summary>
    /// Told the name of each event in its time. Set it to none to remove all listeners, also from inside one:
    /// those that are being told now still hear the present event, nobody hears the next.
    /// </summary>
    public Action<string>? Happened { get; set; }

    /// <summary>Told when a clip comes to its end. A looping one does so at the end of each pass.</summary>
    public Action? Completed { get; set; }

    /// <summary>Plays a clip from its start, in place of the present one and all that was queued.</summary>
    /// <returns>False when the figure has no such clip; then nothing changes.</returns>
    public bool Play(string name, bool loop = false)
    {
        if (data?.Find(name) is not { } found) return false;
        next.Clear();
        Start(found, loop);
        return true;
    }

    /// <summary>Plays a clip when the present one, or the present pass of it, is over; at once when none is under way.</summary>
    public bool Queue(string name, bool loop = false)
    {
        if (!Playing) return Play(name, loop);
        if (data?.Find(name) is not { } found) return false;
        next.Enqueue((found, loop));
        return true;
    }

    /// <summary>Ends what is played and queued. The figure keeps the pose it has, and nothing more is reported.</summary>
    public void Clear()
    {
        next.Clear();
        Playing = false;
        held = true;
        plays++;
    }

    /// <summary>As <see cref="Clear"/>, and the figure stands as it was drawn.</summary>
    public void Rest()
    {
        Clear();
        clip = null;
        time = 0;
    }

    /// <summary>Begins anew with the starting clip. The old clip reports nothing more.</summary>
    public void Initialise()
    {
        Rest();
        if (StartingClip.Length > 0) Play(StartingClip, StartingLoop);
    }

    /// <summary>The same figure with the same starting clip, for a copy of its object. Listeners stay with the first.</summary>
    internal void TakeOver(FigurePlayer other)
    {
        (StartingClip, StartingLoop, Speed) = (other.StartingClip, other.StartingLoop, other.Speed);
        Data = other.Data;
    }

    /// <summary>
    /// Lets time pass. Everything that falls into it is reported in the order of time, however long it is. A listener may play
    /// something else; the rest of the time is then lost.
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
            // Known to be over before anybody hears of it, so that a listener which asks or queues sees the truth.
            Playing = loop || next.Count > 0;
            Completed?.Invoke();
            if (play != plays) return;
            if (next.TryDequeue(out var following)) Start(following.Clip, following.Loop);
            else if (!loop) return;
            (time, nextEvent) = (over, 0);
        }
    }

    /// <summary>Also true for a while after the end: soldiers who lag behind the first are still at it.</summary>
    internal bool Moving => clip != null && !held && (Playing || time < clip.Length * 1.5f);

    /// <summary>How the figure stands now. Soldiers who lag behind go on after the end, hence the full time.</summary>
    internal FigurePose Pose => new(clip, time, loop);

    void Start(FigureClip found, bool again)
    {
        (clip, loop, time, nextEvent) = (found, again, 0, 0);
        Playing = true;
        held = false;
        plays++;
    }
}
