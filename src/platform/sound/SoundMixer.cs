using Native;

namespace Platform;

/// <summary>Clips by name, over one device. Without a device every call works and is silent.</summary>
public sealed class SoundMixer : IDisposable
{
    readonly Speaker speaker;
    readonly ResourceStore resources;
    readonly Log log;
    readonly Dictionary<string, Clip?> clips = [];

    internal SoundMixer(Speaker speaker, ResourceStore resources, Log log) => (this.speaker, this.resources, this.log) = (speaker, resources, log);

    /// <summary>Plays a clip on top of everything else. An empty or unknown name plays nothing.</summary>
    public void PlayOnce(string clip, float gain = 1) => Play(clip, gain, loop: false);

    /// <summary>Seconds of a clip; 0 where there is none.</summary>
    public float LengthOf(string clip) => Find(clip)?.Seconds ?? 0;

    internal Voice? Play(string clip, float gain, bool loop) => Find(clip) is { } found ? speaker.Play(found, gain, loop) : null;

    internal void Step(float seconds) => speaker.Update(seconds);

    /// <summary>What is unknown is remembered as none, so that it is looked for once.</summary>
    Clip? Find(string name)
    {
        if (name.Length == 0) return null;
        if (clips.TryGetValue(name, out var clip)) return clip;
        try
        {
            clip = resources.Bytes("audios/" + name) is { } bytes ? Clip.Read(bytes) : null;
        }
        catch (InvalidDataException exception)
        {
            log.Error($"the clip \"{name}\": {exception.Message}");
        }
        return clips[name] = clip;
    }

    public void Dispose() => speaker.Dispose();
}
