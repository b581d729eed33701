namespace Platform;

/// <summary>Plays one clip or piece of music, and one-shots on top of it.</summary>
public sealed class SoundPlayer : Component
{
    /// <summary>The name below "audios/"; empty or unknown is none.</summary>
    public string Clip { get; set; } = "";
    public bool Loop { get; set; }
    public float Volume { get; set; } = 1;
    public bool Muted { get; set; }
    public bool IsPlaying { get; private set; }

    public void Play() => IsPlaying = Clip.Length > 0;
    public void Pause() => IsPlaying = false;
    public void GoOn() => IsPlaying = Clip.Length > 0;
    public void Stop() => IsPlaying = false;

    /// <summary>A clip on top, at a gain of its own that may exceed 1 and does not depend on the player's volume.</summary>
    public void PlayOnce(string clip, float gain = 1) => Object.World?.Sound.PlayOnce(clip, gain);
}
