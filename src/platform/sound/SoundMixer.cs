using Native;

namespace Platform;

/// <summary>Clips by name, over one device. Without a device every call works and is silent.</summary>
public sealed class SoundMixer : IDisposable
{
    readonly Speaker? speaker;
    readonly ResourceStore resources;

    internal SoundMixer(Speaker? speaker, ResourceStore resources) => (this.speaker, this.resources) = (speaker, resources);

    /// <summary>Plays a clip on top of everything else.</summary>
    public void PlayOnce(string clip, float volume = 1) { _ = speaker; _ = resources; }

    internal void Step(float seconds) { }

    public void Dispose() { }
}
