using Native;

namespace Platform;

/// <summary>Plays sounds by their names. Without a sound device every call works and is silent.</summary>
public sealed class SoundMixer : IDisposable
{
    readonly Speaker speaker;
    readonly ResourceStore resources;
    readonly Log log;
    readonly Dictionary<string, Clip?> clips = [];
    readonly Dictionary<string, Task<Clip?>> coming = [];

    internal SoundMixer(Speaker speaker, ResourceStore resources, Log log) => (this.speaker, this.resources, this.log) = (speaker, resources, log);

    /// <summary>Plays a sound on top of all others. An empty or unknown name plays nothing.</summary>
    public void PlayOnce(string clip, float gain = 1, bool isNoise = false) => Play(clip, gain, loop: false, isNoise);

    /// <summary>Reads a long sound on a worker thread, so that the frame in which it begins need not.</summary>
    internal void ReadAhead(string clip)
    {
        if (!clips.ContainsKey(clip)) coming.TryAdd(clip, Task.Run(() => Read(clip)));
    }

    internal Voice? Play(string clip, float gain, bool loop, bool isNoise = false) => Find(clip) is { } found ? speaker.Play(found, gain, loop, isNoise) : null;

    internal void Step(float seconds) => speaker.Update(seconds);

    /// <summary>Finds a sound by its name. An unknown name is remembered as null, so that its file is looked for only once.</summary>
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
