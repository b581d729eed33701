using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>One sound that is being played. After it has ended or was stopped, none of its methods does anything.</summary>
public sealed unsafe class Voice
{
    // Music is decoded this many seconds ahead, so that it does not falter while a scene is being loaded.
    const float SecondsAhead = 2;

    // The most seconds of a sound that one frame decodes. More would hold up the frame in which new music begins.
    const float SecondsAtOnce = 0.5f;

    /// <summary>Music that is cut off in mid-wave clicks.</summary>
    const float FadeSeconds = 0.3f, Short = 3;

    /// <summary>
    /// The seconds in which a repeated sound becomes louder at its first start. It begins in the middle of a wave, because its end rings on
    /// over its beginning.
    /// </summary>
    const float RiseSeconds = 0.04f;

    readonly SDL_AudioDeviceID device;
    readonly ClipReader reader;
    readonly bool loop;
    SDL_AudioStream* stream;
    float heard;
    int risen;
    bool atEnd;
    float fade = 1;

    /// <param name="device">The sound device; with 0 nothing is heard, and the voice only counts its time.</param>
    internal Voice(Clip clip, SDL_AudioDeviceID device, float gain, bool loop)
    {
        (Clip, this.device, this.loop) = (clip, device, loop);
        reader = clip.Open();
        if (device != 0)
        {
            var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = clip.Channels, freq = clip.Rate };
            stream = SDL_CreateAudioStream(&spec, null);
        }
        Gain = gain;
    }

    internal Clip Clip { get; }

    /// <summary>The time at which the voice began, on the speaker's clock.</summary>
    internal double Begun { get; init; }

    /// <summary>The speed of the sound: above 1 faster and higher, below 1 slower and lower.</summary>
    internal float Pitch { init { if (stream != null && value != 1) SDL_SetAudioStreamFrequencyRatio(stream, value); } }

    /// <summary>Lowers the loudness of a sound that repeats. <see cref="Gain"/>, which callers set, stays as it is.</summary>
    internal float Softer { get; init { field = value; SetGain(); } } = 1;

    /// <summary>True when the voice was stopped and is still heard for a moment.</summary>
    internal bool Fading { get; private set; }

    /// <summary>The loudness: 1 is the sound's own; higher values are allowed.</summary>
    public float Gain
    {
        get;
        set
        {
            field = Math.Max(0, value);
            SetGain();
        }
    }

    /// <summary>True while the voice is neither paused nor over.</summary>
    public bool Playing { get; private set; }
    public bool Over { get; private set; }

    void SetGain()
    {
        if (stream != null) SDL_SetAudioStreamGain(stream, Gain * Softer * fade);
    }

    public void Pause()
    {
        if (!Playing) return;
        Playing = false;
        if (stream != null) SDL_UnbindAudioStream(stream);
    }

    public void Resume()
    {
        if (Playing || Over) return;
        Playing = true;
        if (stream != null) SDL_BindAudioStream(device, stream);
    }

    /// <summary>Ends the voice. Long sounds such as music become silent slowly; the caller can no longer change them.</summary>
    public void Stop()
    {
        if (Playing && stream != null && Clip.Seconds > Short) Fading = true;
        else End();
    }

    internal void End()
    {
        if (Over) return;
        Over = true;
        Playing = false;
        reader.Dispose();
        if (stream != null) SDL_DestroyAudioStream(stream);
        stream = null;
    }

    /// <summary>Lets a repeated sound begin softly, but only the first time: later its own end rings on over the beginning.</summary>
    void Rise(Span<float> samples)
    {
        var all = (int)(RiseSeconds * Clip.Rate) * Clip.Channels;
        for (var i = 0; i < samples.Length && risen < all; i++, risen++) samples[i] *= (float)risen / all;
    }

    /// <summary>Decodes the next part of the sound, and ends the voice when nothing is left to be heard.</summary>
    internal void Update(float seconds, float[] buffer)
    {
        if (!Playing) return;
        if (stream == null)
        {
            heard += seconds;
            if (!loop && heard >= Clip.Seconds) Stop();
            return;
        }
        if (Fading)
        {
            fade -= seconds / FadeSeconds;
            if (fade <= 0)
            {
                End();
                return;
            }
            SetGain();
        }
        var second = Clip.Rate * Clip.Channels * sizeof(float);
        var enough = Math.Min(SDL_GetAudioStreamQueued(stream) + SecondsAtOnce * second, SecondsAhead * second);
        while (!atEnd && SDL_GetAudioStreamQueued(stream) < enough)
        {
            var read = reader.Read(buffer);
            if (loop) Rise(buffer.AsSpan(0, read));
            fixed (float* samples = buffer) SDL_PutAudioStreamData(stream, (nint)samples, read * sizeof(float));
            if (read > 0) continue;
            atEnd = !loop || Clip.Seconds <= 0;
            if (atEnd) SDL_FlushAudioStream(stream);
            else reader.Restart();
        }
        if (atEnd && SDL_GetAudioStreamAvailable(stream) <= 0) Stop();
    }
}
