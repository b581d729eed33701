using Native;

namespace Platform;

/// <summary>Clips by name, over one device. Without a device every call works and is silent.</summary>
public sealed class SoundMixer : IDisposable
{
    readonly Speaker speaker;
    readonly ResourceStore resources;
    readonly Log log;
    readonly Dictionary<string, Clip?> clips = [];
    readonly Dictionary<string, Task<Clip?>> coming = [];

    internal SoundMixer(Speaker speaker, ResourceStore resources, Log log) => (this.speaker, this.resources, this.log) = (speaker, resources, log);

    /// <summary>Plays a clip on top of everything else. An empty or unknown name plays nothing.</summary>
    public void PlayOnce(string clip, float gain = 1, bool isNoise = false) => Play(clip, gain, loop: false, isNoise);

    /// <summary>Reads a long clip on a worker, so that the frame in which it begins need not.</summary>
    internal void ReadAhead(string clip)
    {
        if (!clips.ContainsKey(clip)) coming.TryAdd(clip, Task.Run(() => Read(clip)));
    }

    internal Voice? Play(string clip, float gain, bool loop, bool isNoise = false) => Find(clip) is { } found ? speaker.Play(found, gain, loop, isNoise) : null;

    internal void Step(float seconds) => speaker.Update(seconds);

    /// <summary>What is unknown is remembered as none, so that it is looked for once.</summary>
    Clip? Find(string name)
    {
        if (name.Length == 0) return null;
        if (clips.TryGetValue(name, out var clip)) return clip;
        return clips[name] = coming.Remove(name, out var task) ? task.Result : Read(name);
    }

    Clip? Read(string name)
    {
        try
        {
            return resources.Bytes("audios/" + name) is { } bytes ? Clip.Read(bytes) : null;
        }
        catch (InvalidDataException exception)
        {
            log.Error($"the clip \"{name}\": {exception.Message}");
            return null;
        }
    }

    public void Dispose() => speaker.Dispose();
}
