using Native;

namespace Platform;

/// <summary>Plays one sound or piece of music at a time, and short sounds on top of it.</summary>
public sealed class SoundPlayer : Component
{
    Voice? voice;
    string clip = "";
    bool paused;

    /// <summary>The name of the sound, as a path below "audios/"; empty for none. Setting another name stops the present sound.</summary>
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

    public float Volume { get; set { field = value; voice?.Gain = value; } } = 1;

    public bool IsPlaying => voice is { Over: false } && !paused;

    protected override void DestroyStep() => Stop();

    /// <summary>Plays the sound from its beginning, or from where it was paused. Nothing happens when it plays already.</summary>
    public void Play()
    {
        if (IsPlaying) return;
        if (paused && voice is { Over: false })
        {
            GoOn();
            return;
        }
        voice = Object.World?.Sound.Play(clip, Volume, Loop);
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

    /// <summary>Plays a short sound on top. Its loudness may exceed 1, and does not depend on the <see cref="Volume"/> of this player.</summary>
    /// <param name="isNoise">True for sounds without a certain pitch, such as blows and steps. Only these are varied when they repeat.</param>
    public void PlayOnce(string name, float gain = 1, bool isNoise = false) => Object.World?.Sound.PlayOnce(name, gain, isNoise);
}
