using Native;

namespace Platform;

/// <summary>Plays one clip or piece of music, and one-shots on top of it.</summary>
public sealed class SoundPlayer : Component
{
    Voice? voice;
    string clip = "";
    float volume = 1;
    bool muted, paused;

    /// <summary>The name below "audios/"; empty or unknown is none. Another clip ends the one that plays.</summary>
    public string Clip
    {
        get => clip;
        set
        {
            value ??= "";
            if (clip == value) return;
            Stop();
            clip = value;
        }
    }

    public bool Loop { get; set; }

    public float Volume { get => volume; set { volume = value; SetGain(); } }

    public bool Muted { get => muted; set { muted = value; SetGain(); } }

    public bool IsPlaying => voice is { Over: false } && !paused;

    protected override void DestroyStep() => Stop();

    /// <summary>From the beginning, unless it plays already.</summary>
    public void Play()
    {
        if (IsPlaying) return;
        if (paused && voice is { Over: false })
        {
            GoOn();
            return;
        }
        voice = Object.World?.Sound.Play(clip, Gain, Loop);
        paused = false;
    }

    public void Pause()
    {
        paused = true;
        voice?.Pause();
    }

    public void GoOn()
    {
        paused = false;
        voice?.Resume();
    }

    public void Stop()
    {
        voice?.Stop();
        voice = null;
        paused = false;
    }

    /// <summary>A clip on top, at a gain of its own that may exceed 1 and does not depend on the player's volume.</summary>
    /// <param name="isNoise">Several at once may have different pitches.</param>
    public void PlayOnce(string name, float gain = 1, bool isNoise = false)
    {
        if (!muted) Object.World?.Sound.PlayOnce(name, gain, isNoise);
    }

    float Gain => muted ? 0 : volume;

    void SetGain()
    {
        if (voice != null) voice.Gain = Gain;
    }
}
