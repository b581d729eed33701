using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>
/// Plays clips, mixed. Without a sound device everything works the same, only silently: voices end when <see cref="Update"/>
/// has counted their length.
/// </summary>
public sealed unsafe class Speaker : IDisposable
{
    // Some screens start one sound for each of their cards in a single frame.
    const int MostOfOneClip = 4;

    /// <summary>Two starts of a clip that come closer are heard as one that is twice as loud.</summary>
    const double SecondsApart = 0.08;

    /// <summary>Many voices together are louder than one. What is above full scale would be cut off.</summary>
    const float Headroom = 0.794f; // 2 dB

    /// <summary>A clip that begins while it still sounds is softer. If it is a noise it has another pitch, too: it is another blow, not an echo.</summary>
    static readonly (float Pitch, float Gain)[] again = [(1, 1), (0.94f, 0.7f), (1.06f, 0.6f), (0.97f, 0.5f)];

    readonly List<Voice> voices = [];
    readonly float[] buffer = new float[8192];
    readonly bool wanted;
    bool opened;
    double now;
    SDL_AudioDeviceID device;

    /// <param name="silent">Do not look for a device, for games without a window.</param>
    public Speaker(bool silent = false) => wanted = !silent;

    /// <summary>
    /// Plays a clip beside all others. A fifth voice of the same clip ends the oldest of them; a second one at nearly the same moment is the first.
    /// </summary>
    /// <param name="gain">1 is the clip's own loudness; may be above.</param>
    /// <param name="isNoise">Has no pitch that must be kept, as blows and steps have none.</param>
    public Voice Play(Clip clip, float gain = 1, bool loop = false, bool isNoise = false)
    {
        Open();
        voices.RemoveAll(voice => voice.Over);
        var same = voices.FindAll(voice => voice.Clip == clip && !voice.Fading);
        if (!loop && same.Find(voice => now - voice.Begun < SecondsApart) is { } first) return first;
        if (same.Count >= MostOfOneClip) End(same[0]);
        var (pitch, softer) = loop ? again[0] : again[Math.Min(same.Count, again.Length - 1)];
        var voice = new Voice(clip, device, gain, loop) { Begun = now, Pitch = isNoise ? pitch : 1, Softer = softer };
        voices.Add(voice);
        voice.Resume();
        voice.Update(0, buffer);
        return voice;
    }

    /// <summary>Once a frame: decodes music ahead, lets finished voices go.</summary>
    /// <param name="seconds">Time since the last call.</param>
    public void Update(float seconds)
    {
        now += seconds;
        foreach (var voice in voices) voice.Update(seconds, buffer);
        voices.RemoveAll(voice => voice.Over);
    }

    // Not before the first sound: some systems take a tenth of a second.
    void Open()
    {
        if (opened || !wanted) return;
        opened = true;
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return;
        device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (device != 0) SDL_SetAudioDeviceGain(device, Headroom);
    }

    void End(Voice voice)
    {
        voice.End();
        voices.Remove(voice);
    }

    public void Dispose()
    {
        foreach (var voice in voices) voice.End();
        voices.Clear();
        if (device != 0) SDL_CloseAudioDevice(device);
        device = 0;
        if (opened) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        opened = false;
    }
}
