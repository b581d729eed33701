using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>Plays sounds, several at once. Without a sound device all works as usual, only silently: a sound ends after its length.</summary>
public sealed unsafe class Speaker : IDisposable
{
    // The most voices that play the same sound at once. Some screens start one for each of their cards in a single frame.
    const int MostOfOneClip = 4;

    /// <summary>The fewest seconds between two starts of the same sound. Closer ones would be heard as one sound that is twice as loud.</summary>
    const double SecondsApart = 0.08;

    /// <summary>
    /// The loudness of all sounds together. Many voices at once are louder than one, and whatever is above full scale would be cut off.
    /// </summary>
    const float Headroom = 0.794f; // 2 dB lower

    /// <summary>
    /// Pitch and loudness of a sound that begins while it is already heard, by the number of its voices. Each is softer; noises also get
    /// another pitch, to sound like another blow and not like an echo.
    /// </summary>
    static readonly (float Pitch, float Gain)[] again = [(1, 1), (0.94f, 0.7f), (1.06f, 0.6f), (0.97f, 0.5f)];

    readonly List<Voice> voices = [];
    readonly float[] buffer = new float[8192];
    readonly bool wanted;
    bool opened;
    double now;
    SDL_AudioDeviceID device;

    /// <param name="silent">True for games without a window: no sound device is opened.</param>
    public Speaker(bool silent = false) => wanted = !silent;

    /// <summary>
    /// Plays a sound beside all others. If it has begun just now, that voice is returned instead of a second one. A fifth voice of the same
    /// sound ends the oldest.
    /// </summary>
    /// <param name="gain">The loudness: 1 is the sound's own; higher values are allowed.</param>
    /// <param name="isNoise">True for sounds without a certain pitch, such as blows and steps. Only these are varied when they repeat.</param>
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

    /// <summary>Decodes music ahead of time and removes voices that have ended. Call it once a frame.</summary>
    /// <param name="seconds">The time since the last call.</param>
    public void Update(float seconds)
    {
        now += seconds;
        foreach (var voice in voices) voice.Update(seconds, buffer);
        voices.RemoveAll(voice => voice.Over);
    }

    // The sound device is opened only for the first sound, because some systems take a tenth of a second.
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
